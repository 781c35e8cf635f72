import { EUnlockId } from '../../core/Enums';
import { Label, register } from '../../engine';
import { showTips } from '../../ui/feedback/tips';
import { showReady } from '../../ui/kit';
import { SeasonRank } from '../rank/SeasonRank';
import { ScheduleRewards } from '../schedule/ScheduleRewards';
import { UI_Season } from '../window/UI_Season';
import { G_SeasonPetScheduleData } from './SeasonPetScheduleData';

/** The window of the pet schedule. */
export class UI_SeasonPetSchedule extends UI_Season {
  static {
    register(UI_SeasonPetSchedule, 'UI_SeasonPetSchedule');
  }
}

/** Its schedule rewards, with the exchange of spent soul stones for score. */
export class SeasonPetScheduleReward extends ScheduleRewards {
  static {
    register(SeasonPetScheduleReward, 'SeasonPetScheduleReward');
  }

  protected readonly data = G_SeasonPetScheduleData;

  override InitUI(): void {
    super.InitUI();
    this.bindTouchEnd('btn_score_exchange', this.exchange);
  }

  override async Show(seasonId: number): Promise<void> {
    const { data } = this;
    this.part('txt_soul', Label).text = `兑换 ${data.getSoulScore()}/${data.getScoreExchangeCost().cost.num}`;
    showReady(this.part('btn_score_exchange'), data.rdpCheckScheduleScoreExchange(), 0);
    await super.Show(seasonId);
  }

  private async exchange(): Promise<void> {
    const { data } = this;
    if (!data.rdpCheckScheduleScoreExchange()) return;
    const before = data.getScore();
    if (!(await this.ask(() => data.requestScoreExchange()))) return;
    const score = data.getScore() - before;
    if (score > 0) void showTips('txt_season_petschedule_tips_17', { score });
  }
}

/** Its rank page, whose hint leads to the pet summon. */
export class SeasonPetRank extends SeasonRank {
  static {
    register(SeasonPetRank, 'SeasonPetRank');
  }

  protected override tipsLink = { page: 'UI_PetSummon', unlock: EUnlockId.petSummon } as const;
}
