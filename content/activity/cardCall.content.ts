import { EItemId } from '../../src/core/Enums';
import { serverproto } from '../../src/net/schema';
import type { Content } from '../content';
import { worthOf } from '../shop/prices';
import { give, range } from '../write';
import { type Ask, giftSeries, payGoodsOf, taskGroup, taskRows } from './rows';

/** Forty tasks in five steps of difficulty. Every fourth one pays in the ticket of the call. */
function callTasks(firstId: number, ticket: number, own: [Ask, number][]) {
  const goals: [Ask, number][] = [['fight', 100], ['breakDown', 80], ['adventure', 4], ['demon', 2], ...own];
  return taskRows(
    firstId,
    [1, 2, 4, 6, 9].flatMap((factor, step) =>
      goals.map(([ask, need], place) => [
        ask,
        need * factor,
        place % 4 === 0 ? give([ticket, 1 + Math.floor(step / 3)]) : give({ spar: 10 + 5 * step }),
      ]),
    ),
  );
}

/** Each milestone gives back a share of the summons since the one before it. */
function ladder(firstId: number, ask: Ask, ticket: number, extra: number, milestones: number[]) {
  return taskRows(
    firstId,
    milestones.map((need, index) => {
      const step = need - (milestones[index - 1] ?? 0);
      return [ask, need, give([ticket, Math.ceil(step / 10)], worthOf(10 * step, [extra, 1]))];
    }),
  );
}

const { spar, runeCard, heroDrawTicket, fame } = EItemId;

const cardLadder = ladder(80001, 'cardCall', runeCard, spar, [10, 30, 60, ...range(2, 20).map(step => 50 * step)]);
const heroLadder = ladder(
  90001,
  'heroCall',
  heroDrawTicket,
  fame,
  range(1, 10).map(step => 10 * step),
);
// biome-ignore format: the call's own goals
const cardTasks = callTasks(85001, runeCard, [['cardLevel', 2], ['boss', 1], ['arena', 2], ['gather', 2]]);
// biome-ignore format: the call's own goals
const heroTasks = callTasks(95001, heroDrawTicket, [['arena', 2], ['boss', 1], ['summonCard', 2], ['gather', 2]]);

const gifts = giftSeries({
  activityId: 9002,
  firstId: 900101,
  firstPayGoodId: 5401,
  paid: [
    [1, '见面礼', 6],
    [2, '结伴礼', 30],
    [3, '知己礼', 68],
    [4, '同心礼', 128],
    [5, '群英礼', 198],
    [6, '豪侠礼', 328],
    [7, '传奇礼', 648],
  ],
  limit: 2,
  fillings: [{ heroDrawTicket: 4, fame: 1 }],
});

export default {
  TaskCfg: [...cardLadder, ...cardTasks, ...heroLadder, ...heroTasks],
  ActivityTaskCfg: [
    taskGroup(10010, 7001, cardLadder),
    taskGroup(10011, 7001, cardTasks),
    taskGroup(10012, 9001, cardLadder),
    taskGroup(10013, 9001, cardTasks),
    taskGroup(10014, 9002, heroLadder),
    taskGroup(10015, 9002, heroTasks),
  ],
  ActivityGiftCfg: gifts,
  PayGoodCfg: payGoodsOf(gifts, serverproto.PayGoodsType.EPayType_NewActivityGift),
} satisfies Content;
