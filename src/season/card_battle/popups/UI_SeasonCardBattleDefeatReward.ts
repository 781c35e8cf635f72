import { Label, register } from '../../../engine';
import { InfiniteCell } from '../../../ui/lists/InfiniteCell';
import { InfiniteList } from '../../../ui/lists/InfiniteList';
import { RewardIcons } from '../../../ui/widgets/RewardRow';
import { PopWindow } from '../../../ui/window/PopWindow';
import { SeasonIns } from '../../core/SeasonIns';
import { SeasonCardCFGUtils } from '../SeasonCardCFGUtils';
import { SeasonCardBattleHead } from '../widgets/SeasonCardBattleHead';
import { SeasonCardWeaknessItem } from '../widgets/weakness';

/** The boss of a round of the running season. */
export class SeasonCardBattleDefeatRewardCell extends InfiniteCell {
  static {
    register(SeasonCardBattleDefeatRewardCell, 'SeasonCardBattleDefeatRewardCell');
  }

  override UpdateContent(round: number): void {
    const { Name = '', BossHp = 0, DefeatReward = '', WeaknessId = 0 } = SeasonCardCFGUtils.getCFGById(round) ?? {};
    void this.part('season_cardbattle_head', SeasonCardBattleHead).Show({ id: round, isBoss: true });
    this.part('txt_name', Label).text = Name;
    this.part('txt_hp', Label).text = String(BossHp);
    void this.part('root_rewards', RewardIcons).show(DefeatReward);
    void this.part('season_card_weakness_item', SeasonCardWeaknessItem).Show(WeaknessId);
    this.part('root_has_pass').active = SeasonIns.curSeasonIns?.isRoundPass(round) ?? false;
  }
}

/** The season's bosses that pay a reward when they fall. */
export class UI_SeasonCardBattleDefeatReward extends PopWindow {
  static {
    register(UI_SeasonCardBattleDefeatReward, 'UI_SeasonCardBattleDefeatReward');
  }

  override init(seasonId: number): void {
    const rounds = SeasonCardCFGUtils.getCFGDefeatRewards(seasonId).map(({ Round }) => Round);
    this.part('root_list', InfiniteList).setRows(rounds);
  }
}
