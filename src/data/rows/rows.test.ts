import { afterEach, describe, expect, it, vi } from 'vitest';
import { EGlobalId } from '../../core/Enums';
import { loadRows } from '../fixture';
import { type Player, player, supplyPlayer } from '../player';
import { createTableRow, getTable, getTableRow } from '../store/lookups';

const newPlayer: Player = { ...player };
afterEach(() => supplyPlayer(newPlayer));

describe('fighters and skills', () => {
  const skill = { Id: 1, SourceVal: '', Function: '', PassiveTrigger: '', PassiveTurns: 0, UsedType: 1 };
  const func = { Probability: 100, FuncParam: '', Mark: '', MappingMark: '', MappingFunc: '', TargetType: 4 };

  it('order the functions of a skill by delay and read its energy', () => {
    loadRows({
      FunctionCfg: [{ ...func, Id: 7001, FuncType: 12 }],
      SkillCfg: [
        { ...skill, SourceVal: '0:2000:500', Function: '1150:7001;680:1002;1150:99' },
        { ...skill, Id: 100 },
      ],
    });
    const row = getTableRow('SkillCfg', 1)!;
    expect([row.useEnergy, row.energyRecoverByAttack, row.energyRecoverByHit]).toEqual([0, 2000, 500]);
    expect(row.functions.map(({ absDelay, row }) => [absDelay, row?.config.Id])).toEqual([
      [0.68, undefined],
      [1.15, 7001],
      [1.15, undefined],
    ]);
    expect([row.passiveTriggers, row.attackType, getTableRow('SkillCfg', 100)!.attackType]).toEqual([
      undefined,
      'NORMAL_ATTACK',
      'COMBO',
    ]);
  });

  it('keep complete passive triggers only', () => {
    loadRows({ SkillCfg: [{ ...skill, UsedType: 2, PassiveTrigger: '1:2;15:30:5001_5002;4::' }] });
    const row = getTableRow('SkillCfg', 1)!;
    expect(row.passiveTurns).toBe(-1);
    expect(row.passiveTriggers).toEqual([
      { event: 15, values: [30], skillFuncs: [5001, 5002] },
      { event: 4, values: [Number.NaN], skillFuncs: [] },
    ]);
  });

  it('read the parameters and marks of functions', () => {
    loadRows({
      FunctionCfg: [
        { ...func, Id: 1, FuncType: 1, FuncParam: '2:1:0.08:2611:1' },
        { ...func, Id: 2, FuncType: 2, FuncParam: '1:2:1.2' },
        {
          ...func,
          Id: 3,
          FuncType: 5,
          FuncParam: '100',
          Mark: '1:30:2',
          MappingMark: '2:30',
          MappingFunc: '1:9001;3:9002:9003',
        },
      ],
    });
    const [hurt, heal, buff] = [1, 2, 3].map(id => getTableRow('FunctionCfg', id)!);
    expect(hurt).toMatchObject({
      probabilty: 1,
      targetType: 2,
      attackUseAttr: 1,
      attackRatio: 0.08,
      attackFixVal: 2611,
    });
    expect(heal).toMatchObject({ targetType: 1, attackRatio: 1.2, attackFixVal: 0 });
    expect(buff).toMatchObject({ targetType: 4, mark: { isSelf: true, markId: 30, stake: 2 }, attackFixVal: 0 });
    expect(buff!.markFunc).toEqual({
      marks: new Map([
        [1, [9001]],
        [3, [9002, 9003]],
      ]),
      level: 3,
    });
  });

  it('name the skills of an NPC by base and level', () => {
    loadRows({ NpcCfg: [{ Id: 1, Skill: '', Attack: '23001:3', MappingAttack: '', AttackCombo: '' }] });
    const npc = getTableRow('NpcCfg', 1)!;
    expect([npc.normalAttackId, npc.skillId, npc.attackCombo]).toEqual([2300103, Number.NaN, [0]]);
  });
});

describe('chapters', () => {
  it('tell which rewards can be claimed', () => {
    const rows = [3, 1, 2].map(Id => ({ Id, card: '10001:1;', ChapReward: Id === 2 ? '' : '2:10' }));
    loadRows({ LevelCfg: rows });
    supplyPlayer({ lastCompleteLevel: () => 2, chapterRewards: () => [1] });
    const table = getTable('LevelCfg')!;
    expect(table).toMatchObject({ maxId: 3, levelIds: [1, 2, 3] });
    expect([1, 2, 3].map(id => getTableRow('LevelCfg', id)!.status)).toEqual([0, 2, 1]);
    expect(table.getPassedLevels_HasReward(2).map(row => row.config.Id)).toEqual([1]);
    expect(table.getPassedLevels_HasReward(0)).toEqual([]);
  });
});

describe('heroes, suits and talents', () => {
  it('flatten the packs of passives and end the costs', () => {
    loadRows({
      AttributePackCfg: [
        { Id: 7, maxHp: 0, atk: 5, baseAtk: 3 },
        { Id: 8, atk: 2 },
      ],
      HeroCfg: [{ Id: 1, CardPiece: '11001:10', Passive: '7;8' }],
      HeroLvCfg: [{ Id: 1, Cost: '' }],
      HeroStageCfg: [{ Id: 1, Cost: '', Skill: '23281:7' }],
    });
    const hero = getTableRow('HeroCfg', 1)!;
    expect(hero.activeCost).toEqual({ key: 11001, val: 10 });
    expect(hero.passive).toEqual([
      { key: 2, val: 5 },
      { key: 23, val: 3 },
      { key: 2, val: 2 },
    ]);
    expect(getTableRow('HeroLvCfg', 1)!.cost).toBeNull();
    expect(getTableRow('HeroStageCfg', 1)!).toMatchObject({
      cost: { key: 0, val: Number.NaN },
      skills: [{ key: 2328107 }],
    });
  });

  it('carry the slot bonuses of a talent on to its later levels', () => {
    const level = (Id: number, TalentId: number, Level: number, Effect: string, Cost = 10) => ({
      Id,
      TalentId,
      Level,
      Effect,
      Cost,
      SlotNum: 1,
      Attribute: Level,
    });
    loadRows({
      GlobalCfg: [
        { Id: EGlobalId.talentTypeNames, Value: '1:神技;2:法球' },
        { Id: EGlobalId.talentBattleAttack, Value: '3:50;4:100' },
        { Id: EGlobalId.talentBattleAttackPerLevel, Value: '0.1' },
      ],
      ItemCfg: [{ Id: 700, Quality: 4, Costitem: '' }],
      TalentCfg: [{ Id: 700, Type: 2, Attribute: '24:10' }],
      TalentLvCfg: [
        level(1, 700, 1, '1:5'),
        level(2, 700, 2, ''),
        level(3, 700, 3, '2:10', 0),
        level(4, 800, 1, '3:1'),
      ],
    });
    expect([1, 2, 3, 4].map(id => getTableRow('TalentLvCfg', id)!.slotAdd)).toEqual([
      { 1: 5 },
      { 1: 5 },
      { 1: 5, 2: 10 },
      { 3: 1 },
    ]);
    expect(getTableRow('TalentLvCfg', 1)!.nextStage!.config.Id).toBe(3);
    const book = getTableRow('TalentCfg', 700)!;
    expect(book).toMatchObject({
      Lv: 1,
      realLv: 0,
      progress: { now: undefined, total: 10 },
      canLvUp: false,
      typeLab: '法球',
    });
    expect(book.seasonAttack).toBe(0);
    supplyPlayer({
      talentBooks: () => [{ bookId: 700, bookLevel: 3, bookSlot: {}, pieces: 99 }],
      usedTalentIds: () => [],
    });
    expect(book).toMatchObject({ seasonAttack: 220, canLvUp: false, attr: [{ key: 24, val: 30 }] });
    expect(book.nextLvAttr).toEqual(book.attr);
    supplyPlayer({ usedTalentIds: () => [700] });
    expect(book.seasonAttack).toBe(0);
  });
});

describe('cards', () => {
  it('scale by level and stage, and know when they can rise', () => {
    const stage = (StageLv: number, Cost: string) => ({
      Id: StageLv,
      CardID: 10001,
      StageLv,
      Cost,
      Attribute: '1;0',
      Skill: 0,
    });
    loadRows({
      CardCfg: [
        { Id: 10001, Quality: 1, Num: 20, LvAttribute: '23:45;24:8;101:4;116:4', StageAttribute: '122:8;123:8' },
      ],
      CardLvCfg: [
        { Id: 1, Quality: 1, Level: 1, Cost: 5, Attribute: '1;0;0;0' },
        { Id: 2, Quality: 1, Level: 2, Cost: 0, Attribute: '10.5;10.5;10.5;10.5' },
      ],
      CardStageCfg: [stage(1, '104:5'), stage(2, '')],
    });
    const card = createTableRow('CardCfg', 10001)!;
    expect(card).toMatchObject({
      star: 0,
      starColor: 'frame/ic_card_green',
      attrs: [{ key: 23, val: 45 }],
      maxLv: 2,
      maxStage: 2,
    });
    expect(card.nextAttrs.map(({ val }) => val)).toEqual([472, 84, 42, 42]);
    expect(card.stageAttrs()).toEqual([{ key: 122, val: 8 }]);
    expect([1, 5, 6, 21, 26].map(at => card.getStarColorByStage(at).slice(14))).toEqual([
      'green',
      'green',
      'blue',
      'red',
      'green',
    ]);
    card.bind({ id: 1, count: 20 }, undefined);
    expect(card.canLevelUp).toBe(true);
    supplyPlayer({ ownNum: () => 5, nowLineUp: () => [10001] });
    card.bind({ id: 1, count: 20 }, { configId: 10001, level: 2, stage: 1 });
    expect([card.canLevelUp, card.canStageUp, card.star]).toEqual([false, true, 1]);
    supplyPlayer({ nowLineUp: () => [] });
    expect(card.canStageUp).toBe(false);
  });
});

describe('tasks and gifts', () => {
  const task = { Id: 1, TaskTitle: '晋升为{0}', TaskCondition: '8:3', Reward: '2:50;3:1', Ad: 38 };

  it('show one-step tasks as done or not', () => {
    loadRows({
      TaskCfg: [task, { ...task, Id: 2, TaskCondition: '1:5' }],
      TransferCfg: [{ Id: 1, TransferStage: 3, Name: '星语者' }],
    });
    const bound = (id: number, state: number) => {
      const row = createTableRow('TaskCfg', id)!;
      row.bind({ taskId: id, taskType: 1, taskEvent: id === 1 ? 8 : 1, state, progress: [{ value: 4 }] });
      return [row.progress, row.showTaskTarget];
    };
    expect([bound(1, 0), bound(1, 1), bound(2, 0)]).toEqual([
      [0, 1],
      [1, 1],
      [4, 5],
    ]);
    expect(getTableRow('TaskCfg', 1)!).toMatchObject({
      title: '晋升为星语者',
      progress: 0,
      rewardId: 2,
      rewardNum: 50,
    });
  });

  it('offer a free task by its first way', () => {
    loadRows({
      TaskCfg: [{ ...task, TaskCondition: '38:1' }],
      AdvertisementCfg: [{ Id: 38, Behavior: '2;1', Value: 'invite;unit' }],
    });
    const share = vi.fn();
    supplyPlayer({ share });
    const row = createTableRow('TaskCfg', 1)!;
    row.doFreeTask();
    row.bind({ taskId: 1, taskType: 1, taskEvent: 38, state: 0, progress: [] });
    row.doFreeTask();
    expect(share.mock.calls).toEqual([[38, 'invite', 1]]);
  });

  it('judge the display conditions and the quota of gift bags', () => {
    loadRows({ RechargeGiftCfg: [{ Id: 9, Limit: '1:1', Condition1: '1;8', Condition2: '' }] });
    const gift = getTableRow('RechargeGiftCfg', 9)!;
    // Six in the evening where the server is.
    const opened = Date.UTC(2026, 0, 31, 10);
    supplyPlayer({ isFunUnlock: id => id === 8, serviceStartTime: () => opened / 1000, serverTime: () => opened });
    expect([gift.isShow, gift.condition('1:7'), gift.condition('5:1')]).toEqual([true, false, true]);
    expect(gift.condition('2;2026-01-31 17:59:59;2026-01-31 18:00:00')).toBe(true);
    // The second day is the first of the next month.
    expect(gift.condition('3;2;00:00:00;1;00:00:00')).toBe(false);
    supplyPlayer({ serverTime: () => Date.UTC(2026, 0, 31, 16) });
    expect(gift.condition('3;2;00:00:00;1;00:00:00')).toBe(true);
    expect(gift.buyTime).toBe(1);
    supplyPlayer({ giftBagBuy: () => ({ buyNum: 1, refreshTime: opened + 1e9 }) });
    expect(gift.buyTime).toBe(0);
    supplyPlayer({ giftBagBuy: () => ({ buyNum: 1, refreshTime: opened }) });
    expect(gift.buyTime).toBe(1);
  });
});

describe('fishing', () => {
  it('describes orders and odds', () => {
    loadRows({
      EquipQualityCfg: [{ Id: 3, Des: '稀有' }],
      FishItemCfg: [{ Id: 1, Breed: 203, Name: '星斑鲤', Type: 1 }],
      FishOrderCfg: [{ Id: 1, Condition: '1:203:3:2;4:1:3;3:3:5;9:1' }],
      FishRodCfg: [{ Id: 1, Drop: '1:4200:1100;1:3700:1101;2:2000:1102;3:100:1103' }],
      FishPondLvCfg: [
        { Id: 1, Exp: '15:1000' },
        { Id: 2, Exp: '' },
      ],
    });
    expect(getTableRow('FishOrderCfg', 1)!.tasks).toEqual([
      { desc: '钓上2条稀有品质及以上的星斑鲤', target: 2 },
      { desc: '钓上3条小型鱼', target: 3 },
      { desc: '钓上5条稀有品质及以上的任意品种鱼', target: 5 },
      { desc: '', target: 0 },
    ]);
    expect(getTableRow('FishRodCfg', 1)!).toMatchObject({ weightSundries: 4200, weightFish: 5800 });
    expect([1, 2].map(id => getTableRow('FishPondLvCfg', id)!.levelUpNeed())).toEqual([{ key: 15, val: 1000 }, null]);
  });
});
