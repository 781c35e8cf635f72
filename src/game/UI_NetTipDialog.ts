import { COMMON_MSG } from '../core/Enums';
import { i18nLanguage } from '../core/language';
import { neighbour } from '../core/neighbour';
import { Label, register } from '../engine';
import { errorText } from '../ui/feedback/failure';
import { openWindow } from '../ui/neighbours';
import { MiddleWindow } from '../ui/window/MiddleWindow';
import { attempt } from './attempt';

/** The text for codes that have none of their own. */
const defaultText = 'ErrorCode_Default';

/** Ends the game in progress: the connection is lost for good, or the server has refused the player. */
export class UI_NetTipDialog extends MiddleWindow {
  static {
    register(UI_NetTipDialog, 'UI_NetTipDialog');
  }

  static override Instance: UI_NetTipDialog | undefined;

  override _onLoad(): void {
    this.bindTouchEnd('btn_confirm', this.confirm);
  }

  /** `code` is one of the server's; 0 for a connection that could not be restored. */
  override init(code = 0): void {
    const text = errorText(`ErrorCode_${code}`) ?? i18nLanguage(defaultText, { 0: code });
    // Before the tables are there the layout's own words stay.
    if (text !== defaultText) this.part('lb_tip', Label).text = text;
    attempt(
      () => openWindow('UI_guide')?.over(),
      () => openWindow('UI_Main')?.stopAutoMode(),
      () => neighbour('TerritoryData')?.stopAutoMode(),
    );
  }

  /** The player has read it. */
  confirm(): void {
    this.close();
    this.emit(COMMON_MSG.RE_LOGIN);
  }
}
