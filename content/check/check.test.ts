import { describe, expect, it } from 'vitest';
import { EGlobalId } from '../../src/core/Enums';
import { expectedPlayer } from '../battle/strength';
import { equipId } from '../growth/equipment';
import { buildTables } from '../index';
import { CRYSTALS_A_YUAN, crystalsIn } from '../shop/prices';
import { range } from '../write';
import { checkTables } from '.';

describe('the tables', () => {
  it('have no faults', () => expect(checkTables(buildTables())).toEqual([]));

  it('refuse a language key with two owners, and name both', () => {
    const texts = { txt_twice: '两次' };
    expect(() => buildTables(Object.entries({ pets: { texts }, cards: { texts } }))).toThrow(/txt_twice.*pets.*cards/);
  });

  it('name every planted fault with its place', () => {
    const tables = buildTables();
    const [item, level, chest] = [tables.ItemCfg[0]!, tables.LevelCfg[0]!, tables.SeasonScheduleCfg[0]!];
    Object.assign(item, { Quality: 'high', Colour: 'red' });
    tables.ItemCfg.push({ ...tables.ItemCfg[1]! });
    Object.assign(level, { NpcID: 42, LevelReward: '4:10;99999:1' });
    tables.RoleLvCfg[5]!.baseAtk = 1;
    tables.ChestLvCfg[0]!.EquipDrop = '1:7000:1001;2:2000:1002';
    tables.MainTaskCfg[3]!.FollowTask = 0;
    tables.GlobalCfg.find(row => row.Id === EGlobalId.petHelpRoleLevels)!.Value = 160;
    const hurt = tables.FunctionCfg.find(row => row.FuncType === 1)!;
    const buff = tables.FunctionCfg.find(row => row.FuncType === 5)!;
    const goal = tables.TaskCfg.find(row => row.TaskCondition === '2:10001')!;
    Object.assign(hurt, { FuncParam: '1:2:1' });
    Object.assign(buff, { FuncParam: '7:1' });
    Object.assign(goal, { TaskCondition: '2:10099' });
    tables.LevelCfg[1]!.LevelReward = '4:many';
    tables.FunUnlockCfg.find(row => row.Id === 44)!.UnlockCond = '1:80';
    tables.ConditionCfg.find(row => row.Id === 3)!.ConditionForce = 0;
    tables.ShopGoodsCfg = tables.ShopGoodsCfg.filter(row => !row.GoodsItem.startsWith('107:'));
    tables.GlyphsCfg[0]!.Attribute = '129:6';
    chest.SpecialReward = '20:1;99999:1';
    tables.GlobalCfg.find(row => row.Id === EGlobalId.invitedFriendReward)!.Value = '99999:1';
    tables.TaskCfg[0]!.TaskTitle = '99999:1';
    const [stamina, , , cards, tickets] = tables.ShopGoodsCfg;
    Object.assign(stamina!, { GoodsItem: '4', EndTime: '2028-13-01 05:00:00' });
    const fullPrice = cards!.PayForNum;
    Object.assign(cards!, { DiscountPayForNum: 8 * fullPrice });
    Object.assign(tickets!, { DiscountPayForNum: 23 });
    Object.assign(tables.ShopGoodsCfg[5]!, { PayForNum: -100 });
    Object.assign(tables.ShopGoodsCfg[6]!, { PayForNum: 50.5 });
    Object.assign(tables.ShopGoodsCfg[7]!, { PayForNum: 0, RestrictedType: '' });
    tables.RechargeGiftCfg[0]!.BuyReward = '2;20;4:100';
    tables.RechargeGiftCfg[1]!.Condition1 = '2;2027-12-28 05:00:00;2028-01-08 05:00:00';
    tables.TaskCfg.find(row => row.Id === 30030)!.TaskCondition = '37:3';
    tables.ItemJump[1]!.FunUnlock = 13;
    tables.LanguageCfg[0]!.Des = '挑战次数：<color=#ffd409>3';
    tables.MainTaskCfg.push({ ...tables.MainTaskCfg.at(-1)!, Id: 1910 });
    tables.SummonCfg[0]!.Cost = '6:3;2:600';
    const [, , bag] = tables.RechargeGiftCfg;
    const yuan = bag!.RMB;
    bag!.RMB = yuan / 10;
    tables.MineRankCfg[1]!.Rank = '3:3';
    tables.MailCfg[0]!.Text = '';
    tables.ItemCfg = tables.ItemCfg.filter(({ Id }) => Id !== 156);
    tables.RechargeMonthCfg = tables.RechargeMonthCfg.filter(({ Id }) => Id !== 2);
    const found = checkTables(tables);
    for (const fault of [
      'ItemCfg 1 Quality: expected a number, found "high"',
      'ItemCfg 1 Colour: there is no such column',
      'ItemCfg 2: stands there twice (Id)',
      'LevelCfg 10001 NpcID: "42" names 42, which is not in NpcCfg',
      'LevelCfg 10001 LevelReward: "4:10;99999:1" names 99999, which is not in ItemCfg or EquipCfg',
      'ChestLvCfg 1 EquipDrop: the odds sum up to 9000 instead of 10000',
      'MainTaskCfg 50: no step leads there',
      'MainTaskCfg 80: needs function 44, which opens only after step 80',
      'MainTaskCfg 10: no guide leads to where condition 3 is met',
      'GlobalCfg petHelpRoleLevels: expected a text with several numbers, found 160',
      `FunctionCfg ${hurt.Id} FuncParam: expected 5 numbers, found "1:2:1"`,
      `FunctionCfg ${buff.Id} FuncParam: "7:1" names 7, which is not in BuffCfg`,
      `TaskCfg ${goal.Id} TaskCondition: "2:10099" names 10099, which is not in LevelCfg`,
      'GlyphsCfg 790001 Attribute: gives skillAddRate, which no battle reads',
      'LevelCfg 10002 LevelReward: expected items with their counts, like "1:100;2:50", found "4:many"',
      `SeasonScheduleCfg ${chest.Id} SpecialReward: "20:1;99999:1" names 99999, which is not in ItemCfg or EquipCfg`,
      'GlobalCfg invitedFriendReward: "99999:1" names 99999, which is not in ItemCfg or EquipCfg',
      'TaskCfg TaskTitle: say in content/columns.ts what its numbers name',
      'ShopGoodsCfg 10001 GoodsItem: expected items with their counts, like "1:100;2:50", found "4"',
      'ShopGoodsCfg 10001 EndTime: expected a time like "2027-01-31 05:00:00", found "2028-13-01 05:00:00"',
      `ShopGoodsCfg 10004: costs ${8 * fullPrice} instead of ${fullPrice}, by a discount`,
      'ShopGoodsCfg 10006 PayForNum: is less than nothing: -100',
      'ShopGoodsCfg 10007 PayForNum: expected a whole number, found 50.5',
      'ShopGoodsCfg 10008: costs nothing, and nothing limits how many one takes',
      'RechargeGiftCfg 1 BuyReward: expected items with their counts, like "1:100;2:50", found "2;20;4:100"',
      'SummonCfg 1 Cost: takes more than the one ticket that the windows of cards and heroes show',
      `RechargeGiftCfg ${bag!.Id}: says ${yuan / 10} yuan and takes ${yuan}`,
      `MineRankCfg ${tables.MineRankCfg[1]!.Id}: begins at place 3 after 1`,
      'MailCfg 1 Text: is empty',
      'ItemCfg 156: is missing',
      'RechargeMonthCfg 2: is missing',
      'ItemJump 2 FunUnlock: function 13 is open from the start',
      'MainTaskCfg 300: needs function 11, which opens at level 40; players may have 16',
      `LanguageCfg ${tables.LanguageCfg[0]!.Key} Des: <color=#ffd409> has no partner in "挑战次数：<color=#ffd409>3"`,
    ]) {
      expect(found).toContain(fault);
    }
    expect(found.join('\n')).toMatch(/CardStageCfg \d+ Cost: asks for item 107, which a player who does not pay/);
    expect(found.join('\n')).toMatch(/ShopGoodsCfg 10005: costs 23 crystals and is worth \d+/);
    expect(found.join('\n')).toMatch(/MainTaskCfg 1910: should be 1900/);
    expect(found.join('\n')).not.toMatch(/RechargeGiftCfg 2 Condition1/);
    expect(found.join('\n')).toMatch(/RoleLvCfg 6 baseAtk: falls from \d+ to 1/);
  });
});

it('packs for money hold at least seven times what their price buys in crystals', () => {
  const { ItemCfg, ActivityGiftCfg, RechargeGiftCfg, SeasonPetGiftCfg } = buildTables();
  const choices = new Map(ItemCfg.map(({ Id, ComposeItem }) => [Id, ComposeItem]));
  /** Of a box with a choice, that of the poorest one. */
  const worthOfPair = (pair: string): number => {
    const [item = 0, count = 0] = pair.split(':').map(Number);
    return crystalsIn(pair) || count * Math.min(...(choices.get(item) ?? '').split(';').map(crystalsIn));
  };
  const packs = [...ActivityGiftCfg, ...RechargeGiftCfg, ...SeasonPetGiftCfg].filter(({ RMB }) => RMB);
  const poor = packs.filter(({ RMB, BuyReward }) => {
    const worth = BuyReward.split(';').reduce((sum, pair) => sum + worthOfPair(pair), 0);
    return worth < 7 * RMB * CRYSTALS_A_YUAN;
  });
  expect(poor.map(({ Id, BuyReward }) => [Id, BuyReward])).toEqual([]);
});

describe('growth', () => {
  const { RoleLvCfg, TransferCfg, EquipCfg } = buildTables();
  const equipment = new Map(EquipCfg.map(piece => [piece.Id, piece]));

  /** Attack of a player with twelve pieces of the quality and level that are usual at a step of the adventure. */
  function attackAt(step: number): number {
    const level = Math.round(1 + 1.6 * (step - 1));
    const quality = Math.round(3 + 17 * Math.min(1, level / 160));
    const { baseAtk } = RoleLvCfg[level - 1]!;
    const pieces = range(1, 12).map(slot => {
      const [, least, most] = equipment
        .get(equipId(quality, slot))!
        .BaseAttrValue.split(';')[1]!
        .split(':')
        .map(Number);
      return (((least! + most!) / 2) * baseAtk) / RoleLvCfg[0]!.baseAtk;
    });
    return pieces.reduce((sum, value) => sum + value, baseAtk + TransferCfg[Math.floor((level - 1) / 10)]!.baseAtk);
  }

  it('carries players through the adventure, and leaves room for heroes, pets and cards', () => {
    const shares = [1, 10, 40, 70, 100].map(step => attackAt(step) / expectedPlayer(step).atk);
    expect(shares[0]).toBeCloseTo(1, 1);
    for (const share of shares) expect(share).toBeGreaterThan(0.6);
    expect(shares).toEqual([...shares].sort((a, b) => b - a));
  });
});
