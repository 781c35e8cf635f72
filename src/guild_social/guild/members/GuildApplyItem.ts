import { EGuildApply } from '../../../core/Enums';
import { i18nLanguage } from '../../../core/language';
import { register } from '../../../engine';
import { InfiniteCell } from '../../../ui/lists/InfiniteCell';
import type { Applicant } from '../GuildCache';
import { writeLabels } from '../GuildPopup';
import { showPlayer } from './memberCard';

/** One application. `CallBack` hears the applicant and the decision. */
export class GuildApplyItem extends InfiniteCell {
  static {
    register(GuildApplyItem, 'GuildApplyItem');
  }

  private applicant: Applicant | undefined;

  override InitUI(): void {
    this.bindTouchEnd('btn_agree', () => this.applicant && this.CallBack(this.applicant, EGuildApply.AGREE));
    this.bindTouchEnd('btn_decline', () => this.applicant && this.CallBack(this.applicant, EGuildApply.DECLINE));
  }

  override UpdateContent(applicant: Applicant | undefined): void {
    this.applicant = applicant;
    showPlayer(this, applicant);
    writeLabels(this, {
      txt_power: String(applicant?.curFightPower ?? ''),
      txt_level: applicant ? i18nLanguage('txt_level', { level: applicant.baseLevel }) : '',
    });
  }
}
