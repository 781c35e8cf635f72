import { ESeasonType, SEASON_MSG } from '../../core/Enums';
import { i18nLanguage } from '../../core/language';
import { Button, Label, register } from '../../engine';
import { setUsable } from '../../ui/kit';
import { RewardIcons } from '../../ui/widgets/RewardRow';
import { PopWindow } from '../../ui/window/PopWindow';
import { SeasonIns } from '../core/SeasonIns';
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
    setUsable(this.part('btn_rewards', Button), claimable);
    this.bindTouchEnd('btn_rewards', () => {
      if (!claimable) return;
      this.Close(true);
      claim?.();
    });
  }
}
