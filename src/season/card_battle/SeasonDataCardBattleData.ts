import { makeData } from '../../core/DataMgr';
import { EGlobalId, ESeasonType } from '../../core/Enums';
import { GlobalCFGUtils } from '../../data/access/GlobalCFGUtils';
import type { serverproto } from '../../net/schema';
import { supplyRedPoints, type Waiting } from '../../ui/redpoint/checks';
import { supplySeasonGame } from '../core/seasonGames';
import { CardBattleSeason } from './CardBattleSeason';

/** The card battle against a chain of bosses, with tasks. */
export class SeasonDataCardBattleData extends CardBattleSeason<serverproto.RoleSeasonCardVersusData> {
  protected readonly types = [ESeasonType.CARD_BATTLE];
  protected readonly skipAnimationKey = 'STORAGE_SEASON_CARD_BATTLE_SKIP_ANIMATION';

  get __battleCost__(): { Id: number; num: number } {
    return GlobalCFGUtils.get(EGlobalId.cardBattlePrice)!;
  }

  get __battleCostRecoverLimit__(): number {
    return GlobalCFGUtils.get(EGlobalId.maxCardBattleTokens)!.num;
  }

  getTaskData(): readonly serverproto.StageTaskData[] | undefined {
    return this.m_data?.task;
  }

  rdpCheckEntrance(): Waiting {
    return this.rdbCheckLineup() && 'hint';
  }
}

export const G_SeasonDataCardBattleData = makeData('SeasonDataCardBattleData', SeasonDataCardBattleData);

supplySeasonGame('cardVersus', G_SeasonDataCardBattleData);

supplyRedPoints({
  SEASON_CARD_BATTLE_TAB: () => G_SeasonDataCardBattleData.rdbCheckLineup(),
  SEASON_CARD_BATTLE_LINEUP_0: () => G_SeasonDataCardBattleData.rdbCheckLineupPos(0),
  SEASON_CARD_BATTLE_LINEUP_1: () => G_SeasonDataCardBattleData.rdbCheckLineupPos(1),
  SEASON_CARD_BATTLE_LINEUP_2: () => G_SeasonDataCardBattleData.rdbCheckLineupPos(2),
});
