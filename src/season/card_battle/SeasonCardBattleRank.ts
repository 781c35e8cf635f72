import { EUnlockId } from '../../core/Enums';
import { register } from '../../engine';
import { SeasonRank } from '../rank/SeasonRank';

/** The rank page of both card battles, whose hint leads to the card call. */
export class SeasonCardBattleRank extends SeasonRank {
  static {
    register(SeasonCardBattleRank, 'SeasonCardBattleRank');
  }

  protected override tipsLink = { page: 'UI_CardCall', unlock: EUnlockId.cardBattles } as const;
}
