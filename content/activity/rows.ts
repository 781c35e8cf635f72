import { EAcitivityGiftType, EFreeUse, PayGoodsQuota } from '../../src/core/Enums';
import { serverproto } from '../../src/net/schema';
import type { ContentRow } from '../content';
import { packFor, payGood, worthOf } from '../shop/prices';
import type { Items } from '../write';

const { TaskEvent } = serverproto;

/** What a task can ask for: the task event, and the title with "#" for the number. All count from the task's start. */
const asks = {
  fight: [TaskEvent.Open_Chest_Count, '与魔物切磋#次'],
  breakDown: [TaskEvent.Decompose_Equip_Count, '分解#件装备'],
  arena: [TaskEvent.Arena_Battle, '在竞技场挑战#次'],
  gather: [TaskEvent.Home_Gather_Res_Count, '在领地采集#次'],
  boss: [TaskEvent.Boss_Battle_Count, '挑战首领#次'],
  adventure: [TaskEvent.Risk_Battle_Count, '挑战冒险关卡#次'],
  petLevel: [TaskEvent.Pet_Upgrade_Count, '随从升级#次'],
  demon: [TaskEvent.Kill_Chest_Boss, '击败魔王#次'],
  hero: [TaskEvent.Summon_Hero, '招募英雄#次'],
  video: [TaskEvent.Free_Task, '领取免费补给'],
  mount: [TaskEvent.Mount_Upgrade, '提升骑术#次'],
  cardLevel: [TaskEvent.Card_Level_No_Acc, '升级符文卡#次'],
  summonCard: [TaskEvent.Card_Summon_No_Acc, '召唤符文卡#次'],
  buyPet: [TaskEvent.Summon_Pet_No_Acc, '召唤随从#次'],
  feast: [TaskEvent.Feast_Count_No_Acc, '举办伙伴盛宴#次'],
  talentDraw: [TaskEvent.Talent_Summon, '领悟专精#次'],
  recharge: [TaskEvent.Charge_Activity, '活动期间充值#元'],
  cardCall: [TaskEvent.Card_Summon_No_Acc_Activity, '累计召唤符文卡#次'],
  heroCall: [TaskEvent.Hero_Summon_No_Acc_Activity, '累计招募英雄#次'],
} as const;

export type Ask = keyof typeof asks;

/** Tasks with consecutive ids. Progress is kept by them: new tasks go last. */
export function taskRows(
  firstId: number,
  tasks: readonly (readonly [ask: Ask, need: number, reward: string])[],
): ContentRow<'TaskCfg'>[] {
  return tasks.map(([ask, need, Reward], index) => ({
    Id: firstId + index,
    TaskTitle: asks[ask][1].replace('#', String(need)),
    TaskCondition: `${asks[ask][0]}:${need}`,
    Reward,
    Ad: ask === 'video' ? EFreeUse.gift : 0,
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
      GiftType: EAcitivityGiftType.NORMAL,
      BuyReward: RMB ? packFor(RMB, filling) : worthOf(FREE_WORTH, { spar: 1, stamina: 1 }),
      ActivityId: activityId,
      Limit: `${PayGoodsQuota.day}:${RMB ? limit : 1}`,
      SortId: index + 1,
      PayGoodId: firstPayGoodId + id,
    };
  });
}

export function payGoodsOf(gifts: readonly Gift[], shop: number): ContentRow<'PayGoodCfg'>[] {
  return gifts.map(({ PayGoodId, Name, RMB }) => payGood(PayGoodId, Name, shop, RMB));
}
