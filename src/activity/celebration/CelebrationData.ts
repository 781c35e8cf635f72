import { strToObj } from '../../core/cellText';
import { makeData } from '../../core/DataMgr';
import { EAcitivityType, EItemId } from '../../core/Enums';
import type { CellsOf } from '../../core/tables';
import type { serverproto } from '../../net/schema';
import { GameMgr } from '../../ui/GameMgr';
import { rowsOfActivity } from '../registry/ActivityCFGUtils';
import { G_ActivityData } from '../registry/ActivityData';
import { supplyActivity, supplyGiftPurchases } from '../registry/receivers';
import { OpeningActivity } from '../shared/openingActivity';

export type ExchangeRow = CellsOf<'ActivityExchangeCfg'>;

/** `Type` of an exchange row. */
enum Exchange {
  milestone = 1,
  goods = 2,
}

/** The price of goods, or the total that reaches a milestone. */
export function needOf({ NeedItem }: ExchangeRow): { Id: number; num: number } {
  const { id, num } = strToObj(NeedItem);
  return { Id: id, num };
}

/** The celebration of a new zone: tasks bring points, which reach milestones and buy goods. */
export class CelebrationData extends OpeningActivity {
  readonly type = EAcitivityType.CELEBRATION;
  serverOpening: serverproto.RoleServerOpening | undefined;

  override clear(): void {
    this.serverOpening = undefined;
  }

  setData(record: serverproto.RoleServerOpening | undefined): void {
    this.serverOpening = record;
  }

  /** Points gained during the activity, whether spent or not. */
  get totalPoints(): number {
    return this.serverOpening?.exchange?.exchangeTotalCnt[EItemId.galacoin] ?? 0;
  }

  get milestones(): ExchangeRow[] {
    return rowsOfActivity('ActivityExchangeCfg', this.activityId).filter(({ Type }) => Type === Exchange.milestone);
  }

  get goods(): ExchangeRow[] {
    return rowsOfActivity('ActivityExchangeCfg', this.activityId).filter(({ Type }) => Type === Exchange.goods);
  }

  getExchagedNum(exchangeId: number): number {
    return this.serverOpening?.exchange?.exchange[exchangeId] ?? 0;
  }

  getLeftNum({ Id, Num }: ExchangeRow): number {
    return Math.max(0, Num - this.getExchagedNum(Id));
  }

  canClaim(milestone: ExchangeRow): boolean {
    return this.totalPoints >= needOf(milestone).num && !this.getExchagedNum(milestone.Id);
  }

  isHaveCelebrationReward(): boolean {
    return this.milestones.some(milestone => this.canClaim(milestone));
  }

  isCelebrationRedPoint(): boolean {
    return this.isHaveFreeGift() || this.havaReceiveTask() || this.isHaveCelebrationReward();
  }

  /** Takes a milestone or buys goods, and shows what came. Rejects with a `Refusal`. */
  async exchange(exchangeId: number, count = 1): Promise<void> {
    const { reward } = await G_ActivityData.reqActivityExchange(exchangeId, count);
    GameMgr.Instance.showReward(reward);
  }
}

export const G_CelebrationData = makeData('CelebrationData', CelebrationData);

supplyActivity({ [EAcitivityType.CELEBRATION]: record => G_CelebrationData.setData(record) });
supplyGiftPurchases({ [EAcitivityType.CELEBRATION]: () => G_CelebrationData.serverOpening?.gift?.buy });
