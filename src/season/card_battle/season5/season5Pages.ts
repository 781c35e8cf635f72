import { register } from '../../../engine';
import { openUI } from '../../../ui/page/opening';
import { ScheduleRewards } from '../../schedule/ScheduleRewards';
import { UI_Season } from '../../window/UI_Season';
import type { CardBattleSeason } from '../CardBattleSeason';
import { SeasonCardBattle } from '../page/SeasonCardBattle';
import { G_Season5Data } from './Season5Data';

/** The window of the temple seasons. */
export class UI_SeasonNaga extends UI_Season {
  static {
    register(UI_SeasonNaga, 'UI_SeasonNaga');
  }
}

/** Their battle page. */
export class Season5CardBattle extends SeasonCardBattle {
  static {
    register(Season5CardBattle, 'Season5CardBattle');
  }

  protected override readonly data: CardBattleSeason = G_Season5Data;
}

/** Their schedule rewards. */
export class season_5_reward extends ScheduleRewards {
  static {
    register(season_5_reward, 'season_5_reward');
  }

  protected readonly data = G_Season5Data;

  override InitUI(): void {
    super.InitUI();
    this.bindTouchEnd('btn_card_call', () => openUI('UI_CardCall'));
  }
}
