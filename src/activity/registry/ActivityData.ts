import { makeData } from '../../core/DataMgr';
import { COMMON_MSG, DATA_CHANGE, EAcitivityType as Kind } from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { logger } from '../../core/Logger';
import { SingleBase } from '../../core/SingleFactory';
import { TimeMgr } from '../../core/TimeMgr';
import { request } from '../../net/request';
import { CMD, serverproto } from '../../net/schema';
import { GameMgr } from '../../ui/GameMgr';
import { ActivityCFGUtils } from './ActivityCFGUtils';
import { ActivityGiftCFGUtils } from './ActivityGiftUtils';
import { type ActivityPayloads, type GiftPurchase, giftPurchases, receivers } from './receivers';

const { Starting, ActivityStatus_NONE } = serverproto.ActivityStatus;

type Maybe<T> = T | null | undefined;

export interface ActivityRecord {
  id: number;
  status: serverproto.ActivityStatus;
  /** Server seconds; 0 when the server names none. */
  endTime: number;
}

/** `orderType` of the two passes. */
export enum PassOrder {
  week = 1,
  month = 2,
}

/** The gift shops of the two events that have no record here. */
const giftActivities: Partial<Record<Kind, number>> = { [Kind.HEROS_CANYON]: 6001, [Kind.CROSS_PVP_ARENA]: 10001 };

/** Listeners get one event for a burst, with the last kind only: windows should refresh whatever the kind. */
function raiseUpdate(...kind: [Kind?]): void {
  EventMgr.Instance.GameEvent.Dispatch(COMMON_MSG.DATA_CHANGE, DATA_CHANGE.ACTIVITY_UPDATE, ...kind);
}

/**
 * Knows which activities run and when they end, and hands each one's record to its data object.
 * A base activity, one of each kind, runs until the server says otherwise. A role activity runs by the clock.
 */
export class ActivityData extends SingleBase {
  private readonly records = new Map<Kind, ActivityRecord>();
  /** By kind, then by id. */
  private readonly roleActivities = new Map<Kind, Map<number, serverproto.ActivitiesData>>();
  /** Gifts of role activities, by goods id. */
  private purchases = new Map<number, GiftPurchase>();

  override init(): void {
    super.init();
    const { NetEvent } = EventMgr.Instance;
    NetEvent.Register(CMD.SC_STARTUP_INFO_NTF, this.onStartup, this);
    NetEvent.Register(CMD.SC_OPERATION_ACTIVITY_NTF, this.onOperation, this);
    NetEvent.Register(CMD.SC_BATTLE_PASS_TASK_INFO_CHANGE_NTF, this.onPassTasks, this);
    NetEvent.Register(CMD.SC_BATTLE_PASS_BAG_INFO_CHANGE_NTF, this.onPassBags, this);
    NetEvent.Register(CMD.SC_BATTLE_PASS_SIGN_CHANGE_NTF, this.onPassSignIn, this);
    NetEvent.Register(CMD.SC_BP_ORDER_INFO_CHANGE_NTF, this.onPassOrder, this);
    NetEvent.Register(CMD.SC_ACTIVITIES_STARTUP_NTF, this.onRoleStartup, this);
    NetEvent.Register(CMD.SC_ACTIVITIES_CHANGE_NTF, this.onRoleChange, this);
    NetEvent.Register(CMD.SC_ACTIVITIES_BUY_INFO_CHANGE_NTF, this.onRolePurchases, this);
  }

  override clear(): void {
    super.clear();
    this.records.clear();
    this.roleActivities.clear();
    this.purchases.clear();
    for (const receive of Object.values(receivers)) receive(undefined);
  }

  // What runs

  getActivityByType(type: Kind): ActivityRecord | undefined {
    return this.records.get(type);
  }

  getActivityIdByType(type: Kind): number | undefined {
    return this.records.get(type)?.id;
  }

  getRoleActivity(type: Kind, activityId: number): serverproto.ActivitiesData | undefined {
    return this.roleActivities.get(type)?.get(activityId);
  }

  /** With an id, of that role activity; without, of the base activity of the kind. */
  getActivityStatus(type: Kind, activityId?: number): serverproto.ActivityStatus | undefined {
    if (!activityId) return this.records.get(type)?.status;
    const entry = this.getRoleActivity(type, activityId);
    const [start, end] = [Number(entry?.startTime), Number(entry?.endTime)];
    const now = TimeMgr.Instance.serverTime;
    return start && end && start <= now && now <= end ? Starting : ActivityStatus_NONE;
  }

  getActivityIsStarting(type: Kind, activityId?: number): boolean {
    return this.getActivityStatus(type, activityId) === Starting;
  }

  /** Server milliseconds; 0 unless the activity runs. */
  getActivityEndTime(type: Kind, activityId?: number): number {
    if (!this.getActivityIsStarting(type, activityId)) return 0;
    return activityId
      ? Number(this.getRoleActivity(type, activityId)!.endTime)
      : this.records.get(type)!.endTime * 1000;
  }

  /** The id of the kind's base activity while it runs. */
  getRunningId(type: Kind): number | undefined {
    return this.getActivityIsStarting(type) ? this.getActivityIdByType(type) : undefined;
  }

  // Gifts

  getGiftBuyData(type: Kind, goodsId: number): GiftPurchase | undefined {
    const own = giftPurchases[type];
    return own ? own()?.find(entry => entry.goodsId === goodsId) : this.purchases.get(goodsId);
  }

  getGiftIdBuyCount(type: Kind, goodsId: number): number {
    return this.getGiftBuyData(type, goodsId)?.count ?? 0;
  }

  getGiftIdBuyLeftNum(type: Kind, goodsId: number): number {
    return Math.max(0, ActivityGiftCFGUtils.getCFGBuyLimit(goodsId).num - this.getGiftIdBuyCount(type, goodsId));
  }

  /** The gifts of a role activity that can still be bought. */
  getBuyEnableGiftIdList(activityId: number): number[] {
    const ids = ActivityGiftCFGUtils.getCFGByActivityId(activityId).map(({ Id }) => Id);
    return ids.filter(id => this.getGiftIdBuyLeftNum(Kind.TIME_LIMITED_GIFT, id) > 0);
  }

  /** For a role activity: any gift is left. For the guild war and the cross-server arena: a free one is. */
  rdpCheckGift(type: Kind, activityId?: number): boolean {
    if (activityId) return this.getBuyEnableGiftIdList(activityId).length > 0;
    return ActivityGiftCFGUtils.getCFGByActivityId(giftActivities[type]).some(
      ({ Id, RMB }) => !RMB && this.getGiftIdBuyLeftNum(type, Id) > 0,
    );
  }

  // Requests: each rejects with a `Refusal`, and what it changes arrives in a notice.

  /** Claims the reward of a table row and shows it. `style` is the kind of the activity. */
  async requestOperationActivityReward(
    activityId: number,
    style: Kind,
    taskId: number,
  ): Promise<serverproto.SCOperationActivityRewardAck> {
    const reply = await request('OPERATION_ACTIVITY_REWARD', { activityId, style, taskId });
    if (reply.reward.length) GameMgr.Instance.showReward(reply.reward);
    return reply;
  }

  reqActivityExchange(exchangeId: number, count = 1): Promise<serverproto.SCOperationActivityExchangeAck> {
    return request('OPERATION_ACTIVITY_EXCHANGE', { exchangeId, count });
  }

  // Records

  /** Keeps a base activity under its kind. False without one, or for an id that the tables do not know. */
  setActivity(base: Maybe<serverproto.ActivityBase>): boolean {
    const type = ActivityCFGUtils.getCFGActivityType(base?.id);
    if (!base || !type) return false;
    const record = { id: base.id, status: base.status, endTime: Number(base.endTime) };
    this.records.set(type, record);
    logger.log('[ActivityData] activity', record.id, record.status, record.endTime);
    raiseUpdate();
    return true;
  }

  setRoleActivityData(entries: readonly serverproto.ActivitiesData[]): void {
    this.roleActivities.clear();
    for (const entry of entries) {
      const { activitiesType, activitiesId, startTime, endTime } = entry;
      const ofType = this.roleActivities.get(activitiesType) ?? new Map();
      this.roleActivities.set(activitiesType, ofType.set(activitiesId, entry));
      logger.log('[ActivityData] role activity', activitiesType, activitiesId, Number(startTime), Number(endTime));
    }
  }

  setRoleActivityBuyData(entries: readonly GiftPurchase[]): void {
    this.purchases = new Map(entries.map(entry => [entry.goodsId, entry]));
  }

  private handOver<K extends keyof ActivityPayloads>(
    kind: K,
    base: Maybe<serverproto.ActivityBase>,
    payload: Maybe<ActivityPayloads[K]>,
  ): void {
    const known = this.setActivity(base);
    receivers[kind]?.((known && payload) || undefined);
    if (kind !== Kind.CARD_CALL) raiseUpdate(kind);
  }

  // Notices

  private onStartup(notice: serverproto.SCStartupInfoNtf): void {
    const { roleOperaActivity: records, roleBpSignIn: sign } = notice;
    this.onOperation({ totalRechargeQuota: records?.totalQuota, totalRechargeDay: records?.totalDay });
    this.onPassBags(notice);
    this.onPassTasks(notice);
    this.onPassSignIn({ sign });
    for (const orderType of [PassOrder.month, PassOrder.week]) this.onPassOrder({ ...notice, orderType });
    const { serverOpening, serverOpeningRush, luckDice, cardActivity } = records ?? {};
    this.onOperation({ serverOpening, serverOpeningRush, luckDice, cardActivity });
  }

  /** A record that is absent here stays as it is; one of the battle pass is dropped. */
  private onOperation(notice: Partial<serverproto.SCOperationActivityNtf>): void {
    const { totalRechargeQuota, totalRechargeDay, serverOpening, serverOpeningRush, luckDice, cardActivity } = notice;
    if (totalRechargeQuota) this.handOver(Kind.RECHARGE_ACCUMULATE, totalRechargeQuota.base, totalRechargeQuota);
    if (totalRechargeDay) this.handOver(Kind.RECHARGE_ACCUMULATE_DAY, totalRechargeDay.base, totalRechargeDay);
    if (serverOpening?.base) this.handOver(Kind.CELEBRATION, serverOpening.base, serverOpening);
    if (serverOpeningRush?.base) this.handOver(Kind.OPENING, serverOpeningRush.base, serverOpeningRush);
    if (luckDice) this.handOver(Kind.LUCK, luckDice.base, luckDice);
    if (cardActivity) this.handOver(Kind.CARD_CALL, cardActivity.base, cardActivity);
  }

  private onPassBags({ roleBpbag }: Partial<serverproto.SCBattlePassBagInfoChangeNtf>): void {
    this.handOver(Kind.GIFT, roleBpbag?.activityBase, roleBpbag?.bagData);
  }

  private onPassTasks({ roleBptask }: Partial<serverproto.SCBattlePassTaskInfoChangeNtf>): void {
    this.handOver(Kind.TASK, roleBptask?.activityBase, roleBptask?.taskData);
  }

  private onPassSignIn({ sign }: Partial<serverproto.SCBattlePassSignChangeNtf>): void {
    this.handOver(Kind.SIGNIN, sign?.activityBase, sign?.signInData);
  }

  private onPassOrder(notice: Partial<serverproto.SCBpOrderInfoChangeNtf>): void {
    const { orderType, roleBpMonthOrder: month, roleBpWeekOrder: week } = notice;
    if (orderType === PassOrder.month) this.handOver(Kind.PASS_MONTH, month?.activityBase, month?.monthData);
    if (orderType === PassOrder.week) this.handOver(Kind.PASS_WEEK, week?.activityBase, week?.weekData);
  }

  private onRoleStartup({ activity }: serverproto.SCActivitiesStartupNtf): void {
    this.setRoleActivityData(activity?.activityDataList ?? []);
    this.setRoleActivityBuyData(activity?.buyList ?? []);
  }

  private onRoleChange({ activityDataList }: serverproto.SCActivitiesChangeNtf): void {
    this.setRoleActivityData(activityDataList);
    raiseUpdate();
  }

  private onRolePurchases({ buyList }: serverproto.SCActivitiesBuyInfoChangeNtf): void {
    this.setRoleActivityBuyData(buyList);
    raiseUpdate();
  }
}

export const G_ActivityData = makeData('ActivityData', ActivityData);
