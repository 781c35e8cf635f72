import { expect, it } from 'vitest';
import { type FixtureRows, fixtureTables, recordText, scriptedRolls } from './fixture';
import { type BattleInput, simulate } from './simulate';

/**
 * Whole records of small battles: the order of actions and results, the form of the document and the number of rolls.
 * The files in `golden` may only change with a rule of the battle that explains the change.
 */
interface Scene {
  rows?: FixtureRows;
  self: Record<string, number>;
  target: Record<string, number>;
  /** Numbers of the rolls that succeed. */
  rolls?: number[];
  battle?: Partial<BattleInput>;
  skills?: { self?: number[]; target?: number[] };
}

const hero = { maxHp: 100, atk: 60, def: 10, agi: 20 };
const foe = { maxHp: 90, atk: 50, def: 10, agi: 10 };
const stun: FixtureRows = {
  FunctionCfg: [{ Id: 900, FuncType: 100, TargetType: 1, Probability: 100 }],
  BuffCfg: [{ Id: 100, Name: '眩晕', Function: '900', Turns: 1, MaxNum: 1, BuffType: 2, TurnType: 0, ClearType: 2 }],
};

const scenes: Record<string, Scene> = {
  'plain-attacks': { self: hero, target: foe },

  'dodge-and-counterattack': {
    self: { ...hero, maxHp: 70 },
    target: { ...foe, avoidRate: 500, counterRate: 500 },
    rolls: [2, 3],
  },

  // The target misses two turns and wakes at the end of the second round.
  'critical-and-stun': {
    rows: stun,
    self: { ...hero, critRate: 500, stunRate: 500 },
    target: { ...foe, maxHp: 190 },
    rolls: [3, 4],
  },

  'combo-chain': {
    self: { ...hero, comboRate: 600, vampRate: 100, comboDamAddRate: 500 },
    target: { ...foe, maxHp: 200 },
    rolls: [6, 12],
  },

  // The pet acts in the pets' half and once more when its hero has used the skill that calls it.
  'extra-pet-action': {
    rows: {
      SkillCfg: [
        { Id: 2001, Name: '召唤', SourceVal: '2000:0:0', Function: '400:1;400:2' },
        { Id: 3001, Name: '撕咬', Function: '300:3', Interval: 1 },
      ],
      FunctionCfg: [
        { Id: 2, FuncType: 6, TargetType: 1, Probability: 100 },
        { Id: 3, FuncType: 1, TargetType: 2, Probability: 100, FuncParam: '1:2:0.5:0:1' },
      ],
    },
    self: { ...hero, partnerAddRate: 250 },
    target: { ...foe, maxHp: 200 },
    battle: { self: { npcId: 3, attributes: 1, pet: { configId: 50, level: 1 } } },
  },

  // Two turns, three hits: the buff also acts on the event at which it ends.
  'damage-over-time': {
    rows: {
      SkillCfg: [{ Id: 5001, Name: '毒刃', UsedType: 2, PassiveTriggerPer: 100, PassiveTrigger: '1::4' }],
      FunctionCfg: [
        { Id: 4, FuncType: 5, TargetType: 2, Probability: 100, FuncParam: '10' },
        { Id: 5, FuncType: 14, TargetType: 1, Probability: 100, FuncParam: '2:1:0.05:2:0' },
      ],
      BuffCfg: [{ Id: 10, Name: '中毒', Function: '5', Turns: 2, MaxNum: 1, BuffType: 2, TurnType: 1, ClearType: 1 }],
    },
    self: { ...hero, atk: 30 },
    target: { ...foe, maxHp: 110 },
    skills: { self: [5001] },
  },

  // Each normal attack adds a stack of attack, three times with at most two stacks.
  'stacked-buff': {
    rows: {
      SkillCfg: [{ Id: 5001, Name: '怒火', UsedType: 2, PassiveTriggerPer: 100, PassiveTrigger: '18::4' }],
      FunctionCfg: [
        { Id: 4, FuncType: 5, TargetType: 1, Probability: 100, FuncParam: '10:1' },
        { Id: 5, FuncType: 8, TargetType: 1, Probability: 100, FuncParam: '0:1:2:0.1_0.2:3' },
      ],
      BuffCfg: [{ Id: 10, Name: '怒火', Function: '5', Turns: 3, MaxNum: 2, BuffType: 1, TurnType: 0, ClearType: 1 }],
    },
    self: { ...hero, maxHp: 200 },
    target: { ...foe, maxHp: 185 },
    skills: { self: [5001] },
  },

  // The target's shield is dispersed in round 1 and put up afresh in round 2; the old one's end leaves the fresh one be.
  dispersal: {
    rows: {
      SkillCfg: [
        { Id: 5001, Name: '破甲', UsedType: 2, PassiveTriggerPer: 100, PassiveTrigger: '18::4' },
        { Id: 5002, Name: '石肤', UsedType: 2, PassiveTriggerPer: 100, PassiveTrigger: '22::5' },
      ],
      FunctionCfg: [
        { Id: 4, FuncType: 3, TargetType: 2, Probability: 100, FuncParam: '1', FuncTrigger: '6:1:0' },
        { Id: 5, FuncType: 5, TargetType: 1, Probability: 100, FuncParam: '10', FuncTrigger: '6:2:0' },
        { Id: 6, FuncType: 8, TargetType: 1, Probability: 100, FuncParam: '0:1:3:1:0' },
      ],
      BuffCfg: [{ Id: 10, Name: '石肤', Function: '6', Turns: 1, MaxNum: 1, BuffType: 1, TurnType: 0, ClearType: 2 }],
    },
    self: { ...hero, maxHp: 200 },
    target: { ...foe, maxHp: 170 },
    skills: { self: [5001], target: [5002] },
  },

  // Every hit marks the target; from two marks on another function takes the place of the hit.
  marks: {
    rows: {
      SkillCfg: [{ Id: 2001, Name: '星火', Function: '400:2' }],
      FunctionCfg: [
        {
          Id: 2,
          FuncType: 1,
          TargetType: 2,
          Probability: 100,
          FuncParam: '1:2:0.5:0:1',
          Mark: '2:7:1',
          MappingMark: '2:7',
          MappingFunc: '2:3:4',
        },
        { Id: 3, FuncType: 14, TargetType: 2, Probability: 100, FuncParam: '1:2:1:0:1' },
        { Id: 4, FuncType: 2, TargetType: 1, Probability: 100, FuncParam: '1:2:0.5:5' },
      ],
    },
    self: hero,
    target: foe,
    battle: { self: { npcId: 3, attributes: 1 } },
  },

  // The target falls in round 1, stands up in round 2 with half its hit points, and falls for good.
  revival: {
    rows: {
      SkillCfg: [{ Id: 5001, Name: '不灭', UsedType: 2, PassiveTriggerPer: 100, PassiveTrigger: '1::4;20::5' }],
      FunctionCfg: [
        { Id: 4, FuncType: 8, TargetType: 1, Probability: 100, FuncParam: '0:1:301:0:1' },
        { Id: 5, FuncType: 2, TargetType: 1, Probability: 100, FuncParam: '1:1:0.5:0' },
      ],
    },
    self: { ...hero, atk: 100 },
    target: foe,
    skills: { target: [5001] },
  },

  'time-out': { self: { ...hero, atk: 5 }, target: { ...foe, atk: 5 } },

  // The boss fights on with 0 hit points, so the battle is lost when the hero falls.
  'world-boss': {
    rows: {
      SkillCfg: [{ Id: 1101, Name: '震地', AttackType: 1, Function: '400:2' }],
      FunctionCfg: [{ Id: 2, FuncType: 1, TargetType: 2, Probability: 100, FuncParam: '1:2:1.2:0:1' }],
    },
    self: hero,
    target: { ...foe, maxHp: 40 },
    battle: { targetNeverFalls: true, targetUsesMappedAttack: true },
  },
};

it.each(Object.entries(scenes))('record of %s', async (name, scene) => {
  const problems: string[] = [];
  const rows: FixtureRows = {
    ...scene.rows,
    AttributePackCfg: [
      { Id: 1, ...scene.self },
      { Id: 2, ...scene.target },
    ],
  };
  const rolls = scriptedRolls(scene.rolls);
  const { record } = simulate({
    tables: fixtureTables(rows, problems),
    random: rolls.random,
    record: true,
    self: { npcId: 1, attributes: 1, skills: { heroSkills: scene.skills?.self } },
    target: { npcId: 2, attributes: 2, skills: { heroSkills: scene.skills?.target } },
    ...scene.battle,
  });
  await expect(`${recordText(record!)}${rolls.count()} rolls\n`).toMatchFileSnapshot(`golden/${name}.txt`);
  expect(problems).toEqual([]);
});
