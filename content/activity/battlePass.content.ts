import { EAcitivityGiftType, EAcitivityType, EItemId, EJumpType } from '../../src/core/Enums';
import { serverproto } from '../../src/net/schema';
import type { Content, ContentRow } from '../content';
import { CRYSTALS_A_YUAN, payGood, worthOf } from '../shop/prices';
import { give, type Items, range } from '../write';
import { type Ask, type Gift, payGoodsOf, taskGroup, taskRows } from './rows';

const { spar, stamina, runeCard, petexp, petrune, heroDrawTicket, starInk, speedcrystal, mountManual } = EItemId;

interface Pass {
  ActivityId: number;
  firstId: number;
  name: string;
  /** The collection's item that the pass is about, and the one that goes with it. */
  prizes: readonly [number, number];
  points: number[];
  RMB: number;
  /** What the luxury track is worth, in percent of its price. */
  Value: number;
  PayGoodId: number;
  shop: number;
}

const week = {
  points: range(0, 15).map(step => 40 * step),
  RMB: 68,
  Value: 3000,
  shop: serverproto.PayGoodsType.EPayType_BPWeekOrder,
};

const passes: Pass[] = [
  { ...week, ActivityId: 3001, firstId: 10101, name: '随从周战令', prizes: [petrune, petexp], PayGoodId: 5301 },
  { ...week, ActivityId: 3002, firstId: 10201, name: '符文周战令', prizes: [runeCard, speedcrystal], PayGoodId: 5302 },
  { ...week, ActivityId: 3009, firstId: 10301, name: '专精周战令', prizes: [starInk, mountManual], PayGoodId: 5303 },
  {
    ActivityId: 3003,
    firstId: 20101,
    name: '无畏月战令',
    prizes: [heroDrawTicket, speedcrystal],
    points: [...range(0, 10).map(step => 100 * step), ...range(6, 12).map(step => 200 * step)],
    RMB: 98,
    Value: 4500,
    PayGoodId: 5304,
    shop: serverproto.PayGoodsType.EPayType_BPMonthOrder,
  },
];

/** What each of `count` luxury rewards is worth in crystals. */
const shareOf = (yuan: number, percent: number, count: number) => (yuan * CRYSTALS_A_YUAN * percent) / 100 / count;

function levels({ ActivityId, firstId, prizes, points, RMB, Value, PayGoodId }: Pass): ContentRow<'ActivityPassCfg'>[] {
  const [main, second] = prizes;
  return points.map((Point, index) => ({
    Id: firstId + index,
    Point,
    Free: index % 5 === 4 ? worthOf(200, [main, 1]) : worthOf(40, [[stamina, spar, second][index % 3]!, 1]),
    Luxury: worthOf(shareOf(RMB, Value, points.length), [main, 3], [index % 2 ? second : spar, 1]),
    ActivityId,
    ...(index === 0 && { RMB, Value, PayGoodId }),
  }));
}

/** Of the seven days. */
const luxuryPrizes = [spar, stamina, speedcrystal, spar, mountManual, petrune, runeCard];
const signIn = { RMB: 6, Value: 4200, PayGoodId: 5305 };

/** A full day brings 150 points; the week pass takes 600, the month pass 2400. */
const dailyTasks: [ask: Ask, need: number, points: number, reward: Items][] = [
  ['fight', 30, 10, { spar: 20 }],
  ['breakDown', 20, 10, { stamina: 50 }],
  ['adventure', 3, 10, { stamina: 50 }],
  ['video', 1, 10, { stamina: 100 }],
  ['petLevel', 1, 10, { petrune: 20 }],
  ['fight', 100, 20, { speedcrystal: 2 }],
  ['boss', 1, 10, { coin: 1000 }],
  ['demon', 1, 10, { speedcrystal: 1 }],
  ['arena', 3, 10, { mountManual: 2 }],
  ['summonCard', 1, 10, { coin: 1000 }],
  ['hero', 1, 10, { spar: 10 }],
  ['gather', 2, 10, { stamina: 30 }],
  ['feast', 1, 10, { partnerGiftBox: 10 }],
  ['talentDraw', 1, 10, { glyphBag: 2 }],
];

const tasks = taskRows(
  20001,
  dailyTasks.map(([ask, need, points, reward]) => [ask, need, give({ passExp: points }, reward)]),
);

/** The bags of a week go with its pass. */
const bagWeeks = [3006, 3007, 3008].map((ActivityId, index) => ({ ActivityId, prizes: passes[index]!.prizes }));

const bags = bagWeeks.flatMap(({ ActivityId, prizes: [main, second] }, index) =>
  [
    { Name: '无畏补给礼包', RMB: 18, Percent: 1000 },
    { Name: '无畏豪华礼包', RMB: 68, Percent: 800 },
  ].map(
    (bag, place): Gift => ({
      ...bag,
      Id: ActivityId * 100 + place + 1,
      Type: 1,
      GiftType: EAcitivityGiftType.NORMAL,
      BuyReward: give(
        { spar: bag.RMB * CRYSTALS_A_YUAN },
        worthOf(shareOf(bag.RMB, bag.Percent - 100, 1), [main, 5], [second, 2], [stamina, 2]),
      ),
      ActivityId,
      Limit: '1:1',
      PayGoodId: 5201 + 2 * index + place,
    }),
  ),
);

export default {
  ActivityPassCfg: passes.flatMap(levels),
  ActivitySignCfg: [stamina, speedcrystal, spar, mountManual, petexp, stamina, petrune].map((item, index) => ({
    Id: 10001 + index,
    TaskTitle: `签到${index + 1}天`,
    Day: index + 1,
    Free: worthOf(40 + 10 * index, [item, 1]),
    Luxury: worthOf(shareOf(signIn.RMB, signIn.Value, 7), [luxuryPrizes[index]!, 1]),
    ActivityId: 3005,
    ...(index === 0 && signIn),
  })),
  ItemJump: [
    {
      Id: 1902,
      Describe: '挑战任务',
      JumpType: EJumpType.page,
      Path: `UI_FearlessRoad:${EAcitivityType.TASK}`,
      HitKey: '完成无畏之路的挑战任务即可获得',
    },
  ],
  itemSources: [[EItemId.passExp, 1902]],
  TaskCfg: tasks,
  ActivityTaskCfg: [taskGroup(10001, 3004, tasks)],
  ActivityGiftCfg: bags,
  ActivityGiftRateCfg: bagWeeks.flatMap(({ ActivityId, prizes: [main] }, index) =>
    [3, 5, 5].map((rate, place) => ({
      Id: 3 * index + place + 1,
      rate,
      RateReward: worthOf(600 * rate, [main, 1]),
      ActivityId,
    })),
  ),
  PayGoodCfg: [
    ...payGoodsOf(bags, serverproto.PayGoodsType.EPayType_BPBag),
    ...passes.map(({ PayGoodId, name, shop, RMB }) => payGood(PayGoodId, name, shop, RMB)),
    payGood(signIn.PayGoodId, '高级签到', serverproto.PayGoodsType.EPayType_BPSignIn, signIn.RMB),
  ],
} satisfies Content;
