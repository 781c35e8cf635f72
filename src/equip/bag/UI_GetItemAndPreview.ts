import { strToServerKv } from '../../core/cellText';
import { nodeChildrenBackToPool } from '../../core/pool/ObjectPool';
import { TableHelper } from '../../core/TableHelper';
import { Label, register, ScrollView } from '../../engine';
import { serverproto } from '../../net/schema';
import { PayData } from '../../shop/pay/PayData';
import { order } from '../../shop/ShopWindow';
import { showTips } from '../../ui/feedback/tips';
import { GameMgr, mergeRewards, type Reward } from '../../ui/GameMgr';
import { bindItems } from '../../ui/items/bindItems';
import { Effect_Enum, playSound } from '../../ui/sound/SoundMgr';
import { MiddleWindow } from '../../ui/window/MiddleWindow';

/** The answer to a claimed reward of a growth fund. */
export interface FundReward {
  rewardList: Reward[];
  fundType: number;
}

/** Shows the free reward of a fund that was not bought, and what the fund would have given by now. */
export class UI_GetItemAndPreview extends MiddleWindow {
  static {
    register(UI_GetItemAndPreview, 'UI_GetItemAndPreview');
  }

  /** The goods that the fund is bought by; 0 while there is nothing to buy. */
  private goodsId = 0;

  override init({ rewardList, fundType }: FundReward): void {
    playSound(Effect_Enum.getitem);
    void bindItems(this.part('prizeList'), rewardList);
    const fund = PayData.Instance.getFundByType(fundType);
    const rows = TableHelper.getAllRows('FundCfg').filter(
      ({ config }) =>
        config.Type === fund?.fundType && config.Round === fund.fundRound && config.Level <= fund.fundLevel,
    );
    this.goodsId = rows[0]?.config.Id ?? 0;
    this.part('lb_price', Label).text = `${GameMgr.Instance.getCurrencyUnit()}${rows[0]?.config.RMB ?? ''}`;
    this.part('preview').active = rows.length > 0;
    const missed = rows.flatMap(({ config }) => strToServerKv(config.Reward));
    void bindItems(this.part('previewList'), mergeRewards(missed));
    this.part('previewView', ScrollView).scrollToTop();
  }

  /** Buys the fund. What it gives comes from the server later. */
  async pay(): Promise<void> {
    if (!this.goodsId) return;
    const refused = (code: number) => {
      if (code === serverproto.ErrorCode.ERROR_PAY_PRODUCTION_MODE) this.close();
      else void showTips('购买失败！');
    };
    if (await order(this, this.goodsId, serverproto.PayGoodsType.EPayType_Fund, { refused })) this.close();
  }

  override _beforeClose(): void {
    nodeChildrenBackToPool(this.part('prizeList'));
    nodeChildrenBackToPool(this.part('previewList'));
  }
}
