import { makeData } from '../../../core/DataMgr';
import { EGlobalId, ESeasonType } from '../../../core/Enums';
import { GlobalCFGUtils } from '../../../data/access/GlobalCFGUtils';
import { CardsData } from '../../../mount_card/card/CardsData';
import type { serverproto } from '../../../net/schema';
import { supplyRedPoints, type Waiting } from '../../../ui/redpoint/checks';
import { supplySeasonGame } from '../../core/seasonGames';
import { CardBattleSeason } from '../CardBattleSeason';

/** The card battle against one endless boss, whose score unlocks schedule rewards. */
export class Season5Data extends CardBattleSeason<serverproto.RoleSeasonMedusaData> {
  protected readonly types = [ESeasonType.SEASON5];
  protected readonly skipAnimationKey = 'STORAGE_SEASON5_CARD_BATTLE_SKIP_ANIMATION';

  get __battleCost__(): { Id: number; num: number } {
    return GlobalCFGUtils.get(EGlobalId.endlessBossPrice)!;
  }

  get __battleCostRecoverLimit__(): number {
    return GlobalCFGUtils.get(EGlobalId.maxEndlessBossTokens)!.num;
  }

  override rdpCheckEntrance(): Waiting {
    return this.rdpCheckScheduleSpecialReward() || this.rdpCheckScheduleReward() || (this.rdbCheckLineup() && 'hint');
  }
}

export const G_Season5Data = makeData('Season5Data', Season5Data);

supplySeasonGame('medusa', G_Season5Data);

supplyRedPoints({
  SEASON_5_SPECIAL_REWARD: () => G_Season5Data.rdpCheckScheduleSpecialReward(),
  SEASON_5_REWARD_TAB: () => G_Season5Data.rdpCheckScheduleSpecialReward() || G_Season5Data.rdpCheckScheduleReward(),
  SEASON_5_BATTLE_TAB: () => G_Season5Data.rdbCheckLineup(),
  SEASON_5_CARD_BATTLE_LINEUP_0: () => G_Season5Data.rdbCheckLineupPos(0),
  SEASON_5_CARD_BATTLE_LINEUP_1: () => G_Season5Data.rdbCheckLineupPos(1),
  SEASON_5_CARD_BATTLE_LINEUP_2: () => G_Season5Data.rdbCheckLineupPos(2),
  SEASON_5_CARD_CALL: () => CardsData.Instance.canCall(),
});
