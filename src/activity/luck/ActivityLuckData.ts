import { TaskData } from '../../adventure/TaskData';
import { makeData } from '../../core/DataMgr';
import { EAcitivityType, EGlobalId, EItemId, LUCK_MSG } from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { SingleBase } from '../../core/SingleFactory';
import { TableHelper } from '../../core/TableHelper';
import { supplyCurrency } from '../../data/counts';
import { Refusal } from '../../net/Refusal';
import { request } from '../../net/request';
import { serverproto } from '../../net/schema';
import { GameMgr } from '../../ui/GameMgr';
import { supplyRedPoints } from '../../ui/redpoint/checks';
import { ActivityGiftCFGUtils } from '../registry/ActivityGiftUtils';
import { supplyActivity, supplyGiftPurchases } from '../registry/receivers';
import { ActivityDiceRewardCFGUtils, type DiceCellRow } from './ActivityDiceCFGUtils';

export type Roll = Pick<serverproto.SCOperationActivityRollDiceAck, 'curPos' | 'oldPos' | 'step'>;

/** What a batch of throws brought, in the order of the throws. */
export interface Throws {
  rewardList: serverproto.KeyValueType[];
  posList: Roll[];
  throwNum: number;
}

/** A batch that was refused part-way. The throws in `done` stand. */
export class InterruptedThrows extends Refusal {
  constructor(
    code: number,
    readonly done: Throws,
  ) {
    super(code);
  }
}

/** The luck dice: the server's record of board, tasks and gifts, and the requests of the board. */
export class ActivityLuckData extends SingleBase {
  /** The player has chosen to use a free move and not yet picked a cell. It outlives the window. */
  isFreeMoving = false;
  private luckData: serverproto.RoleLuckyDice | undefined;

  override clear(): void {
    super.clear();
    this.luckData = undefined;
    this.isFreeMoving = false;
  }

  /** Without a record the stored one stays. */
  setData(record: serverproto.RoleLuckyDice | undefined): void {
    if (!record) return;
    const formerId = this.activityId;
    this.luckData = record;
    if (!formerId || formerId === this.activityId) return;
    this.isFreeMoving = false;
    EventMgr.Instance.GameEvent.Dispatch(LUCK_MSG.LUCK_DICE_CHANGE);
  }

  get luckDiceData(): serverproto.RoleLuckyDice | undefined {
    return this.luckData;
  }

  get activityId(): number {
    return this.luckData?.base?.id ?? 0;
  }

  // The board

  /** 0 is the start spot, then the `Position` of a cell. */
  get posIndex(): number {
    return this.luckData?.curPos ?? 0;
  }

  get diceNum(): number {
    return this.luckData?.rollCount ?? 0;
  }

  get diceThrowNum(): number {
    return this.luckData?.totalCount ?? 0;
  }

  get score(): number {
    return this.luckData?.curScore ?? 0;
  }

  get freeMoveScore(): number {
    return Number(TableHelper.getGlobalValue(EGlobalId.freeDiceMovePoints)) || 0;
  }

  isHaveFreeMove(): boolean {
    return this.score >= this.freeMoveScore;
  }

  /** How often a cell has paid. */
  getItemRecord(cellId: number): number {
    return this.luckData?.diceReward[cellId] ?? 0;
  }

  /** How often a cell will still pay. */
  getCellLeft({ Id, Limit }: DiceCellRow): number {
    return Limit > 0 ? Math.max(0, Limit - this.getItemRecord(Id)) : Number.POSITIVE_INFINITY;
  }

  getDiceProgress(activityId: number): { diceNum: number; diceMax: number } {
    const last = ActivityDiceRewardCFGUtils.getActivityRewardArray(activityId).at(-1);
    return { diceNum: this.diceThrowNum, diceMax: last?.Num ?? 0 };
  }

  // Tasks and gifts

  get taskType(): serverproto.TaskType {
    return this.luckData?.task?.style ?? serverproto.TaskType.TYPE_NONE;
  }

  getTaskIds(): number[] | undefined {
    return this.luckData?.task?.task;
  }

  /** Server seconds. */
  getTaskRefreshTime(): number | undefined {
    return this.luckData?.task?.dayReset;
  }

  getGiftIdPurchaseCount(giftId: number): number | undefined {
    return ActivityGiftCFGUtils.getGiftIdBuyCount(this.activityId, giftId);
  }

  getGiftLeft(giftId: number): number {
    return Math.max(0, ActivityGiftCFGUtils.getCFGBuyLimit(giftId).num - (this.getGiftIdPurchaseCount(giftId) ?? 0));
  }

  getGiftIdIsSoldOut(giftId: number): boolean {
    return this.getGiftLeft(giftId) === 0;
  }

  // Red points

  rdpCheckLuck(): boolean {
    return this.isHaveFreeMove() || this.diceNum > 0;
  }

  rdpCheckTask(): boolean {
    return this.getTaskIds()?.some(id => TaskData.Instance.getTaskStateRewardEnable(id, this.taskType)) ?? false;
  }

  /** Free gifts come first in the shop. */
  rdpCheckGift(): boolean {
    for (const { Id, RMB } of ActivityGiftCFGUtils.getCFGByActivityId(this.activityId)) {
      if (RMB || ActivityGiftCFGUtils.getCFGBuyCost(Id)?.num) return false;
      if (!this.getGiftIdIsSoldOut(Id)) return true;
    }
    return false;
  }

  // Requests: each rejects with a `Refusal`, and what it changes arrives in a notice.

  throwDice(): Promise<serverproto.SCOperationActivityRollDiceAck> {
    return request('OPERATION_ACTIVITY_ROLL_DICE', { activityId: this.activityId });
  }

  /** Throws dice one after another. The first refusal ends the batch with an `InterruptedThrows`. */
  async sendThrowDiceReq(count: number): Promise<Throws> {
    const done: Throws = { rewardList: [], posList: [], throwNum: count };
    try {
      while (done.posList.length < count) {
        const { curPos, oldPos, step, reward } = await this.throwDice();
        done.posList.push({ curPos, oldPos, step });
        done.rewardList.push(...reward);
      }
    } catch (error) {
      throw error instanceof Refusal ? new InterruptedThrows(error.code, done) : error;
    }
    EventMgr.Instance.GameEvent.Dispatch(LUCK_MSG.LUCK_DICE_THROW);
    return done;
  }

  /** The free move to the cell at a position; shows its reward. */
  async sendReceiveRewardReq(pos: number): Promise<serverproto.SCOperationActivityFreeDiceAck> {
    const reply = await request('OPERATION_ACTIVITY_FREE_DICE', { pos });
    if (reply.reward.length) GameMgr.Instance.showReward(reply.reward);
    return reply;
  }
}

export const G_ActivityLuckData = makeData('ActivityLuckData', ActivityLuckData);

supplyActivity({ [EAcitivityType.LUCK]: record => G_ActivityLuckData.setData(record) });
supplyGiftPurchases({ [EAcitivityType.LUCK]: () => G_ActivityLuckData.luckDiceData?.giftShop?.buy });
supplyRedPoints({
  LUCK_ACTIVITY_TAB: () => G_ActivityLuckData.rdpCheckLuck(),
  LUCK_TASK_TAB: () => G_ActivityLuckData.rdpCheckTask(),
  LUCK_GIFT_TAB: () => G_ActivityLuckData.rdpCheckGift(),
  ACTIVITY_1012: () =>
    G_ActivityLuckData.rdpCheckTask() || G_ActivityLuckData.rdpCheckLuck() || G_ActivityLuckData.rdpCheckGift(),
});
// The role has a counter of the same name, which is another one.
supplyCurrency({ [EItemId.luckDice]: () => G_ActivityLuckData.diceNum });
