import { ESeasonType, SEASON_MSG } from '../../core/Enums';
import { i18nLanguage } from '../../core/language';
import { Button, Label, type Node, register, stopTweens, tween } from '../../engine';
import { setUsable } from '../../ui/kit';
import { RewardIcons } from '../../ui/widgets/RewardRow';
import { PopWindow } from '../../ui/window/PopWindow';
import { SeasonIns } from '../core/SeasonIns';
import { shakeChest } from './ScheduleRewards';
import { SeasonScheduleCFGUtils } from './SeasonScheduleCFGUtils';

const titles: Partial<Record<ESeasonType, string>> = {
  [ESeasonType.GOBLIN]: 'txt_season_cost_tips_1',
  [ESeasonType.SEASON6]: 'txt_season_cost_tips_2',
  [ESeasonType.SEASON7]: 'txt_season_cost_tips_2',
};

/** What the chest of a schedule's tab holds. Its claim button closes it with true and runs the opener's action. */
export class UI_SeasonScheduleSpecialReward extends PopWindow {
  static {
    register(UI_SeasonScheduleSpecialReward, 'UI_SeasonScheduleSpecialReward');
  }

  override InitUI(): void {
    super.InitUI();
    this.on(SEASON_MSG.SEASON_CHANGE, () => this.Close());
  }

  override init(rowId: number, claimable = false, claim?: () => unknown): void {
    const row = SeasonScheduleCFGUtils.getCFGById(rowId);
    const type = SeasonIns.getActivityTypeById(row?.SeasonId);
    this.part('txt_title', Label).text = i18nLanguage((type && titles[type]) || 'txt_season_petschedule_tips_10');
    void this.part('root_list', RewardIcons).show(SeasonScheduleCFGUtils.getCFGSpecialRewardList(rowId), {
      showName: true,
    });
    const chest = this.part('chest');
    const button = this.part('btn_rewards', Button);
    this.showOpen(false);
    shakeChest(chest, claimable);
    this.part('light').active = claimable;
    setUsable(button, claimable);
    this.bindTouchEnd('btn_rewards', async () => {
      if (!button.interactable) return;
      button.interactable = false;
      await this.burst(chest);
      if (this.isClose) return;
      this.Close(true);
      claim?.();
    });
  }

  /** The chest struggles, and springs open. */
  private async burst(chest: Node): Promise<void> {
    stopTweens(chest);
    await tween(chest)
      .repeat(5, shake => shake.to(0.035, { angle: 6, scale: 1.05 }).to(0.035, { angle: -6 }))
      .set({ angle: 0 })
      .call(() => this.showOpen(true))
      .to(0.08, { scale: 1.25 }, 'quadOut')
      .to(0.22, { scale: 1 }, 'backOut')
      .delay(0.15).done;
  }

  private showOpen(open: boolean): void {
    this.part('shut').opacity = open ? 0 : 255;
    this.part('open').opacity = open ? 255 : 0;
  }
}
