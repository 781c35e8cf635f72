import { type E_FundType, PAY_MSG, PayGoodsType } from '../../core/Enums';
import { i18nLanguage } from '../../core/language';
import { TableHelper } from '../../core/TableHelper';
import type { CellsOf } from '../../core/tables';
import { Label, RichText, register, Sprite } from '../../engine';
import { InfiniteList } from '../../ui/lists/InfiniteList';
import { PayData } from '../pay/PayData';
import { fundSteps } from '../pay/PayFunds';
import { order, ShopWindow } from '../ShopWindow';
import { STEP_HEIGHT, stepState } from './item_FundItem';

/** A growth fund: its steps with the free rewards on one side and the paid ones on the other. */
export class UI_Fund extends ShopWindow {
  static {
    register(UI_Fund, 'UI_Fund');
  }

  private steps: CellsOf<'FundCfg'>[] = [];

  /** Names the fund, and is the goods by which it is ordered. */
  private get first(): CellsOf<'FundCfg'> | undefined {
    return this.steps[0];
  }

  override _onLoad(): void {
    this.part('scrollView', InfiniteList).Init({
      GetCellNumber: () => this.steps.length,
      GetCellData: index => this.steps[index],
      GetCellSize: () => STEP_HEIGHT,
    });
    this.on(PAY_MSG.ON_FUND_INFO_CHANGE, () => this.first && this.showFund(this.first.Type));
  }

  override init(type: E_FundType): void {
    const fund = this.showFund(type);
    if (!fund) return;
    // The step before the first one that waits comes to the top; else the last one that was claimed.
    const waiting = this.steps.find(step => stepState(step, fund).waits);
    const top = waiting ? waiting.Level - 1 : fund.rewardBase;
    const list = this.part('scrollView', InfiniteList);
    this.scheduleOnce(() => list.getScrollView()?.scrollTo({ y: Math.max(0, top - 1) * STEP_HEIGHT }, 0.1));
  }

  /** The list stays where the player reads. */
  private showFund(type: E_FundType) {
    const fund = PayData.Instance.getFundByType(type);
    const steps = fund ? fundSteps(fund) : [];
    const [first] = steps;
    // Only the record tells that the fund was paid for: an order may be abandoned.
    this.part('btn_recharge').active = first !== undefined && !fund?.active;
    this.part('root_bought').active = fund?.active === true;
    this.steps = steps;
    this.part('scrollView', InfiniteList).Reload(true);
    if (!fund || !first) return undefined;

    const pictures = { img_title: first.Title, img_title_bg: first.TitleBG, img_banner: first.Bannerbg };
    for (const [name, picture] of Object.entries(pictures)) {
      this.part(name, Sprite).path = `UIMainWin/UI_Pay_Res_Atlas/${picture}`;
    }
    this.part('lb_title', Label).text = TableHelper.getConfig('RechargeCfg', type, 'Type')?.Name ?? '';
    this.part('rich_tips', RichText).text = i18nLanguage(first.Des);
    this.part('lb_price', Label).text = `¥${first.RMB}`;
    return fund;
  }

  pay(): void {
    if (this.first) void order(this, this.first.Id, PayGoodsType.EPayType_Fund);
  }
}
