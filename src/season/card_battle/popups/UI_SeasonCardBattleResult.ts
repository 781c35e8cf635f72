import { SEASON_MSG } from '../../../core/Enums';
import { register } from '../../../engine';
import type { serverproto } from '../../../net/schema';
import { RewardIcons } from '../../../ui/widgets/RewardRow';
import { PopWindow } from '../../../ui/window/PopWindow';

/** What a fight has brought, and the reward of a boss that fell in it. */
export class UI_SeasonCardBattleResult extends PopWindow {
  static {
    register(UI_SeasonCardBattleResult, 'UI_SeasonCardBattleResult');
  }

  override InitUI(): void {
    super.InitUI();
    // Also within its first second.
    this.on(SEASON_MSG.SEASON_CHANGE, () => this.close());
  }

  override init({ fightReward, defeatReward }: serverproto.SCCardVersusFightAck): void {
    this.__closeCD__ = 1;
    void this.part('root_rewards_1', RewardIcons).show(fightReward);
    this.part('root_defeat_reward_title').active = this.part('root_rewards_2').active = defeatReward.length > 0;
    void this.part('root_rewards_2', RewardIcons).show(defeatReward);
  }
}
