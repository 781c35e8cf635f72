import { ADVENTURE_AFK_MSG, GUIDE_KEY, PAY_MSG } from '../../core/Enums';
import { Label, register } from '../../engine';
import { serverproto } from '../../net/schema';
import { showTips } from '../../ui/feedback/tips';
import { showReady } from '../../ui/kit';
import { PopWindow } from '../../ui/window/PopWindow';
import { UIbase } from '../../ui/window/UIbase';
import { AdventureData } from '../chapter/AdventureData';
import { GuideData } from '../guide/GuideData';
import { G_AdventureAFKData } from './AdventureAFKData';

const widgets = ['adventureAFK_boxNum', 'adventureAFK_idleTime', 'adventureAFK_reward'];

/** The idle rewards: the chests that wait, the treasure of the idle time, and the rates of the current level. */
export class UI_AdventureAFK extends PopWindow {
  static {
    register(UI_AdventureAFK, 'UI_AdventureAFK');
  }

  override _onLoad(): void {
    this.on(ADVENTURE_AFK_MSG.EVENT, this.refresh);
    this.on(PAY_MSG.ON_PAY_SHOP_CHANGE, this.refresh);
    this.bindTouchEnd('btn_rewards', this.claimAll);
    this.schedule(() => this.showReady(), 1);
  }

  override init(): void {
    this.refresh();
  }

  override onfadeFinished(): void {
    void GuideData.Instance.runDelay(GUIDE_KEY.mainAfk);
  }

  private refresh(): void {
    this.part('txt_title_adventure_chapter', Label).text = AdventureData.Instance.currentCfg.config.LevelName;
    for (const name of widgets) void this.part(name, UIbase).Show();
    this.showReady();
  }

  private get waits(): boolean {
    const data = G_AdventureAFKData;
    return data.getBoxNum().num > 0 || data.getIdleTotalTime().time >= 60 * data.rateMinutes;
  }

  private showReady(): void {
    showReady(this.part('btn_rewards'), this.waits, 0);
  }

  private claimAll(): void {
    if (!this.waits) {
      void showTips('adventureAFK_tips_12');
    } else {
      void this.ask(() => G_AdventureAFKData.requestGetReward(serverproto.HangingRewardTyp.HangingRewardTypAll));
    }
  }
}
