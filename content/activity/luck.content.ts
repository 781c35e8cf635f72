import { EItemId, EJumpType, PayGoodsQuota } from '../../src/core/Enums';
import { serverproto } from '../../src/net/schema';
import type { Content, ContentRow } from '../content';
import { ItemCfg } from '../items/items';
import { packFor, worthOf } from '../shop/prices';
import { give, type Items, pairsOf, range } from '../write';
import { type Ask, type Gift, payGoodsOf, taskGroup, taskRows } from './rows';

const { luckDice, petrune, runeCard, starInk } = EItemId;

interface Board {
  /** What the activity is about: the throw-count rewards pay in it. */
  item: number;
  /** Two rewards that return around the ring. */
  common: [Items, Items];
  /** By position: the reward, and how often it can be had. */
  limited: Record<number, [reward: Items, limit: number]>;
  task: [Ask, number];
}

type Theme = Omit<Board, 'limited'>;
const pets: Theme = { item: petrune, common: [{ petrune: 5 }, { petexp: 500 }], task: ['petLevel', 3] };
const cards: Theme = { item: runeCard, common: [{ runeStone3: 1 }, { runeStone1: 2 }], task: ['cardLevel', 1] };
const talents: Theme = { item: starInk, common: [{ starInk: 2 }, { starInk: 3 }], task: ['talentDraw', 1] };

/** The activities 5001 to 5006. */
const boards: Board[] = [
  { ...pets, limited: { 4: [{ petrune: 100 }, 1], 8: [{ washWater: 10 }, 8], 16: [{ petBox: 1 }, 1] } },
  { ...cards, limited: { 8: [{ runeCard: 1 }, 12], 16: [{ runeCard: 10 }, 1] } },
  { ...talents, limited: { 4: [{ starInk: 10 }, 12], 16: [{ starInk: 60 }, 3] } },
  { ...pets, limited: { 8: [{ washWater: 20 }, 12], 16: [{ awakenFeather: 10 }, 3] } },
  { ...cards, limited: { 4: [{ runeCard: 1 }, 12], 16: [{ runeCard: 3 }, 3] } },
  { ...talents, limited: { 4: [{ starInk: 10 }, 12], 16: [{ heroDrawTicket: 2 }, 3] } },
];

/** The 16 cells, clockwise from the upper left corner. */
function cells({ common: [a, b], limited }: Board, ActivityId: number, firstId: number) {
  // biome-ignore format: half a ring a line
  const ring: Items[] = [
    { stamina: 150 }, a, { coin: 3000 }, b, { spar: 20 }, { speedcrystal: 2 }, a, { mountManual: 2 },
    { stamina: 40 }, b, { fame: 20 }, a, { spar: 30 }, { coin: 5000 }, b, a,
  ];
  return ring.map((usual, index): ContentRow<'ActivityDiceCfg'> => {
    const [reward, Limit] = limited[index + 1] ?? [usual, 0];
    const [[itemId, count] = []] = pairsOf(reward);
    const Name = `${ItemCfg.find(({ Id }) => Id === itemId)?.Name}*${count}`;
    return { Id: firstId + index, Name, Reward: give(reward), Position: index + 1, Limit, ActivityId };
  });
}

/** Throws, and the reward's worth in crystals. */
const milestones = [
  [30, 200],
  [50, 400],
  [100, 600],
  [120, 800],
  [200, 1600],
] as const;

/** The tasks give 36 dice a day. With the free gift and those for crystals, five days reach one free move. */
function dailyTasks({ task }: Board, firstId: number) {
  const goals: [Ask, need: number, dice: number][] = [
    ['video', 1, 4],
    ['fight', 50, 3],
    ['fight', 150, 5],
    ['breakDown', 50, 3],
    ['breakDown', 150, 5],
    ['adventure', 3, 4],
    ['arena', 3, 4],
    ['demon', 1, 4],
    [...task, 4],
  ];
  return taskRows(
    firstId,
    goals.map(([ask, need, dice]) => [ask, need, give({ luckDice: dice })]),
  );
}

/** Id, name, yuan, and purchases a day. Purchases and open orders are kept by the id, which never changes. */
const paidGifts = [
  [3, '小试手气', 6, 1],
  [4, '好事成双', 30, 2],
  [5, '喜上眉梢', 68, 2],
  [6, '福星高照', 128, 2],
  [7, '连连好运', 198, 3],
  [8, '鸿运当头', 328, 3],
  [9, '天选之人', 648, 5],
] as const;

function giftShop({ item }: Board, ActivityId: number, round: number): Gift[] {
  const daily = (count: number) => `${PayGoodsQuota.day}:${count}`;
  return [
    { id: 1, Name: '免费礼包', Type: 1, RMB: 0, BuyReward: give({ luckDice: 4, spar: 10 }), Limit: daily(1) },
    {
      id: 2,
      Name: '晶石礼包',
      Type: 2,
      RMB: 0,
      Cost: give({ spar: 250 }),
      BuyReward: give({ luckDice: 10 }),
      Limit: daily(2),
    },
    ...paidGifts.map(([id, Name, RMB, limit]) => ({
      id,
      Name,
      Type: 1,
      RMB,
      BuyReward: packFor(RMB, { luckDice: 1 }, [item, 2]),
      Limit: daily(limit),
    })),
  ].map(({ id, ...gift }, index) => ({
    ...gift,
    Id: 501000 + 1000 * round + id,
    GiftType: 1,
    ActivityId,
    SortId: index + 1,
    PayGoodId: 5500 + 10 * round + id,
  }));
}

const activities = boards.map((board, round) => {
  const ActivityId = 5001 + round;
  const firstId = 10001 + 10000 * round;
  const tasks = dailyTasks(board, 47001 + 100 * round);
  return {
    cells: cells(board, ActivityId, firstId),
    rewards: milestones.map(([Num, worth], index) => ({
      Id: firstId + index,
      Num,
      Reward: worthOf(worth, [board.item, 1]),
      ActivityId,
    })),
    tasks,
    group: taskGroup(10021 + round, ActivityId, tasks),
    gifts: giftShop(board, ActivityId, round),
  };
});

const gifts = activities.flatMap(one => one.gifts);

export default {
  ActivityDiceCfg: activities.flatMap(one => one.cells),
  ActivityDiceRewardCfg: activities.flatMap(one => one.rewards),
  TaskCfg: activities.flatMap(one => one.tasks),
  ActivityTaskCfg: activities.map(one => one.group),
  ActivityGiftCfg: gifts,
  PayGoodCfg: payGoodsOf(gifts, serverproto.PayGoodsType.EPayType_OperaActivityGift),
  ItemJump: [
    {
      Id: 19501,
      Describe: '每日任务',
      JumpType: EJumpType.page,
      Path: 'UI_Luck:1',
      HitKey: '完成幸运骰子活动的每日任务可获得骰子',
    },
    {
      Id: 19502,
      Describe: '幸运礼包',
      JumpType: EJumpType.page,
      Path: 'UI_Luck:2',
      HitKey: '幸运礼包每天都有免费的骰子可以领取',
    },
  ],
  itemSources: range(19501, 19502).map(jump => [luckDice, jump] as const),
} satisfies Content;
