import { ERewardStatus, SEVEN_DAY_MSG } from '../../core/Enums';
import { i18nLanguage } from '../../core/language';
import { TableHelper } from '../../core/TableHelper';
import { Label, RichText, register } from '../../engine';
import { PopWindow } from '../../ui/window/PopWindow';
import { G_SevenDaySignInData as signIn } from './SevenDaySignInData';
import { rewardOfDay, SevenDaySignInItem } from './SevenDaySignInItem';

/** The rewards of a new player's first seven days. */
export class UI_SevenDaySignIn extends PopWindow {
  static {
    register(UI_SevenDaySignIn, 'UI_SevenDaySignIn');
  }

  override InitUI(): void {
    super.InitUI();
    this.__logOpenTime__ = true;
    this.on(SEVEN_DAY_MSG.EVENT, this.refresh);
  }

  override init(): void {
    const name = TableHelper.getConfig('ItemCfg', rewardOfDay(signIn.__signInDays__)?.id)?.Name ?? '';
    this.part('txt_tips', RichText).text = i18nLanguage('txt_sevenday_01', { name });
    this.refresh();
  }

  private refresh(): void {
    const days = Array.from({ length: signIn.__signInDays__ }, (_, index) => index + 1);
    // Days can be claimed in any order.
    const day = days.find(one => signIn.getDayStatus(one) === ERewardStatus.CAN_RECIEVE);
    this.part('txt_login_days', Label).text = day
      ? i18nLanguage('txt_sevenday_03', { day })
      : i18nLanguage('txt_sevenday_04', { day: signIn.getAllSignInDays() });
    for (const one of days) this.part(`sevenDaySignInItem_${one}`, SevenDaySignInItem).showDay(one);
  }
}
