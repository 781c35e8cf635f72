import { EItemId, EJumpType, ESeasonType, EUnlockId } from '../../src/core/Enums';
import { serverproto } from '../../src/net/schema';
import { bosses } from '../battle/cast';
import type { Content, ContentRow } from '../content';
import { give, range } from '../write';
import { seasonsOfType } from './seasons';

const {
  Season_Pet_Boss_Unlock,
  Season_Pet_Pos_Unlock,
  Season_Pet_Reward_Buy,
  Season_Pet_Func_Icon,
  Open_Chest_Count,
  Decompose_Equip_Count,
  Arena_Battle,
  Summon_Pet_No_Acc,
} = serverproto.TaskEvent;

const { spar, coin, stamina, runeCard, petexp, petrune, heroDrawTicket, mountManual, speedcrystal } = EItemId;
const { season1_badge: badge, season1_point: point, washWater } = EItemId;

const crusades = seasonsOfType(ESeasonType.PET_BATTLE);
const schedules = seasonsOfType(ESeasonType.PET_SCHEDULE);

/** One for each trait that a boss can be weak to. */
const supplies = range(EItemId.item_season1_xx, EItemId.item_season1_xy);

// Bosses and yields

const crusadeBosses = crusades.flatMap(({ id }) =>
  supplies.map(
    (Item, index): ContentRow<'SeasonPetBossCfg'> => ({
      Id: id * 10 + index + 1,
      SeasonId: id,
      Name: bosses[index]!.name,
      NpcId: bosses[index]!.id,
      Lable: index + 1,
      Item,
      BossUnLock: index ? give([badge, 200]) : '0:0',
      PositionUnLock: give([0, 0], [badge, 300], [badge, 700], [badge, 1000]),
    }),
  ),
);

const SCHEDULE_SCORE = 32;
const positionScores = [200, 800, 2000, 4000, 10_000, 20_000, 30_000, 40_000, 60_000, 100_000, 200_000];

const scheduleBosses = schedules.map(({ id }, index): ContentRow<'SeasonPetBossCfg'> => {
  const boss = bosses[5 + (index % 5)]!;
  return {
    Id: id * 10 + 1,
    SeasonId: id,
    Name: boss.name,
    NpcId: boss.id,
    Lable: ((3 + index) % supplies.length) + 1,
    PositionUnLock: give([0, 0], ...positionScores.map(score => [SCHEDULE_SCORE, score] as const)),
  };
});

const SeasonPetRewardCfg = [...crusades, ...schedules].flatMap(({ id }) =>
  [2, 3, 4, 6, 8].map((Num, index) => ({ Id: id * 10 + index + 1, SeasonId: id, Quality: index + 1, Num })),
);

/** Each band is a weight, the lowest and the highest price. */
const SeasonPetPriceCfg = supplies.map((Item, index) => ({
  Id: index + 1,
  Item,
  Num: '400:10:15;550:16:20;100:21:30;10:31:50',
}));

// The treasury

const GUARANTEE = 40;
const prizes: [name: string, item: number, count: number, weight: number, limit?: number][] = [
  ['传奇大奖', petrune, 1000, 30, 1],
  ['珍稀大奖', spar, 1888, 50, 2],
  ['幸运大奖', heroDrawTicket, 5, 70, 3],
  ['英雄招募', heroDrawTicket, 1, 250],
  ['卡片召唤', runeCard, 1, 400],
  ['随从召唤', petrune, 20, 1500],
  ['随从洗练', washWater, 10, 1100],
  ['随从培养', petexp, 1000, 1800],
  ['坐骑培养', mountManual, 4, 1000],
  ['加速补给', speedcrystal, 4, 1000],
  ['体力补给', stamina, 60, 1500],
  ['金币补给', coin, 10_000, 1300],
];

const SeasonPetDrawCfg = crusades.flatMap(({ id }) =>
  prizes.map(([name, item, count, Weight, Limit = 0], index) => ({
    Id: id * 100 + index + 1,
    SeasonId: id,
    Name: name,
    Reward: give([item, count]),
    Weight,
    Limit,
    Num: Limit && GUARANTEE,
  })),
);

// Tasks: the crusade's own last the season, the others come anew each day.

type Task = [title: string, condition: string, reward: string];

const crusadeTasks: Task[] = [
  ...[1, 3, 5].map(
    (n): Task => [
      `用徽章解锁${n}个首领`,
      `${Season_Pet_Boss_Unlock}:${n}`,
      give([badge, 100 + 50 * n], [petrune, 10 * n]),
    ],
  ),
  ...[1, 4, 8].map(
    (n): Task => [
      `用徽章解锁${n}个栏位`,
      `${Season_Pet_Pos_Unlock}:${n}`,
      give([badge, 100 + 50 * n], [petexp, 1000 * n]),
    ],
  ),
  ...[
    [1, 20],
    [5, 100],
    [10, 400],
  ].map(
    ([n, crystals = 0]): Task => [
      `快速讨伐${n}次`,
      `${Season_Pet_Reward_Buy}:${n}`,
      give([badge, 200 + crystals], [spar, crystals]),
    ],
  ),
  ...[2000, 5000].map(
    (n): Task => [`消耗${n}个公正徽章`, `${Season_Pet_Func_Icon}:${n}`, give([petrune, n / 50], [spar, n / 20])],
  ),
];

const dailyTasks: Task[] = [
  ['与魔物切磋50次', `${Open_Chest_Count}:50`, give([badge, 80], [stamina, 20])],
  ['与魔物切磋200次', `${Open_Chest_Count}:200`, give([badge, 120], [stamina, 50])],
  ['分解30件装备', `${Decompose_Equip_Count}:30`, give([badge, 80], [petexp, 500])],
  ['在竞技场挑战3次', `${Arena_Battle}:3`, give([badge, 100], [spar, 20])],
  ['召唤随从1次', `${Summon_Pet_No_Acc}:1`, give([badge, 120], [petexp, 500])],
];

/** The ways to the quick crusade, and to the expedition's bosses, where places are unlocked and badges spent. */
const [TO_QUICK_CRUSADE, TO_BOSSES] = [61, 62];
const FIRST_TASK = 28101;
const TaskCfg = [...crusadeTasks, ...dailyTasks].map(([TaskTitle, TaskCondition, Reward], index) => ({
  Id: FIRST_TASK + index,
  TaskTitle,
  TaskCondition,
  Reward,
}));
const taskIds = TaskCfg.map(({ Id }) => Id);

const SeasonPetTaskCfg = crusades.flatMap(({ id }) => [
  { Id: id * 10 + 1, SeasonId: id, Title: '讨伐任务', TaskList: taskIds.slice(0, crusadeTasks.length).join(';') },
  {
    Id: id * 10 + 2,
    SeasonId: id,
    Title: '活跃任务',
    IsReset: 1,
    TaskList: taskIds.slice(crusadeTasks.length).join(';'),
  },
]);

const ConditionCfg = ['解锁远征首领', '快速讨伐', '解锁远征栏位', '消耗公正徽章'].map((ConditionDescribe, index) => ({
  Id: 101 + index,
  ConditionDescribe,
  ConditionForce: ConditionDescribe === '快速讨伐' ? TO_QUICK_CRUSADE : TO_BOSSES,
  FunUnlock: EUnlockId.seasons,
}));

const FROM_TASKS = 2811;
const FROM_HAND_IN = 2812;
const FROM_CRUSADE = 2813;

export default {
  SeasonPetBossCfg: [...crusadeBosses, ...scheduleBosses],
  SeasonPetRewardCfg,
  SeasonPetPriceCfg,
  SeasonPetDrawCfg,
  TaskCfg,
  ConditionCfg,
  SeasonPetTaskCfg,
  ItemJump: [
    {
      Id: FROM_TASKS,
      Describe: '远征任务与礼包',
      JumpType: EJumpType.page,
      Path: 'UI_Season_Pet:4',
      HitKey: '随从远征的任务页和礼包页每天都能获得徽章',
    },
    {
      Id: FROM_HAND_IN,
      Describe: '上交补给',
      JumpType: EJumpType.page,
      Path: 'UI_Season_Pet:1',
      HitKey: '在随从远征中上交补给即可获得远征积分',
    },
    {
      Id: FROM_CRUSADE,
      Describe: '随从远征',
      JumpType: EJumpType.page,
      Path: 'UI_Season_Pet:1',
      HitKey: '派随从讨伐远征首领，每5分钟结算一次补给',
    },
  ],
  itemSources: [[badge, FROM_TASKS], [point, FROM_HAND_IN], ...supplies.map(item => [item, FROM_CRUSADE] as const)],
} satisfies Content;
