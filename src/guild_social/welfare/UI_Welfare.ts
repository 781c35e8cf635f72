import { G_WelfareData } from '../../activity/welfare/WelfareData';
import { App, E_APP_ABILITY } from '../../core/App';
import { DATA_CHANGE } from '../../core/Enums';
import { TimeMgr } from '../../core/TimeMgr';
import { register } from '../../engine';
import { openUI, openUITeam } from '../../ui/page/opening';
import { showRedPoint } from '../../ui/redpoint/showRedPoint';
import { PopWindow } from '../../ui/window/PopWindow';
import { entries, type WelfareEntry } from './entries';

/** The ways to the rewards of the chat platform. */
export class UI_Welfare extends PopWindow {
  static {
    register(UI_Welfare, 'UI_Welfare');
  }

  override _onLoad(): void {
    for (const [i, entry] of entries.entries()) this.bindTouchEnd(`btn_entry_${i + 1}`, () => this.visit(entry));
    this.on(DATA_CHANGE.WELFARE_CHANGE, () => this.init());
  }

  override init(): void {
    for (const [i, { kind }] of entries.entries()) {
      const button = this.part(`btn_entry_${i + 1}`);
      button.active = G_WelfareData.isOffered(kind);
      showRedPoint(button, G_WelfareData.isHaveRewardByType(kind));
    }
  }

  private visit({ page }: WelfareEntry): void {
    const now = TimeMgr.Instance.serverTimeSec;
    if (page === 'UI_GameHub') G_WelfareData.clickGameClubTime = now;
    if (page !== 'UI_ShareToGroup') void openUI(page);
    else if (App.instance.hasAbility(E_APP_ABILITY.SHARE)) {
      G_WelfareData.clickShareGiftTime = now;
      void openUITeam(page);
    }
  }
}
