import {
  E_BUF_COUNTER_TYPE as COUNT,
  E_SKILL_RANGE,
  E_PASSIVE_TRIGGER_EVENT as EVENT,
  E_SKILL_FUNC as FUNC,
  E_SKILL_TARGET as TARGET,
} from '../../src/battle/sim/definitions';
import { BASE_ATTR } from '../../src/core/Enums';
import type { Content, ContentRow } from '../content';

/** What a function does: its row, or the buff that it puts on somebody. Its id comes from the skill that uses it. */
export type Effect = Omit<ContentRow<'FunctionCfg'>, 'Id'> & {
  buff?: BuffSpec;
  /** Once the opposing hero carries `count` marks, other effects take the place of this one. */
  marked?: { mark: number; count: number; effects: Effect[] };
};

export interface BuffSpec {
  name: string;
  /** A picture of the bundle "Buff". */
  icon: string;
  /** Whether its holder likes it. */
  good: boolean;
  /** Rounds after this one. */
  turns: number;
  stacks?: number;
  /** Once, when the buff begins (the default), or at the start of every round. */
  each?: 'start' | 'round';
  effects: Effect[];
}

interface SkillSpec {
  id: number;
  name: string;
  level?: number;
  /** A picture of the bundle "Skill". */
  icon: string;
  desc: string;
  next?: string;
}

export interface ActiveSpec extends SkillSpec {
  /** Mana that a use costs; skills without a cost are normal attacks. */
  cost?: number;
  /** Mana that a skill with a cost gives back. */
  gain?: number;
  /** The skill of a pet: it neither costs nor brings mana. */
  pet?: boolean;
  cooldown?: number;
  ranged?: boolean;
  /** Animation of the figure. */
  act: string;
  /** What happens, by the time in milliseconds after the start. */
  timeline: [ms: number, effect: Effect][];
}

interface Reaction {
  on: EVENT;
  /** Percentage of hit points, for the events that ask for one. */
  hp?: number;
  effects: Effect[];
}

export interface PassiveSpec extends SkillSpec, Reaction {
  /** Chance in percent, 100 by default. */
  chance?: number;
  /** Further events that the skill reacts to. */
  also?: Reaction[];
}

export type Rows = Required<Pick<Content, 'SkillCfg' | 'FunctionCfg' | 'BuffCfg'>>;

const newRows = (): Rows => ({ SkillCfg: [], FunctionCfg: [], BuffCfg: [] });

export function joined(parts: Rows[]): Rows {
  const all = newRows();
  for (const { SkillCfg, FunctionCfg, BuffCfg } of parts) {
    all.SkillCfg.push(...SkillCfg);
    all.FunctionCfg.push(...FunctionCfg);
    all.BuffCfg.push(...BuffCfg);
  }
  return all;
}

/** Gives effects their rows. Function ids are the skill's id with one more digit; a buff has the id of its function. */
function functionsOf(skillId: number, rows: Rows): (effect: Effect) => number {
  const ids = new Map<Effect, number>();
  return function idOf(effect: Effect): number {
    const known = ids.get(effect);
    if (known) return known;
    if (ids.size === 10) throw new Error(`Skill ${skillId} has more than ten functions`);
    const Id = skillId * 10 + ids.size;
    ids.set(effect, Id);
    const { buff, marked, ...cells } = effect;
    rows.FunctionCfg.push({
      Id,
      Probability: 100,
      ...cells,
      ...(buff && { FuncType: FUNC.BUF, FuncParam: `${Id}` }),
      ...(marked && {
        MappingMark: `2:${marked.mark}`,
        MappingFunc: [marked.count, ...marked.effects.map(idOf)].join(':'),
      }),
    });
    if (buff) {
      rows.BuffCfg.push({
        Id,
        Name: buff.name,
        Icon: buff.icon,
        BuffType: buff.good ? 1 : 2,
        MaxNum: buff.stacks ?? 1,
        Turns: buff.each === 'round' ? buff.turns - 1 : buff.turns,
        TurnType: buff.each === 'round' ? COUNT.ON_ROUND_START : COUNT.ON_ADD,
        ClearType: COUNT.ON_ROUND_START,
        Function: buff.effects.map(idOf).join(';'),
      });
    }
    return Id;
  };
}

const skillCells = ({ id, name, level = 1, icon, desc, next = '' }: SkillSpec) => ({
  Id: id,
  Name: name,
  Icon: icon,
  Desc: desc,
  NextLvDesc: next,
  SkillLV: level,
});

/** A normal attack gives its user 2000 mana, and every hit gives the one who takes it 500. */
export function active(spec: ActiveSpec): Rows {
  const rows = newRows();
  const idOf = functionsOf(spec.id, rows);
  rows.SkillCfg.push({
    ...skillCells(spec),
    UsedType: 1,
    SourceVal: spec.pet ? '' : spec.cost ? `${spec.cost}:${spec.gain ?? 0}:500` : '0:2000:500',
    AttackType: spec.cost || spec.pet ? 2 : 1,
    ActType: spec.ranged ? E_SKILL_RANGE.FAR : E_SKILL_RANGE.CLOSE,
    Act: spec.act,
    // Skills that cost mana are announced. A pet uses its skill every round.
    NameSprite: spec.cost ? `Skill/${spec.icon}` : '',
    Interval: spec.cooldown ?? 0,
    Function: spec.timeline.map(([ms, effect]) => `${ms}:${idOf(effect)}`).join(';'),
  });
  return rows;
}

export function passive(spec: PassiveSpec): Rows {
  const rows = newRows();
  const idOf = functionsOf(spec.id, rows);
  const trigger = ({ on, hp = 0, effects }: Reaction) => `${on}:${hp}:${effects.map(idOf).join('_')}`;
  rows.SkillCfg.push({
    ...skillCells(spec),
    UsedType: 2,
    PassiveTriggerPer: spec.chance ?? 100,
    PassiveTrigger: [spec, ...(spec.also ?? [])].map(trigger).join(';'),
  });
  return rows;
}

/** How a hit looks and sounds. */
const impacts = {
  blade: { BeHitEffect: 'Effect/hit/slash', EffectPoint: 'hurtpoint', Sound: 'fight_hit_1' },
  blunt: { BeHitEffect: 'Effect/hit/blunt', EffectPoint: 'hurtpoint', Sound: 'fight_hit_2' },
  magic: { BeHitEffect: 'Effect/hit/magic', EffectPoint: 'hurtpoint', Sound: 'fight_hit_3' },
  arrow: { BeHitEffect: 'Effect/hit/arrow', EffectPoint: 'hurtpoint', Sound: 'fight_hit_4' },
};
export type Impact = keyof typeof impacts;

/** Damage in percent of the attack. */
export const hurt = (percent: number, impact: Impact = 'blade', more: Partial<Effect> = {}): Effect => ({
  FuncType: FUNC.HURT,
  TargetType: TARGET.OTHER,
  FuncParam: `1:${BASE_ATTR.atk}:${percent / 100}:0:1`,
  ...impacts[impact],
  ...more,
});

/** Heals the hero of the user's side by percent of the attack. */
export const heal = (percent: number): Effect => ({
  FuncType: FUNC.HEAL,
  TargetType: TARGET.SELF,
  FuncParam: `1:${BASE_ATTR.atk}:${percent / 100}:0`,
});

/** The same by percent of the hero's maximum hit points. */
export const recover = (percent: number): Effect => ({
  FuncType: FUNC.HEAL,
  TargetType: TARGET.SELF,
  FuncParam: `1:${BASE_ATTR.maxHp}:${percent / 100}:0`,
});

type AttributeName = Exclude<keyof typeof BASE_ATTR, 'NONE'>;
const plain: AttributeName[] = ['maxHp', 'atk', 'def', 'agi'];

/** Changes an attribute of the user's hero: the four plain ones by percent, rates and counts by an amount. */
export const change = (attr: AttributeName, amount: number, target = TARGET.SELF): Effect => ({
  FuncType: FUNC.CHANGE_PROP,
  TargetType: target,
  FuncParam: `0:1:${BASE_ATTR[attr]}:${plain.includes(attr) ? `${amount / 100}:0` : `0:${amount}`}`,
});

/** Puts a buff on the user's hero, or on the opposing one when it is a bad one. */
export const give = (buff: BuffSpec): Effect => ({
  TargetType: buff.good ? TARGET.SELF : TARGET.OTHER,
  Probability: 100,
  buff,
});

/** Loses percent of its own maximum hit points, whatever its defence. For buffs. */
const wither = (percent: number): Effect => ({
  FuncType: FUNC.HURT_SP,
  TargetType: TARGET.SELF,
  FuncParam: `1:${BASE_ATTR.maxHp}:${percent / 100}:0:0`,
  BeHitEffect: 'Effect/hit/magic',
  EffectPoint: 'hurtpoint',
});

export const burn = (percent: number, turns: number): BuffSpec => ({
  name: '灼烧',
  icon: 'flame',
  good: false,
  turns,
  each: 'round',
  effects: [wither(percent)],
});

export const poison = (percent: number, turns: number): BuffSpec => ({
  name: '中毒',
  icon: 'poison-bottle',
  good: false,
  turns,
  each: 'round',
  effects: [wither(percent)],
});

/** Buff 100: the stun that a hit can roll as well. */
export const stun = (chance: number): Effect => ({
  FuncType: FUNC.BUF,
  TargetType: TARGET.OTHER,
  Probability: chance,
  FuncParam: '100',
});

/** The pet of the user's side acts once more. */
export const callPet: Effect = { FuncType: FUNC.PET_SKILL, TargetType: TARGET.SELF };

/** Takes percent of the highest battle rate from the opposing hero. */
export const steal = (percent: number): Effect => ({
  FuncType: FUNC.STEAL_MAX_PROP,
  TargetType: TARGET.OTHER,
  FuncParam: `${percent / 100}`,
});

/** Shown only: something flies to the target. */
export const bullet = (picture: string): Effect => ({
  FuncType: FUNC.BULLET,
  TargetType: TARGET.OTHER,
  FuncParam: `Effect/bullet/bullet_${picture}:0.15`,
});

/** Shown only: something falls on the target from the sky. */
export const rain = (picture: string): Effect => ({
  FuncType: FUNC.BULLET_AIR,
  TargetType: TARGET.OTHER,
  FuncParam: `Effect/bullet/bullet_${picture}:0:520:0.2`,
});

/** Shown only: the effect of a skill, on the middle of the opposing hero or of the user. */
export const flourish = (name: string, target = TARGET.OTHER): Effect => ({
  FuncType: FUNC.PLAY_EFFECT,
  TargetType: target,
  FuncParam: `Effect/skill/skill_${name}:0:100`,
});

/** Several blows in a row. Each is a function of its own, since the replay times a hit by its function. */
export const blows = (count: number, first: number, gap: number, effect: Effect): [ms: number, effect: Effect][] =>
  Array.from({ length: count }, (_, index) => [first + index * gap, { ...effect }]);

/** Shown only: the field trembles. */
export const shake: Effect = { FuncType: FUNC.SHAKE_SCREEN, TargetType: TARGET.SELF, FuncParam: '30:10:50:2' };

/** A value within a description. */
export const value = (text: string | number): string => `<color=#00AB65>${text}</color>`;
export const percent = (amount: number): string => value(`${Math.round(amount * 100) / 100}%`);

export { EVENT };
