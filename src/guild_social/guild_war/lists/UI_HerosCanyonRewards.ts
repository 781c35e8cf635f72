import { EGlobalId } from '../../../core/Enums';
import { TableHelper } from '../../../core/TableHelper';
import { register } from '../../../engine';
import { RewardIcons } from '../../../ui/widgets/RewardRow';
import { PopWindow } from '../../../ui/window/PopWindow';

const rows = [
  ['root_rewards_guild', 'root_win_rewards', EGlobalId.guildWarVictoryReward],
  ['root_rewards_guild', 'root_fail_rewards', EGlobalId.guildWarDefeatReward],
  ['root_rewards_user', 'root_win_rewards', EGlobalId.guildWarAttackWonReward],
  ['root_rewards_user', 'root_fail_rewards', EGlobalId.guildWarAttackLostReward],
] as const;

/** What a guild gets at the end, and a member for each challenge. */
export class UI_HerosCanyonRewards extends PopWindow {
  static {
    register(UI_HerosCanyonRewards, 'UI_HerosCanyonRewards');
  }

  override init(): void {
    for (const [block, row, global] of rows) {
      void this.part(block)
        .find(row)!
        .get(RewardIcons)!
        .show(String(TableHelper.getGlobalValue(global)));
    }
  }
}
