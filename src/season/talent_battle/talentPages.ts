import { ESeasonType, EUnlockId } from '../../core/Enums';
import { register } from '../../engine';
import { SeasonRank } from '../rank/SeasonRank';
import { ScheduleRewards } from '../schedule/ScheduleRewards';
import { openIfUnlocked } from '../window/pageParts';
import { UI_Season } from '../window/UI_Season';
import { G_Season6Data } from './Season6Data';

/** The window of the training seasons. Type 6 has no schedule rewards, and so no first tab. */
export class UI_Season_Talent extends UI_Season {
  static {
    register(UI_Season_Talent, 'UI_Season_Talent');
  }

  override init(seasonId: number): void {
    super.init(seasonId);
    this.tabs.toggles[0]!.node.active = this.firstTab === 0;
  }

  protected override get firstTab(): number {
    return this.m_seasonType === ESeasonType.SEASON6 ? 1 : 0;
  }
}

/** Their schedule rewards. */
export class season_6_reward extends ScheduleRewards {
  static {
    register(season_6_reward, 'season_6_reward');
  }

  protected readonly data = G_Season6Data;

  override InitUI(): void {
    super.InitUI();
    this.bindTouchEnd('btn_card_call', () => openIfUnlocked('UI_Talent_Get', EUnlockId.talents));
  }
}

/** Their rank page, whose hint leads to the talent summon. */
export class SeasonTalentBattleRank extends SeasonRank {
  static {
    register(SeasonTalentBattleRank, 'SeasonTalentBattleRank');
  }

  protected override tipsLink = { page: 'UI_Talent_Get', unlock: EUnlockId.talents } as const;
}
