import { EUnlockId } from '../../src/core/Enums';
import { fromLevel } from '../adventure/unlocks';
import type { Content } from '../content';
import { packFor } from '../shop/prices';
import { give, range } from '../write';

/** First and last rank, and the crystals and riding manuals of a day. A week pays three times as much. */
const bands: [ranks: string, crystals: number, manuals: number][] = [
  ['1', 200, 30],
  ['2', 160, 25],
  ['3', 130, 20],
  ['4;10', 100, 16],
  ['11;50', 80, 12],
  ['51;100', 60, 8],
  ['101;500', 40, 5],
];

const crossRanks = [
  ['1:1', '636:10;637:5;9:10000'],
  ['2:2', '636:5;637:2;9:8000'],
  ['3:3', '636:2;637:1;9:6000'],
  ['4:5', '636:1;639:8;9:4000'],
  ['6:10', '638:8;639:6;9:2000'],
  ['11:20', '638:6;639:4;9:1500'],
  ['21:50', '638:4;639:2;9:1000'],
  ['51:100', '638:2;639:1;9:800'],
  ['101:200', '638:1;9:600'],
  ['201:2000', '638:1;9:400'],
] as const;

const CROSS_ARENA = 10001;
/** Purchases and open orders are kept by the id, which never changes. */
const packs = [
  [1000002, '切磋礼包', 6],
  [1000003, '扬名礼包', 30],
  [1000004, '连胜礼包', 98],
  [1000005, '擂主礼包', 128],
  [1000006, '豪杰礼包', 198],
  [1000007, '宗师礼包', 328],
  [1000008, '冠军礼包', 648],
] as const;

/** `ResType` of pieces that are put together in the bag. */
const PIECE = 101;
const shards = [
  { Id: 638, Objective: 636, Quality: 4, whole: '苏醒之羽', Icon: 'Items/item_awaken_feather_shard' },
  { Id: 639, Objective: 637, Quality: 5, whole: '苏醒之焰', Icon: 'Items/item_awaken_flame_shard' },
];

/** Rows of the ways to get an item. */
const Source = { crossRanks: 1302, crossAttacks: 1303 };

export default {
  ItemJump: [
    {
      Id: Source.crossRanks,
      Describe: '比斗场排名奖励',
      JumpType: 4,
      HitKey: '每周日21点按比斗场排名发放',
      FunUnlock: 75,
    },
    { Id: Source.crossAttacks, Describe: '自动恢复', JumpType: 4, HitKey: '每2小时恢复1张，也可在比斗场的礼包中购买' },
  ],
  itemSources: [[41, Source.crossAttacks], ...shards.map(({ Id }) => [Id, Source.crossRanks] as const)],
  ItemCfg: shards.map(({ whole, ...item }) => ({
    ...item,
    Name: `${whole}碎片`,
    Describe: `集齐10个可合成${whole}，${fromLevel(EUnlockId.petAwakening)}可用`,
    MiniIcon: item.Icon,
    ResType: PIECE,
    Costitem: give([item.Id, 10]),
  })),
  ArenaCfg: bands.map(([ArenaLevelScore, crystals, manuals], i) => ({
    Id: i + 1,
    ArenaLevelScore,
    DayReward: give([2, crystals], [102, manuals], [1, 50 * crystals]),
    WeekReward: give([2, 3 * crystals], [102, 3 * manuals], [1, 150 * crystals], [4, 2 * crystals]),
  })),
  // One row for each ten levels from the event's first; only the rewards grow.
  PvpArenaCfg: range(1, 12).map(Id => ({
    Id,
    WinReward: give([9, 200 + 40 * Id], [1, 1000 + 500 * Id]),
    FailReward: give([1, 400 + 200 * Id]),
    AtkScore1: 18,
    AtkScore3: 12,
    AtkScore2: 8,
    DefScore1: 9,
    DefScore3: 6,
    DefScore2: 4,
  })),
  PvpArenaRankCfg: crossRanks.map(([Rank, Reward], i) => ({ Id: 1001 + i, Rank, Reward })),
  ActivityGiftCfg: [
    { Id: 1000001, Name: '比斗券', Type: 2, Cost: '2:50', BuyReward: '41:1', Limit: '1:10', ActivityId: CROSS_ARENA },
    ...packs.map(([Id, Name, RMB]) => ({
      Id,
      Name,
      Type: 1,
      RMB,
      BuyReward: `${packFor(RMB, [638, 3], [9, 1])};${give([41, Math.ceil(RMB / 12) + 1])}`,
      Limit: '1:1',
      ActivityId: CROSS_ARENA,
    })),
  ],
} satisfies Content;
