import { EItemId, EJumpType, EUnlockId } from '../../src/core/Enums';
import { serverproto } from '../../src/net/schema';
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
  ['1:1', { awakenFeather: 10, awakenFlame: 5, petexp: 10000 }],
  ['2:2', { awakenFeather: 5, awakenFlame: 2, petexp: 8000 }],
  ['3:3', { awakenFeather: 2, awakenFlame: 1, petexp: 6000 }],
  ['4:5', { awakenFeather: 1, flameShard: 8, petexp: 4000 }],
  ['6:10', { featherShard: 8, flameShard: 6, petexp: 2000 }],
  ['11:20', { featherShard: 6, flameShard: 4, petexp: 1500 }],
  ['21:50', { featherShard: 4, flameShard: 2, petexp: 1000 }],
  ['51:100', { featherShard: 2, flameShard: 1, petexp: 800 }],
  ['101:200', { featherShard: 1, petexp: 600 }],
  ['201:2000', { featherShard: 1, petexp: 400 }],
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

const shards = [
  {
    Id: EItemId.featherShard,
    Objective: EItemId.awakenFeather,
    Quality: 4,
    whole: '苏醒之羽',
    Icon: 'Items/item_awaken_feather_shard',
  },
  {
    Id: EItemId.flameShard,
    Objective: EItemId.awakenFlame,
    Quality: 5,
    whole: '苏醒之焰',
    Icon: 'Items/item_awaken_flame_shard',
  },
];

/** Rows of the ways to get an item. */
const Source = { crossRanks: 1302, crossAttacks: 1303 };

export default {
  ItemJump: [
    {
      Id: Source.crossRanks,
      Describe: '比斗场排名奖励',
      JumpType: EJumpType.tip,
      HitKey: '每周日21点按比斗场排名发放',
      FunUnlock: EUnlockId.crossArena,
    },
    {
      Id: Source.crossAttacks,
      Describe: '自动恢复',
      JumpType: EJumpType.tip,
      HitKey: '每2小时恢复1张，也可在比斗场的礼包中购买',
    },
  ],
  itemSources: [
    [EItemId.crossArenaCost, Source.crossAttacks],
    ...shards.map(({ Id }) => [Id, Source.crossRanks] as const),
  ],
  ItemCfg: shards.map(({ whole, ...item }) => ({
    ...item,
    Name: `${whole}碎片`,
    Describe: `集齐10个可合成${whole}，${fromLevel(EUnlockId.petAwakening)}可用`,
    MiniIcon: item.Icon,
    ResType: serverproto.ResType.Res_ItemCompose,
    Costitem: give([item.Id, 10]),
  })),
  ArenaCfg: bands.map(([ArenaLevelScore, crystals, manuals], i) => ({
    Id: i + 1,
    ArenaLevelScore,
    DayReward: give({ spar: crystals, mountManual: manuals, coin: 50 * crystals }),
    WeekReward: give({ spar: 3 * crystals, mountManual: 3 * manuals, coin: 150 * crystals, stamina: 2 * crystals }),
  })),
  // One row for each ten levels from the event's first; only the rewards grow.
  PvpArenaCfg: range(1, 12).map(Id => ({
    Id,
    WinReward: give({ petexp: 200 + 40 * Id, coin: 1000 + 500 * Id }),
    FailReward: give({ coin: 400 + 200 * Id }),
    AtkScore1: 18,
    AtkScore3: 12,
    AtkScore2: 8,
    DefScore1: 9,
    DefScore3: 6,
    DefScore2: 4,
  })),
  PvpArenaRankCfg: crossRanks.map(([Rank, reward], i) => ({ Id: 1001 + i, Rank, Reward: give(reward) })),
  ActivityGiftCfg: [
    {
      Id: 1000001,
      Name: '比斗券',
      Type: 2,
      Cost: give({ spar: 50 }),
      BuyReward: give({ crossArenaCost: 1 }),
      Limit: '1:10',
      ActivityId: CROSS_ARENA,
    },
    ...packs.map(([Id, Name, RMB]) => ({
      Id,
      Name,
      Type: 1,
      RMB,
      BuyReward: give(packFor(RMB, { washWater: 1, washLock: 1 }), { crossArenaCost: Math.ceil(RMB / 12) + 1 }),
      Limit: '1:1',
      ActivityId: CROSS_ARENA,
    })),
  ],
} satisfies Content;
