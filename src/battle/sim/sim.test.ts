import { describe, expect, it } from 'vitest';
import { BASE_ATTR } from '../../core/Enums';
import { LogicActor } from './actors';
import { BattleContext } from './context';
import {
  E_ACTOR_STATE,
  E_BUF_COUNTER_TYPE,
  E_FUNC_RESULT_TYPE,
  E_PASSIVE_TRIGGER_EVENT,
  E_SKILL_FUNC,
  E_SKILL_TARGET,
  type KeyValue,
} from './definitions';
import { type FixtureRows, fixtureTables, scriptedRolls } from './fixture';
import { recordedResults } from './json';
import { playerOpponent, robotOpponent } from './opponents';
import { ActorProps } from './props';
import { seededRandom } from './random';
import { type BattleInput, type BattleSide, simulate } from './simulate';

const { ADD_PASSIVE, BUF, CHANGE_PROP, DISPERSE, HEAL, HURT, HURT_SP, PURIFY, STEAL_MAX_PROP } = E_SKILL_FUNC;
const { SELF, OTHER } = E_SKILL_TARGET;
const {
  ENTER_BATTLE,
  HIT_EACH_TIME,
  HP_BELOW_FIRST,
  ON_NORMAL_SKILL,
  ON_ROUND_START,
  TARGET_HP_ABOVE_PERCENT,
  TARGET_HP_BELOW_PERCENT,
} = E_PASSIVE_TRIGGER_EVENT;
const { maxHp, atk, def, agi, hp, mp, maxMp, critRate, multAtk, multMaxHp } = BASE_ATTR;

const attributes = (values: Record<number, number>): KeyValue[] =>
  Object.entries(values).map(([key, value]) => ({ key: Number(key), value }));
const strong = attributes({ [maxHp]: 1000, [atk]: 110, [def]: 10, [agi]: 20 });
const weak = attributes({ [maxHp]: 1000, [atk]: 60, [def]: 10, [agi]: 10 });

/** What sets off these functions, and for some events at how many percent of the hit points. */
const on = (event: E_PASSIVE_TRIGGER_EVENT, functions: number | string, health: number | '' = '') =>
  `${event}:${health}:${functions}`;
/** This many hit points, whatever the attributes. */
const points = (count: number) => `1:${atk}:0:${count}:0`;
/** A passive skill that always reacts to `trigger`. */
const passive = (Id: number, trigger: string, more = {}) => ({
  Id,
  UsedType: 2,
  PassiveTriggerPer: 100,
  PassiveTrigger: trigger,
  ...more,
});
const func = (Id: number, FuncType: number, TargetType: number, FuncParam = '', more = {}) => ({
  Id,
  FuncType,
  TargetType,
  Probability: 100,
  FuncParam,
  ...more,
});

/** Fights a battle in which the player's hero has the given skills, and lists the hits and heals with their function. */
function hits(rows: FixtureRows, self: number[], more: Partial<BattleInput> = {}): [func: number, value: number][] {
  const outcome = simulate({
    tables: fixtureTables(rows),
    random: scriptedRolls().random,
    record: true,
    self: { npcId: 1, attributes: strong, skills: { heroSkills: self } },
    target: { npcId: 2, attributes: weak },
    ...more,
  });
  return [...recordedResults(outcome.record!)]
    .filter(({ type }) => type === E_FUNC_RESULT_TYPE.HURT)
    .map(({ funcId, value }) => [funcId!, value!]);
}

describe('attributes', () => {
  it('factors add up, can be taken back one by one, and leave the base alone', () => {
    const props = new ActorProps();
    props.setProp(atk, 1000);
    props.setFactors(7, atk, 0.1, 50);
    props.setFactors(9, atk, -0.2, 0);
    expect(props.getProp(atk).value).toBe(950);
    props.removeFactors(7, atk);
    expect(props.getProp(atk).value).toBe(800);
    props.setFactors(9, atk, -0.5, 0);
    expect(props.getProp(atk).value).toBe(500);
  });

  it('hit points and mana change in place and stay within their bounds', () => {
    const props = new ActorProps();
    props.setProp(maxHp, 1000);
    props.setProp(hp, 800);
    props.setProp(mp, 300);
    props.setProp(maxMp, 5);
    props.Add(hp, 500);
    expect(props.getProp(hp).value).toBe(800);
    props.Add(hp, -400);
    props.setFactors(7, hp, 0.5, 0);
    props.removeFactors(7, hp);
    expect(props.getProp(hp).value).toBe(600);
    props.Add(mp, -500);
    expect(props.getProp(mp).value).toBe(0);
    props.Add(mp, 12000);
    expect([props.getProp(mp).value, props.getProp(maxMp).value]).toEqual([10000, 10000]);
  });

  it('a battle buff multiplies the four base attributes and adds to the others', () => {
    const context = new BattleContext({ tables: fixtureTables() });
    const hero = new LogicActor(context, 1, 100000, true);
    const list = attributes({ [maxHp]: 1000, [atk]: 1001, [critRate]: 100 });
    hero.initPropertiesFromBuff(list, { [multAtk]: 200, [critRate]: 50, [multMaxHp]: 500, [atk]: 7 });
    expect([atk, critRate, maxHp, hp].map(attr => hero.getPropVal(attr))).toEqual([1201, 150, 1500, 1000]);
  });
});

describe('skills', () => {
  /** A hero with a normal attack, a talent skill for 3000 mana and a skill of its own. */
  function fighter(own: { SourceVal: string; Interval?: number }): LogicActor {
    const SkillCfg = [
      { Id: 2001, Function: '0:1', ...own },
      { Id: 2002, SourceVal: '3000:0:0', Function: '0:1' },
    ];
    const context = new BattleContext({ tables: fixtureTables({ SkillCfg }) });
    const hero = context.addActor(3, 1, true, { talentActives: [2002] });
    hero.initPropertiesFromJson(strong);
    context.addActor(2, 2, false).initPropertiesFromJson(strong);
    return hero;
  }

  it.each([
    ['its own skill', 6000, 500],
    ['a talent skill', 4000, 1000],
    ['the normal attack', 2000, 4000],
  ])('a hero uses %s when the mana allows no better one', (_, before, after) => {
    const hero = fighter({ SourceVal: '5500:0:0' });
    hero.props.setPropVal(mp, before);
    hero.start();
    expect(hero.getPropVal(mp)).toBe(after);
  });

  it('a chosen skill that cools down passes the turn', () => {
    const hero = fighter({ SourceVal: '0:1:0', Interval: 2 });
    const uses = Array.from({ length: 7 }, () => {
      hero.start();
      return hero.getPropVal(mp);
    });
    expect(uses).toEqual([0, 0, 1, 1, 1, 2, 2]);
  });

  it('a skill given by a card and by a suit counts once, with the card', () => {
    const rows: FixtureRows = {
      SkillCfg: [passive(5001, on(ENTER_BATTLE, 2))],
      FunctionCfg: [func(2, HURT_SP, OTHER, points(5))],
      CardStageCfg: [{ Id: 1, CardID: 10001, StageLv: 3, Skill: 5001 }],
    };
    const skills = {
      cards: [
        { key: 10001, val: 3 },
        { key: 10001, val: 4 },
      ],
      suitSkills: [5001],
    };
    const { record } = simulate({
      tables: fixtureTables(rows),
      record: true,
      self: { npcId: 1, attributes: strong, skills },
      target: { npcId: 2, attributes: weak },
    });
    expect(record!.onStartResults).toMatchObject([{ value: -5, cardPassive: 10001 }]);
  });

  it.each<[string, string, number]>([
    ['entering the battle', on(ENTER_BATTLE, 2), 1],
    ['every round', on(ON_ROUND_START, 2), 10],
    ['the first fall below half, although the hero is healed and falls again', on(HP_BELOW_FIRST, '2_3', 50), 1],
    ['each hit taken', on(HIT_EACH_TIME, 2), 9],
    ['a normal attack', on(ON_NORMAL_SKILL, 2), 10],
    ['an attack on a healthy target', on(TARGET_HP_ABOVE_PERCENT, 2, 75), 3],
    ['an attack on a weak target', on(TARGET_HP_BELOW_PERCENT, 2, 25), 2],
    ['two triggers of one event', `${on(ENTER_BATTLE, 2)};${on(ENTER_BATTLE, 2)}`, 2],
  ])('reacts to %s', (_, trigger, times) => {
    const FunctionCfg = [func(2, HURT_SP, OTHER, points(0)), func(3, HEAL, SELF, points(200))];
    const rows = { SkillCfg: [passive(5001, trigger)], FunctionCfg };
    const slow = { npcId: 1, attributes: attributes({ [maxHp]: 1000, [atk]: 110, [agi]: 20 }) };
    const found = hits(rows, [], {
      self: { ...slow, skills: { heroSkills: [5001] } },
      target: { npcId: 2, attributes: attributes({ [maxHp]: 1050, [atk]: 100, [def]: 5, [agi]: 10 }) },
    });
    expect(found.filter(([id]) => id === 2)).toHaveLength(times);
  });

  it('a passive skill with turns falls silent after that many round starts', () => {
    const rows = {
      SkillCfg: [passive(5001, on(ON_ROUND_START, 2), { PassiveTurns: 2 })],
      FunctionCfg: [func(2, HURT_SP, OTHER, points(1))],
    };
    expect(hits(rows, [5001]).filter(([id]) => id === 2)).toHaveLength(2);
  });
});

describe('damage', () => {
  it.each<[string, number, string, number]>([
    ['a share of the target, less its defence', 1, '2:1:0.08:2611:1', -2911],
    ['special damage without defence', 14, '2:1:0.08:2611:1', -3411],
    ['at least 1', 1, '1:2:0:0:1', -1],
    ['nothing with a malformed parameter', 1, '1:2:1:0', 0],
  ])('of a passive skill: %s', (_, type, param, damage) => {
    const rows = { SkillCfg: [passive(5001, on(ENTER_BATTLE, 2))], FunctionCfg: [func(2, type, OTHER, param)] };
    const target = { npcId: 2, attributes: attributes({ [maxHp]: 10000, [def]: 500 }) };
    expect(hits(rows, [5001], { target }).find(([id]) => id === 2)?.[1] ?? 0).toBe(damage);
  });

  it('a pet deals fractions rounded up and neither misses nor crits', () => {
    const rows = { SkillCfg: [{ Id: 3001, Function: '0:2' }], FunctionCfg: [func(2, HURT, OTHER, '1:2:0:20:1')] };
    const rates = { [BASE_ATTR.partnerAddRate]: 250, [critRate]: 9000, [maxHp]: 1000, [atk]: 10, [agi]: 1 };
    const self: BattleSide = { npcId: 1, attributes: attributes(rates), pet: { configId: 50, level: 1 } };
    const target = { npcId: 2, attributes: attributes({ [maxHp]: 100, [def]: 10, [BASE_ATTR.avoidRate]: 9000 }) };
    expect(hits(rows, [], { self, target, random: () => 0.1 })[0]).toEqual([2, -12]);
  });

  it('a sixth combo hit in a row has no chance', () => {
    const self = { npcId: 1, attributes: [...strong, { key: BASE_ATTR.comboRate, value: 50000 }] };
    const { record } = simulate({
      tables: fixtureTables(),
      random: () => 0,
      record: true,
      self,
      target: { npcId: 2, attributes: weak },
    });
    expect(record!.rounds[0]!.actions.filter(action => action.isCombo)).toHaveLength(5);
  });
});

describe('one turn', () => {
  type Rates = Partial<Record<keyof typeof BASE_ATTR, number>>;

  /** Two heroes whose plain blow takes 100 of 10000 hit points. Every chance above 1 % succeeds. */
  function duel(own: Rates, other: Rates, rows: FixtureRows = {}, npcId = 1): BattleContext {
    const tables = fixtureTables({
      ...rows,
      FunctionCfg: [func(9, 100, SELF), ...(rows.FunctionCfg ?? [])],
      BuffCfg: [{ Id: 100, Function: '9', Turns: 1, MaxNum: 1, ClearType: 2 }, ...(rows.BuffCfg ?? [])],
    });
    const context = new BattleContext({ tables, random: () => 0.01 });
    for (const [index, rates] of [own, other].entries()) {
      const values = Object.entries({ maxHp: 10000, atk: 110, def: 10, ...rates });
      context
        .addActor(index ? 2 : npcId, index + 1, index === 0)
        .initPropertiesFromJson(values.map(([name, value]) => ({ key: BASE_ATTR[name as 'atk'], value })));
    }
    return context;
  }

  const lost = (hero: LogicActor) => 10000 - hero.getPropVal(hp);

  it.each<[string, Rates, Rates, [taken: number, dealt: number]]>([
    ['a plain blow', {}, {}, [0, 100]],
    ['more damage against less', { damAddRate: 500 }, { damReRate: 200 }, [0, 130]],
    ['a critical hit', { critRate: 300, critDamAddRate: 700 }, { reCritRate: 200, critDamReRate: 200 }, [0, 250]],
    ['a resisted critical hit', { critRate: 300 }, { reCritRate: 300 }, [0, 100]],
    ['a dodge', { reAvoidRate: 200 }, { avoidRate: 300 }, [0, 0]],
    ['a resisted dodge', { reAvoidRate: 300 }, { avoidRate: 300 }, [0, 100]],
    ['a counterattack', { counterDamReRate: 100 }, { counterRate: 300, counterDamAddRate: 600 }, [150, 100]],
    ['a resisted counterattack', { reCounterRate: 300 }, { counterRate: 300 }, [0, 100]],
    // A chance of 1.2 % succeeds once, and has then declined to below 1 %.
    ['a combo', { comboRate: 112, comboDamAddRate: 600 }, { reComboRate: 100, comboDamReRate: 100 }, [0, 250]],
    ['no combo after a counterattack', {}, { counterRate: 300, comboRate: 12 }, [100, 100]],
    ['unless it is strengthened', {}, { counterRate: 300, comboRate: 12, IsCounterStrength: 1 }, [200, 100]],
    ['no combo after a dodge', { comboRate: 12 }, { avoidRate: 11 }, [0, 0]],
    ['unless combos are strengthened', { comboRate: 12, IsComboStrength: 1 }, { avoidRate: 11 }, [0, 100]],
  ])('rates against resistances: %s', (_, own, other, expected) => {
    const { self, target } = duel(own, other);
    self.start();
    expect([lost(self), lost(target)]).toEqual(expected);
  });

  const stunned = ({ self, target }: BattleContext) => {
    target.states.addState(E_ACTOR_STATE.STUN);
    self.start();
  };
  const byPet = (context: BattleContext) => context.addPet(3, context.self, { configId: 50, level: 1 }).start();

  it.each<[keyof typeof E_PASSIVE_TRIGGER_EVENT, string, Rates, Rates, ((context: BattleContext) => void)?]>([
    ['USE_SKILL', 'attacker', {}, {}],
    ['SELF_CRIT', 'attacker', { critRate: 500 }, {}],
    ['TARGET_CRIT', 'defender', { critRate: 500 }, {}],
    ['SELF_COMBO', 'attacker', { comboRate: 500 }, {}],
    ['TARGET_COMBO', 'defender', { comboRate: 500 }, {}],
    ['SELF_AVOID', 'defender', {}, { avoidRate: 500 }],
    ['TARGET_AVOID', 'attacker', {}, { avoidRate: 500 }],
    ['SELF_COUNTER', 'defender', {}, { counterRate: 500 }],
    ['TARGET_COUNTER', 'attacker', {}, { counterRate: 500 }],
    ['ATTACK_WHEN_TARGET_STUN', 'attacker', {}, {}, stunned],
    ['ON_STUN', 'defender', { stunRate: 500 }, {}],
    ['APPLY_STUN', 'attacker', { stunRate: 500 }, {}],
    ['ON_PET_SKILL', 'attacker', {}, {}, byPet],
    ['HIT_BY_PET', 'attacker defender', {}, {}, byPet],
  ])('%s sets off the passive skill of: %s', (event, who, own, other, act = ({ self }) => self.start()) => {
    const rows = {
      SkillCfg: [
        passive(5001, on(E_PASSIVE_TRIGGER_EVENT[event], 2)),
        { Id: 2001, Function: '0:1' },
        { Id: 3001, Function: '0:1' },
      ],
      FunctionCfg: [func(2, CHANGE_PROP, SELF, `0:1:${agi}:0:7`)],
    };
    const context = duel(own, other, rows, 3);
    const heroes = { attacker: context.self, defender: context.target };
    for (const hero of Object.values(heroes)) hero.addPassiveSkill(5001);
    act(context);
    const reacted = Object.entries(heroes).filter(([, hero]) => hero.getPropVal(agi) === 7);
    expect(reacted.map(([name]) => name).join(' ')).toBe(who);
  });

  const buffsOf = ({ target }: BattleContext) => target.bufMgr.bufs.map(({ id }) => id);
  const when = (FuncTrigger: string) => func(2, HURT_SP, OTHER, points(5), { FuncTrigger });
  const dealt = ({ target }: BattleContext) => 6000 - target.getPropVal(hp);

  // The target has 60 % of its hit points, the good buff 1 and the bad buff 2.
  it.each<[string, ReturnType<typeof func>, (context: BattleContext) => unknown, unknown]>([
    ['dispersing takes good buffs', func(2, DISPERSE, OTHER, '0'), buffsOf, [2]],
    ['purifying takes bad ones', func(2, PURIFY, OTHER, '0'), buffsOf, [1]],
    [
      'stealing moves a share of the highest rate',
      func(2, STEAL_MAX_PROP, OTHER, '0.25'),
      ({ self, target }) => [self, target].map(hero => hero.getPropVal(critRate)),
      [100, 300],
    ],
    ['a passive skill is learnt', func(2, ADD_PASSIVE, SELF, '5001'), ({ self }) => self.hasPassiveSkill(5001), true],
    [
      "an attribute grows by a share of the opponent's",
      func(2, CHANGE_PROP, SELF, `${maxHp}:2:${atk}:0.01:5`),
      ({ self }) => self.getPropVal(atk),
      215,
    ],
    ['at least 60 % of health holds', when('1:1:60'), dealt, 5],
    ['at least 70 % does not', when('1:1:70'), dealt, 0],
    ['below 70 % holds', when('4:1:70'), dealt, 5],
    ['below 60 % does not', when('4:1:60'), dealt, 0],
  ])('functions: %s', (_, row, look, expected) => {
    const rows = {
      SkillCfg: [{ Id: 2001, Function: '0:2' }, passive(5001, on(ON_ROUND_START, 1))],
      FunctionCfg: [row],
      BuffCfg: [1, 2].map(Id => ({ Id, BuffType: Id, MaxNum: 1, Turns: 9, ClearType: 1 })),
    };
    const context = duel({}, { hp: 6000, critRate: 400, vampRate: 100 }, rows, 3);
    for (const id of [1, 2]) context.target.bufMgr.addBuf(id, context.target, 1);
    context.self.start();
    expect(look(context)).toEqual(expected);
  });
});

describe('buffs', () => {
  const buff = (Id: number, more = {}) => ({
    Id,
    MaxNum: 2,
    BuffType: 1,
    ClearType: 1,
    Turns: 9,
    Function: '20',
    ...more,
  });
  /** The hero's attack after buffs were added one after the other: ids and stacks. The id 0 lets rounds pass. */
  function attackAfter(buffs: [id: number, stacks: number][], rows: object[]): number {
    const tables = fixtureTables({
      BuffCfg: rows as [],
      FunctionCfg: [func(20, CHANGE_PROP, SELF, '0:1:2:0:10_10'), func(21, CHANGE_PROP, SELF, '0:1:2:0:100')],
    });
    const context = new BattleContext({ tables });
    const hero = context.addActor(1, 1, true);
    context.addActor(2, 2, false);
    hero.initPropertiesFromJson(strong);
    for (const [id, count] of buffs) {
      if (id) hero.bufMgr.addBuf(id, hero, count);
      else for (let round = 0; round < count; round++) context.events.dispatch(E_BUF_COUNTER_TYPE.ON_ROUND_START);
    }
    return hero.getPropVal(atk);
  }

  it.each<[string, [number, number][], object[], number]>([
    [
      'stack up to their limit',
      [
        [1, 1],
        [1, 1],
        [1, 1],
      ],
      [buff(1)],
      130,
    ],
    ['may start above it, until they are stacked again', [[1, 3]], [buff(1)], 140],
    [
      'end with their last stack',
      [
        [1, 1],
        [1, -1],
      ],
      [buff(1)],
      110,
    ],
    [
      'last anew when they are stacked again',
      [
        [1, 1],
        [0, 2],
        [1, 1],
        [0, 2],
      ],
      [buff(1, { ClearType: E_BUF_COUNTER_TYPE.ON_ROUND_START, Turns: 2 })],
      130,
    ],
    [
      'keep others of their group out',
      [
        [1, 1],
        [2, 1],
      ],
      [buff(1, { Group: 5 }), buff(2, { Group: 5, Function: '21' })],
      120,
    ],
    [
      'without a group join in',
      [
        [1, 1],
        [2, 1],
      ],
      [buff(1), buff(2, { Function: '21' })],
      220,
    ],
    [
      'share the factor of a shared function',
      [
        [1, 2],
        [2, 1],
      ],
      [buff(1), buff(2)],
      120,
    ],
  ])('%s', (_, buffs, rows, attack) => expect(attackAfter(buffs, rows)).toBe(attack));

  it('one that its group keeps out is recorded as not being there', () => {
    const rows: FixtureRows = {
      SkillCfg: [passive(5001, on(ENTER_BATTLE, '2_3'))],
      FunctionCfg: [func(2, BUF, SELF, '1'), func(3, BUF, SELF, '2'), func(20, CHANGE_PROP, SELF, '0:1:2:0:10')],
      BuffCfg: [buff(1, { Group: 5 }), buff(2, { Group: 5 })],
    };
    const self = { npcId: 1, attributes: strong, skills: { heroSkills: [5001] } };
    const { record } = simulate({
      tables: fixtureTables(rows),
      record: true,
      self,
      target: { npcId: 2, attributes: weak },
    });
    const added = record!.onStartResults.filter(({ type }) => type === E_FUNC_RESULT_TYPE.BUF_ADD);
    expect(added.map(({ bufId, remove }) => [bufId, remove])).toEqual([
      [1, false],
      [2, true],
    ]);
  });
});

describe('broken tables and endless reactions', () => {
  const strikeBack = [
    func(2, HURT_SP, OTHER, points(1)),
    func(3, BUF, SELF, '10'),
    func(4, HURT_SP, OTHER, points(1), { MappingMark: '1:1', MappingFunc: '1:4' }),
  ];

  it.each<[string, FixtureRows]>([
    ['striking back at every strike', { SkillCfg: [passive(5001, on(HIT_EACH_TIME, '2_2_2'))] }],
    [
      'a buff that adds itself',
      { SkillCfg: [passive(5001, on(ENTER_BATTLE, 3))], BuffCfg: [{ Id: 10, Function: '3', MaxNum: 1 }] },
    ],
    ['a mark that maps a function to itself', { SkillCfg: [passive(5001, on(ENTER_BATTLE, '5_4'))] }],
  ])('%s is cut, and the battle goes on', (_, rows) => {
    const problems: string[] = [];
    const tables = fixtureTables(
      { ...rows, FunctionCfg: [...strikeBack, func(5, HURT_SP, OTHER, points(1), { Mark: '1:1:1' })] },
      problems,
    );
    const side = (npcId: number, list: KeyValue[]) => ({ npcId, attributes: list, skills: { heroSkills: [5001] } });
    const { win } = simulate({ tables, random: () => 0.5, self: side(1, strong), target: side(2, weak) });
    expect(win).toBe(true);
    expect(problems).toEqual([expect.stringContaining('without end')]);
  });

  it('unknown skills, functions and buffs are reported once and left out', () => {
    const problems: string[] = [];
    const rows: FixtureRows = {
      SkillCfg: [passive(5001, on(ENTER_BATTLE, '404_2'))],
      FunctionCfg: [func(2, BUF, OTHER, '999'), func(3, HURT, OTHER, '1:2:x:0:1')],
    };
    const tables = fixtureTables(rows, problems);
    const self = { npcId: 3, attributes: strong, skills: { heroSkills: [5001, 4040] } };
    for (let battle = 0; battle < 2; battle++) {
      expect(simulate({ tables, random: () => 0.5, self, target: { npcId: 2, attributes: weak } }).win).toBe(true);
    }
    expect(problems).toEqual([
      'SkillCfg has no row 2001',
      'FunctionCfg has no row 404',
      'SkillCfg has no row 4040',
      'BuffCfg has no row 999',
    ]);
  });

  it.each<[string, Partial<BattleSide>, string]>([
    ['figure', { npcId: 77 }, 'NpcCfg has no row 77'],
    ['attributes', { attributes: 77 }, 'AttributePackCfg has no row 77'],
    ['pet', { pet: { configId: 77, level: 1 } }, 'PetCfg has no model for 77'],
  ])('an opponent without %s ends the battle with a clear error', (_, part, message) => {
    const target: BattleSide = { npcId: 2, attributes: weak, ...part };
    expect(() => simulate({ tables: fixtureTables(), self: { npcId: 1, attributes: strong }, target })).toThrow(
      message,
    );
  });
});

it('a hero who falls together with the enemy has lost, even with a revival left', () => {
  const both = { SourceVal: '0:2000:500', AttackType: 1, Function: '0:2;0:3' };
  const rows: FixtureRows = {
    NpcCfg: [{ Id: 7, name: '双煞', Attack: '12:1' }],
    SkillCfg: [{ Id: 1201, Name: '同归于尽', ...both }, passive(5001, on(ENTER_BATTLE, 4))],
    FunctionCfg: [
      func(2, HURT, SELF, '1:2:20:0:1'),
      func(3, HURT, OTHER, '1:2:20:0:1'),
      func(4, CHANGE_PROP, SELF, '0:1:301:0:1'),
    ],
  };
  const self = { npcId: 7, attributes: strong, skills: { heroSkills: [5001] } };
  const { win, resultHp } = simulate({ tables: fixtureTables(rows), self, target: { npcId: 2, attributes: weak } });
  expect([win, resultHp]).toEqual([false, { self: 0, target: 0 }]);
});

it('the same seed fights the same battles, whatever was fought before', () => {
  const rows: FixtureRows = { SkillCfg: [{ Id: 101, AttackType: 1, Function: '0:1', Interval: 1 }] };
  const tables = fixtureTables(rows);
  const sides = ['counterRate', 'critRate', 'comboRate', 'stunRate'] as const;
  const rates = sides.map(name => ({ key: BASE_ATTR[name], value: 300 }));
  const fight = () => {
    const input = {
      self: { npcId: 1, attributes: [...weak, ...rates] },
      target: { npcId: 2, attributes: [...weak, ...rates] },
    };
    return simulate({ tables, random: seededRandom(3), ...input });
  };
  const first = fight();
  expect([fight(), fight()]).toEqual([first, first]);
});

describe('opponents', () => {
  const rows: FixtureRows = {
    SkillCfg: [5001, 5002, 5003, 5004, 2300103, 700101].map(Id => passive(Id, on(ENTER_BATTLE, 2))),
    FunctionCfg: [func(2, HURT_SP, OTHER, points(1))],
    CardStageCfg: [{ Id: 1, CardID: 10001, StageLv: 3, Skill: 5001 }],
    HeroCfg: [{ Id: 110002, NPCID: 3, PassiveSkillForMark: '5004:1' }],
    HeroStageCfg: [{ Id: 1, HeroId: 110005, StageLv: 2, Skill: '23001:3' }],
    EquipCfg: [1, 2, 3, 4].map(Id => ({ Id, EquipType: Math.min(Id, 3), SuitId: 1 })),
    SuitCfg: [
      { Id: 1, SUitID: 1, SuitNum: 2, SuitSkill: '5002' },
      { Id: 2, SUitID: 1, SuitNum: 3, SuitSkill: '5003' },
      { Id: 3, SUitID: 1, SuitNum: 4, SuitSkill: '5004' },
    ],
    TalentLvCfg: [{ Id: 1, TalentId: 700100, Level: 1, Skill: 700101 }],
    AttributePackCfg: [{ Id: 9, maxHp: 500, atk: 50 }],
    RobotCfg: [{ Id: 7, RobotAvatar: 3, RobotAttribute: 9, RobotCardSkill: '10001:3', Pet: '50:1', Mount: 6 }],
  };
  rows.SkillCfg!.push({ Id: 2001, Function: '0:1' }, { Id: 3001, Function: '0:1' });
  const tables = fixtureTables(rows);
  const context = (target: BattleSide) =>
    simulate({ tables, record: true, self: { npcId: 1, attributes: strong }, target }).record!;

  it('a player snapshot brings its cards, skills, pet and mount', () => {
    const snapshot = {
      fashionId: 110002,
      heroId: 110005,
      stage: 2,
      battleAttrList: weak,
      card: [
        { configId: 10001, stage: 3 },
        { configId: 20005, stage: 1 },
      ],
      fishSkillList: [5002],
      equipList: [1, 2, 3, 4],
      talentList: [{ key: 700100, value: 0 }],
      battlePet: { configId: 50, level: 1 },
    };
    const side = playerOpponent(tables, snapshot, 8);
    expect(side).toMatchObject({ npcId: 3, mountId: 8 });
    expect(side.skills).toMatchObject({ heroSkills: [2300103], suitSkills: [5003], talentPassives: [700101] });
    expect(
      playerOpponent(tables, { ...snapshot, suitData: { suitId: 1, suitActive: [2, 3] } }).skills?.suitSkills,
    ).toEqual([5002, 5003]);
    const { targetActor, targetPet, targetMountId } = context(side).context;
    expect(targetActor.props.find(({ key }) => key === hp)).toEqual({ key: hp, value: 1000 });
    expect([targetPet?.petId, targetMountId]).toEqual([50, 8]);
    expect(context(side).onStartResults.map(({ cardPassive }) => cardPassive)).toEqual([10001, 0, 0, 0, 0]);
  });

  it('a robot brings its cards, pet and mount', () => {
    const { context: sides, onStartResults } = context(robotOpponent(tables, 7));
    expect([sides.targetActor.id, sides.targetPet?.petId, sides.targetMountId]).toEqual([3, 50, 6]);
    expect(onStartResults).toMatchObject([{ cardPassive: 10001, value: -1 }]);
  });
});
