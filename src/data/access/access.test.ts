import { describe, expect, it } from 'vitest';
import { toNumber } from '../../core/cellText';
import { EGlobalId } from '../../core/Enums';
import { loadRows } from '../fixture';
import { getTableRow } from '../store/lookups';
import { attrName, attrNumString } from './attributes';
import { CFGUtils } from './CFGUtils';
import { GlobalCFGUtils } from './GlobalCFGUtils';
import { PetCFGUtils } from './PetCFGUtils';
import { TaskCFGUtils } from './TaskCFGUtils';

describe('cells', () => {
  it.each([
    [' 1.5 ', 1.5],
    ['', 0],
    ['1:2', Number.NaN],
    [undefined, Number.NaN],
    [7, 7],
  ])('reads %j as the number %d', (cell, number) => expect(toNumber(cell)).toBe(number));

  it.each([
    ['list', 0, '0;6;11;21', [6, 11, 21]],
    ['list', '', 'a; ;;0', ['a', ' ', '0']],
    [
      'list',
      { Id: 0, value: 0 },
      '20000;104',
      [
        { Id: 20000, value: Number.NaN },
        { Id: 104, value: Number.NaN },
      ],
    ],
    ['list', { Id: 0, num: 0 }, '1:2;', [{ Id: 1, num: 2 }]],
    ['list', { Id: 0, num: 0 }, '', []],
    ['object', { x: 0, y: 0 }, '0:20', { x: 0, y: 20 }],
    ['object', { min: 0, max: 0 }, '60;60', { min: 60, max: 60 }],
    ['object', { Id: 0, num: 0 }, '2:100;2:200', { Id: Number.NaN, num: Number.NaN }],
    ['object', { a: 0, b: '', c: '' }, '7:1', { a: 7, b: '1', c: undefined }],
    ['object', { x: 0 }, '', undefined],
  ] as const)('parses a %s by %j from %j', (type, template, text, value) => {
    expect(CFGUtils.parse(type, template, text)).toEqual(value);
  });
});

describe('global values', () => {
  it('types described values and leaves the others as they are', () => {
    const values = {
      [EGlobalId.heroIdleAnimationPauseSeconds]: '10',
      [EGlobalId.petSlotCounts]: '5;100',
      [EGlobalId.petHelpRoleLevels]: '160;220;280',
      [EGlobalId.fishAttributeLevels]: '0;6;11;21',
      [EGlobalId.bargainLowPriceThreshold]: '20',
      [EGlobalId.workerFatigue]: '50:200;-1:1',
    };
    expect(GlobalCFGUtils.get(EGlobalId.bargainLowPriceThreshold)).toBeUndefined();
    loadRows({ GlobalCfg: Object.entries(values).map(([id, Value]) => ({ Id: Number(id), Value })) });
    expect(GlobalCFGUtils.get(EGlobalId.heroIdleAnimationPauseSeconds)).toBe(10);
    expect(GlobalCFGUtils.get(EGlobalId.petSlotCounts)).toEqual({ autoUnlockCount: 5, gridLimit: 100 });
    expect(GlobalCFGUtils.get(EGlobalId.petHelpRoleLevels)).toBe(GlobalCFGUtils.get(EGlobalId.petHelpRoleLevels));
    expect(GlobalCFGUtils.get(EGlobalId.bargainLowPriceThreshold)).toBe('20');
    expect(getTableRow('GlobalCfg', EGlobalId.fishAttributeLevels)!.fishAttrUnlock).toEqual([0, 6, 11, 21]);
    expect(getTableRow('GlobalCfg', EGlobalId.workerFatigue)!.gatherCfg).toEqual([
      { key: 50, val: 200 },
      { key: -1, val: 1 },
    ]);
  });
});

describe('pets', () => {
  const awake = (rank: number, skill = 0) => ({
    Id: 100 + rank,
    Group: 7,
    Rank: rank,
    Attr: '124:20',
    Cost: `620:${rank * 20}`,
    Skill: skill,
    Reset: '2:100',
  });

  it('answers from their tables', () => {
    loadRows({
      GlobalCfg: [
        { Id: EGlobalId.petSlotCounts, Value: '5;100' },
        { Id: EGlobalId.petSlotPrices, Value: '2:100;2:200;2:300' },
        { Id: EGlobalId.petLevelPriceItem, Value: '9' },
      ],
      AttributeCfg: [{ Id: 101, NameCn: '吸血', IsPercent: 2 }],
      PetCfg: [
        { Id: 1, Quality: 4, AwakeGroup: 7, LvAttribute: '101:50;21:3', LvUpAttribute: 200, StageAttribute: 1000 },
        { Id: 2, Quality: 1, AwakeGroup: 0 },
      ],
      PetLvCfg: [
        { Id: 1, Cost: '1:10;4:40' },
        { Id: 2, Cost: '' },
      ],
      PetSkillCfg: [
        { Id: 3, PetID: 1, PetLv: 60, Skill: 33, Awakeskill: '1:71;2:72' },
        { Id: 1, PetID: 1, PetLv: 2, Skill: 31 },
        { Id: 2, PetID: 1, PetLv: 30, Skill: 32 },
      ],
      PetAwakeCfg: [awake(1), awake(2, 1), awake(3), awake(4, 2)],
      PetSummonCfg: [{ Id: 1, Probability: '1:75;2:25', Cost: '10:10', TotalDrop: '2501:1' }],
    });
    const skill = (level: number) => PetCFGUtils.getCFGPetSkillById(1, level)?.Skill;
    expect([skill(1), skill(2), skill(45), skill(60)]).toEqual([undefined, 31, 32, 33]);
    const slot = (index: number) => PetCFGUtils.getCFGPetGridUnlockCost(index)?.num;
    expect([slot(3), slot(5), slot(7), slot(50)]).toEqual([undefined, 100, 300, 300]);
    const levelUp = (level: number) => PetCFGUtils.getCFGPetLevelUpCost(1, level);
    expect([levelUp(1), levelUp(2), levelUp(3)]).toEqual([{ Id: 9, num: 40 }, undefined, undefined]);
    expect(PetCFGUtils.getCFGPetAttributes(1, 3, 2)).toEqual([
      { type: 101, value: 0.05 + 0.4 + 2 },
      { type: 21, value: 3 + 0.4 + 2 },
    ]);
    expect(PetCFGUtils.getCFGAwakeCostByRank(3, 1)).toEqual([{ Id: 620, num: 120 }]);
    expect(PetCFGUtils.getCFGAwakeAttrByRank(3, 1)).toEqual([{ type: 124, value: 60 }]);
    expect(PetCFGUtils.getCFGAwakeCost(103)).toEqual({ Id: 620, num: 60 });
    const index = (rank: number) => PetCFGUtils.getCFGAwakeSkillIndex(1, rank);
    expect([index(0), index(1), index(3), index(4)]).toEqual([undefined, undefined, 1, 2]);
    expect(PetCFGUtils.getCFGAwakeSkillId(1, 60, 4)).toBe(72);
    expect(PetCFGUtils.getCFGAwakeSkillId(1, 60, undefined)).toBeUndefined();
    expect(PetCFGUtils.getCFGAwakeByRank(3, 1, 0)?.Id).toBe(103);
    expect(PetCFGUtils.getCFGPetAwakeIdList(2)).toBeUndefined();
    expect(PetCFGUtils.getCFGAwakeAttrByRank(1, 2)).toEqual([]);
    expect(PetCFGUtils.getCFGPetSummonRefreshProbability()![0]).toEqual({ quality: 1, value: 0.75 });
    expect([attrName(101), attrName(9), attrNumString({ key: 101, val: 125 })]).toEqual(['吸血', '未知属性', '12.5%']);
    expect(attrNumString({ key: 21, val: 125 })).toBe('125');
  });
});

describe('tasks', () => {
  it('reads conditions and lists the main chain in table order', () => {
    loadRows({
      MainTaskCfg: [
        { Id: 10, FollowTask: 30 },
        { Id: 20, FollowTask: 30 },
        { Id: 30, FollowTask: 0 },
      ],
      TaskCfg: [
        { Id: 1, TaskCondition: '1:10', Reward: '' },
        { Id: 2, TaskCondition: '12:3:7', Reward: '' },
        { Id: 3, TaskCondition: '', Reward: '' },
      ],
    });
    expect(TaskCFGUtils.getMainTaskIds()).toEqual([10, 30, 30, 0]);
    expect([TaskCFGUtils.getMainTaskIds(30), TaskCFGUtils.getMainTaskIds(99)]).toEqual([[10, 30], []]);
    expect(TaskCFGUtils.getCFGCondition(1)).toEqual({ type: 1, need: 10, option: 10 });
    expect(TaskCFGUtils.getCFGCondition(2)).toEqual({ type: 12, need: 7, option: 3 });
    expect(TaskCFGUtils.getCFGCondition(3)).toBeUndefined();
  });
});
