import { formatRemainingTime } from '../../core/common/durations';
import { EConfirmType } from '../../core/Enums';
import { i18nLanguage } from '../../core/language';
import { Label, register, Sprite } from '../../engine';
import { serverproto } from '../../net/schema';
import { showTips } from '../../ui/feedback/tips';
import { GameMgr } from '../../ui/GameMgr';
import { showReady } from '../../ui/kit';
import { openUI } from '../../ui/page/opening';
import { PriceTag } from '../../ui/widgets/PriceButton';
import { UIbase } from '../../ui/window/UIbase';
import { G_AdventureAFKData } from './AdventureAFKData';

/** Seconds of idle time at which the heap of treasure grows. */
const heapGrowsAt = [3600, 14_400, 28_800];
const question = 'UI/mainPage/window/adventureAFK/adventureAFK_faskIdle_confirm_content';

/** The treasure of the idle time, and the fast idle that buys an hour of it. */
export class AdventureAFKIdleTime extends UIbase {
  static {
    register(AdventureAFKIdleTime, 'AdventureAFKIdleTime');
  }

  private shownTime = -1;

  override InitUI(): void {
    this.bindTouchEnd('btn_idleReward', () =>
      this.ask(() => G_AdventureAFKData.requestGetReward(serverproto.HangingRewardTyp.HangingRewardTypFind)),
    );
    this.bindTouchEnd('btn_fastIdle', this.offerFastIdle);
  }

  override async Show(): Promise<void> {
    const num = G_AdventureAFKData.getFastIdleLeftNum();
    const left = this.part('txt_fastIdle_num', Label);
    left.text = i18nLanguage(num > 0 ? 'adventureAFK_tips_05' : 'adventureAFK_tips_06', { num });
    left.color = num > 0 ? '#02C173' : '#ff0000';
    this.part('btn_fastIdle', PriceTag).show(G_AdventureAFKData.getFastIdleCost());
    showReady(this.part('btn_fastIdle'), num > 0, 0);
    this.update();
  }

  override update(): void {
    const { time, limit } = G_AdventureAFKData.getIdleTotalTime();
    if (time === this.shownTime) return;
    this.shownTime = time;
    this.part('txt_idleTime', Label).text = formatRemainingTime(time);
    this.part('root_is_max').active = time > 0 && time >= limit;
    const stage = 1 + heapGrowsAt.filter(seconds => time >= seconds).length;
    this.part('root_idle_rewards', Sprite).path = `UIMainWin/AdventureAFK/idle_rewards_${stage}`;
  }

  private async offerFastIdle(): Promise<void> {
    if (G_AdventureAFKData.getFastIdleLeftNum() <= 0) {
      void showTips('adventureAFK_tips_06');
      return;
    }
    const dialog = await openUI('UI_ConfirmDialog', EConfirmType.cancel_and_confirm);
    if (!dialog) return;
    dialog.CallBack = yes => {
      const { Id, num } = G_AdventureAFKData.getFastIdleCost();
      if (yes && GameMgr.Instance.checkItemEnough(Id, num, true)) {
        void this.ask(() => G_AdventureAFKData.requestSpeedUpIdleReward());
      }
    };
    dialog.showPrice(() => [G_AdventureAFKData.getFastIdleCost()]);
    await dialog.SetContent(question);
  }
}
