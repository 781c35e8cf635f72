import { EGlobalId, ERewardStatus } from '../../core/Enums';
import { i18nLanguage } from '../../core/language';
import { GlobalCFGUtils } from '../../data/access/GlobalCFGUtils';
import { Label, ProgressBar, register } from '../../engine';
import { PayData } from '../../shop/pay/PayData';
import { InfiniteCell } from '../../ui/lists/InfiniteCell';
import { PriceTag } from '../../ui/widgets/PriceButton';
import { RewardIcons } from '../../ui/widgets/RewardRow';
import { ActivityGiftRateCFGUtils } from '../registry/ActivityCFGUtils';
import { ActivityGiftCFGUtils } from '../registry/ActivityGiftUtils';
import { ActivityPage } from '../shared/ActivityPage';
import { RewardSlot } from '../shared/RewardSlot';
import { G_FearlessRoadGiftData as bags } from './FearlessRoadGiftData';

const { CAN_RECIEVE, NONE, RECIEVED } = ERewardStatus;

/** The gift bags, the free daily reward and the reward for the number of bags bought. */
export class FearlessRoadGift extends ActivityPage {
  static {
    register(FearlessRoadGift, 'FearlessRoadGift');
  }

  override InitUI(): void {
    const claimDaily = () => this.ask(() => bags.requestDailyGiftReward());
    const claimForPurchases = () =>
      this.ask(() => bags.requestGiftPurchasePbReward(bags.getGiftPurchaseProgress()?.id ?? 0));
    this.bindTouchEnd('btn_daily_refresh_reward', claimDaily);
    this.part('root_daily_refresh_reward', RewardSlot).CallBack = claimDaily;
    this.bindTouchEnd('btn_gift_purchase_pb_reward', claimForPurchases);
    this.part('root_gift_purchase_pb_reward', RewardSlot).CallBack = claimForPurchases;
  }

  protected refresh(): void {
    const open = bags.getDailyReward();
    this.part('root_daily_refresh_reward', RewardSlot).show(
      GlobalCFGUtils.get(EGlobalId.battlePassDailyReward),
      open ? CAN_RECIEVE : RECIEVED,
    );
    this.part('btn_daily_refresh_reward').active = open;
    this.part('root_daily_refresh_reward_complete').active = !open;
    this.showPurchases();
    this.showRows(ActivityGiftCFGUtils.getCFGByActivityId(this.m_activityId).map(({ Id }) => ({ id: Id })));
  }

  private showPurchases(): void {
    const { id = 0, count = 0 } = bags.getGiftPurchaseProgress() ?? {};
    const { rate = 0, RateReward: [item] = [] } = ActivityGiftRateCFGUtils.getCFGById(id) ?? {};
    this.part('root_gift_purchase').active = item !== undefined;
    if (!item) return;
    const counted = Math.min(count, rate);
    this.part('root_gift_purchase_pb_reward', RewardSlot).show(item, count >= rate ? CAN_RECIEVE : NONE);
    this.part('btn_gift_purchase_pb_reward').active = count >= rate;
    this.part('pb_gift_purchase', ProgressBar).progress = rate ? counted / rate : 1;
    this.part('txt_pb_gift_purchase', Label).text = `${counted}/${rate}`;
    const tips = this.part('txt_gift_purchase_pb_reward_tips', Label);
    tips.text = i18nLanguage('txt_gift_tips_02', { num: rate - counted });
    tips.node.active = count < rate;
  }
}

/** A bag for money. */
export class FearlessRoadGiftCell extends InfiniteCell {
  static {
    register(FearlessRoadGiftCell, 'FearlessRoadGiftCell');
  }

  private payGoodId = 0;

  override InitUI(): void {
    this.bindTouchEnd('btn_purchase', () => PayData.Instance.requestPurchaseGood(this.payGoodId));
  }

  override UpdateContent({ id }: { id: number }): void {
    const bag = ActivityGiftCFGUtils.getCFGById(id);
    if (!bag) return;
    this.payGoodId = bag.PayGoodId;
    this.part('txt_title', Label).text = bag.Name;
    this.part('txt_value', Label).text = `${i18nLanguage('txt_gift_tips_03')}\n${bag.Percent}%`;
    this.part('txt_buy_limit', Label).text = i18nLanguage('txt_limitbuy_01', { num: bags.getGiftIdLeftNum(id) });
    this.part('btn_purchase', PriceTag).show({ yuan: bag.RMB });
    this.part('root_soldout').active = bags.getGiftIdIsSoldOut(id);
    this.part('root_purchase').active = !bags.getGiftIdIsSoldOut(id);
    void this.part('root_rewards', RewardIcons).show(bag.BuyReward);
  }
}
