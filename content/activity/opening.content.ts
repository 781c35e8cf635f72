import { EItemId, EJumpType } from '../../src/core/Enums';
import { serverproto } from '../../src/net/schema';
import type { Content } from '../content';
import { worthOf } from '../shop/prices';
import { give, type ItemEntry, type Items } from '../write';
import { type Ask, giftSeries, payGoodsOf, taskGroup, taskRows } from './rows';

const CELEBRATION = 4001;
const RACE = 4002;

const points = (count: number) => give({ galacoin: count });

/** 71 tasks of 150 points. The last milestone takes 67 of them; only two ask for money. */
const goals: [Ask, number[]][] = [
  ['video', [1]],
  ['fight', [50, 100, 200, 400, 600, 900, 1200, 1600, 2000, 2500]],
  ['breakDown', [50, 100, 200, 400, 700, 1000, 1500, 2000]],
  ['adventure', [5, 10, 20, 30, 45, 60]],
  ['boss', [1, 3, 6, 10, 15]],
  ['demon', [1, 3, 6, 10, 15, 20]],
  ['hero', [1, 5, 10, 15, 20]],
  ['summonCard', [1, 5, 10, 20, 30, 40]],
  ['buyPet', [1, 2, 4, 6]],
  ['petLevel', [3, 10, 20, 30]],
  ['mount', [3, 10, 20, 30]],
  ['arena', [3, 6, 12, 20, 30]],
  ['gather', [2, 5, 10, 20, 30]],
  ['recharge', [6, 30]],
];

/** The first goals of all kinds come before the second ones. */
const celebrationTasks = taskRows(
  45001,
  goals
    .flatMap(([ask, needs]) => needs.map((need, step) => ({ ask, need, step })))
    .sort((a, b) => a.step - b.step)
    .map(({ ask, need }) => [ask, need, points(150)]),
);

/** Exchanges are kept by the id, which never changes. */
const milestones: [id: number, total: number, reward: ItemEntry][] = [
  [1, 2000, { stamina: 500 }],
  [2, 3000, { coin: 2000 }],
  [3, 5000, { petrune: 100 }],
  [4, 8000, { petexp: 5000 }],
  [5, 10000, [210, 1]],
];

const goods: [id: number, price: number, reward: Items, limit: number][] = [
  [6, 1000, { supplyBox: 3 }, 2],
  [7, 400, { heroDrawTicket: 1 }, 5],
  [8, 300, { runeCard: 1 }, 10],
  [9, 200, { ridingCredential: 2, mountManual: 10 }, 5],
  [10, 100, { petrune: 15 }, 15],
  [11, 60, { speedcrystal: 4 }, 20],
  [12, 40, { stamina: 50 }, 25],
  [13, 20, { coin: 2000 }, 25],
];

/** Levels of the adventure, counted through the chapters of ten. */
const raceSteps = [3, 5, 8, 10, 13, 15, 18, 20, 23, 25, 28, 30, 33, 35, 38, 40, 43, 45, 50, 55, 60];

/** The steps before a chapter's last one bring these in turn. */
const supplies: Items[] = [
  { stamina: 1, mountManual: 1 },
  { stamina: 1, speedcrystal: 1 },
];

const raceTasks = raceSteps.map((step, index) => {
  const [chapter, order] = [Math.ceil(step / 10), ((step - 1) % 10) + 1];
  return {
    Id: 50001 + index,
    TaskTitle: `通关${chapter}-${order}`,
    TaskCondition: `${serverproto.TaskEvent.Risk_Battle_Level}:${chapter * 10000 + order}`,
    Reward:
      order === 10 ? give({ heroDrawTicket: 1, spar: 20 * chapter }) : worthOf(30 + 2 * step, supplies[index % 2]!),
  };
});

const places: [rank: string, worth: number][] = [
  ['1', 12000],
  ['2', 9000],
  ['3', 7500],
  ['4;5', 6000],
  ['6;10', 4500],
  ['11;20', 3600],
  ['21;50', 2700],
  ['51;100', 1800],
  ['101;200', 1200],
  ['201;2000', 600],
];

const fillings: Items[] = [
  { heroDrawTicket: 2, fame: 1 },
  { mountManual: 1, speedcrystal: 1 },
  { petrune: 2, petexp: 1 },
  { runeCard: 2, mountManual: 1 },
];

const gifts = [
  ...giftSeries({
    activityId: CELEBRATION,
    firstId: 400001,
    firstPayGoodId: 5101,
    paid: [
      [1, '气球礼包', 1],
      [2, '彩带礼包', 6],
      [3, '蛋糕礼包', 12],
      [4, '花车礼包', 30],
      [5, '乐队礼包', 68],
      [6, '烟火礼包', 98],
      [7, '舞会礼包', 128],
      [8, '花冠礼包', 198],
      [9, '金杯礼包', 328],
      [10, '星光礼包', 648],
    ],
    limit: 1,
    fillings,
  }),
  ...giftSeries({
    activityId: RACE,
    firstId: 400101,
    firstPayGoodId: 5001,
    paid: [
      [1, '起跑礼包', 6],
      [2, '提速礼包', 30],
      [3, '领跑礼包', 68],
      [4, '冲刺礼包', 128],
      [5, '破风礼包', 198],
      [6, '夺旗礼包', 328],
      [7, '冠军礼包', 648],
    ],
    limit: 3,
    fillings,
  }),
];

/** The two activities of a new zone: the celebration and the race. */
export default {
  ItemJump: [
    {
      Id: 1901,
      Describe: '庆典任务',
      JumpType: EJumpType.page,
      Path: 'UI_Celebration:1',
      HitKey: '完成开服庆典的任务即可获得庆典积分',
    },
  ],
  itemSources: [[EItemId.galacoin, 1901]],
  TaskCfg: [...celebrationTasks, ...raceTasks],
  ActivityTaskCfg: [taskGroup(10002, CELEBRATION, celebrationTasks), taskGroup(10003, RACE, raceTasks)],
  ActivityExchangeCfg: [
    ...milestones.map(([Id, total, reward]) => ({ Id, Type: 1, NeedItem: points(total), reward, Num: 1 })),
    ...goods.map(([Id, price, reward, Num]) => ({ Id, Type: 2, NeedItem: points(price), reward, Num })),
  ].map(({ reward, ...row }) => ({ ...row, RewardItem: give(reward), ActivityId: CELEBRATION })),
  ActivityRankCfg: places.map(([Rank, worth], index) => ({
    Id: index + 1,
    Rank,
    RankReward: worthOf(worth, { heroDrawTicket: 3, spar: 1, speedcrystal: 1, stamina: 1 }),
    ActivityId: RACE,
  })),
  ActivityGiftCfg: gifts,
  PayGoodCfg: payGoodsOf(gifts, serverproto.PayGoodsType.EPayType_BPBag),
} satisfies Content;
