import { type EConfirmType, PAY_MSG } from '../../core/Enums';
import { i18nLanguage } from '../../core/language';
import { Label, register } from '../../engine';
import { UI_ConfirmDialog } from '../../ui/dialogs/UI_ConfirmDialog';
import { GameMgr } from '../../ui/GameMgr';
import { setTone } from '../../ui/kit';
import { PayData } from '../pay/PayData';
import { yuan } from '../ShopWindow';

/** Asks before the first single tier whether it should rather be the bundle: 0 is the tier, 1 the bundle. */
export class UI_FirstPayConfirmDialog extends UI_ConfirmDialog {
  static {
    register(UI_FirstPayConfirmDialog, 'UI_FirstPayConfirmDialog');
  }

  override _onLoad(): void {
    super._onLoad();
    this.on(PAY_MSG.ON_PAY_ACTIVITY_CHANGE, () => PayData.Instance.firstPayPurchased() && this.Close(false));
  }

  override Show(type?: EConfirmType, _text?: string, tier?: { RMB: number }): Promise<void> {
    const RMB = PayData.Instance.firstPayDiscountConfigRow()?.config.RMB;
    this.part('txt_price', Label).text = yuan(tier?.RMB);
    this.part('txt_discount_price', Label).text = yuan(RMB);
    const unit = GameMgr.Instance.getCurrencyUnit();
    const shown = super.Show(type, i18nLanguage('txt_firstpay_confirm', { unit, RMB: RMB ?? '' }));
    setTone(this.part('btn_confirm'), 'blue');
    return shown;
  }
}
