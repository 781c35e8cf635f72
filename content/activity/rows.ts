import { PayGoodsQuota } from '../../src/core/Enums';
import type { ContentRow } from '../content';
import { packFor, payGood, worthOf } from '../shop/prices';
import type { Items } from '../write';

/** What a task can ask for: the task event, and the title with "#" for the number. All count from the task's start. */
const asks = {
  fight: [3, '与魔物切磋#次'],
  breakDown: [4, '分解#件装备'],
  arena: [9, '在竞技场挑战#次'],
  gather: [11, '在领地采集#次'],
  boss: [15, '挑战首领#次'],
  adventure: [24, '挑战冒险关卡#次'],
  petLevel: [28, '随从升级#次'],
  demon: [32, '击败魔王#次'],
  hero: [34, '招募英雄#次'],
  video: [38, '领取免费补给'],
  mount: [39, '提升骑术#次'],
  cardLevel: [41, '升级符文卡#次'],
  summonCard: [42, '召唤符文卡#次'],
  buyPet: [44, '召唤随从#次'],
  feast: [45, '举办伙伴盛宴#次'],
  talentDraw: [55, '领悟专精#次'],
  recharge: [46, '活动期间充值#元'],
  cardCall: [58, '累计召唤符文卡#次'],
  heroCall: [59, '累计招募英雄#次'],
} as const;

export type Ask = keyof typeof asks;

/** The video or share of free tasks. */
const TASK_AD = 701;

/** Tasks with consecutive ids. */
export function taskRows(
  firstId: number,
  tasks: readonly (readonly [ask: Ask, need: number, reward: string])[],
): ContentRow<'TaskCfg'>[] {
  return tasks.map(([ask, need, Reward], index) => ({
    Id: firstId + index,
    TaskTitle: asks[ask][1].replace('#', String(need)),
    TaskCondition: `${asks[ask][0]}:${need}`,
    Reward,
    Ad: ask === 'video' ? TASK_AD : 0,
  }));
}

export function taskGroup(Id: number, ActivityId: number, tasks: { Id: number }[]): ContentRow<'ActivityTaskCfg'> {
  return { Id, ActivityId, TaskId: tasks.map(task => task.Id).join(';') };
}

export type Gift = ContentRow<'ActivityGiftCfg'> & { Name: string; RMB: number; PayGoodId: number };

export interface GiftSeries {
  activityId: number;
  /** Those of the free gift. */
  firstId: number;
  firstPayGoodId: number;
  /**
   * The paid gifts, each with what its ids are beyond those of the free one. Purchases and open orders are kept by them,
   * so they never change.
   */
  paid: readonly (readonly [id: number, name: string, yuan: number])[];
  /** Purchases a day of each paid gift. */
  limit: number;
  /** What the gifts hold beside crystals, in turns. */
  fillings: readonly Items[];
}

/** What a free gift is worth, in crystals. */
const FREE_WORTH = 40;

/** A free gift and paid ones. */
export function giftSeries({ activityId, firstId, firstPayGoodId, paid, limit, fillings }: GiftSeries): Gift[] {
  return [[0, '免费礼包', 0] as const, ...paid].map(([id, Name, RMB], index) => {
    const filling = fillings[id % fillings.length]!;
    return {
      Id: firstId + id,
      Name,
      Type: 1,
      RMB,
      GiftType: 1,
      BuyReward: RMB ? packFor(RMB, filling) : worthOf(FREE_WORTH, { spar: 1, stamina: 1 }),
      ActivityId: activityId,
      Limit: `${PayGoodsQuota.day}:${RMB ? limit : 1}`,
      SortId: index + 1,
      PayGoodId: firstPayGoodId + id,
    };
  });
}

/** The protocol's `PayGoodsType` of what activities sell. */
export const Shop = { bag: 7, signIn: 8, monthPass: 9, weekPass: 10, luck: 14, roleActivity: 15 } as const;

export function payGoodsOf(gifts: readonly Gift[], shop: number): ContentRow<'PayGoodCfg'>[] {
  return gifts.map(({ PayGoodId, Name, RMB }) => payGood(PayGoodId, Name, shop, RMB));
}
