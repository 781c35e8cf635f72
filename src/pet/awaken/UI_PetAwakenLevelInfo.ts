import { i18nLanguage } from '../../core/language';
import { PetCFGUtils } from '../../data/access/PetCFGUtils';
import { Label, RichText, register } from '../../engine';
import { PopWindow } from '../../ui/window/PopWindow';
import { rankGains, rankSkill, rankTitle } from './rankTexts';

/** What one awakening rank gives. */
export class UI_PetAwakenLevelInfo extends PopWindow {
  static {
    register(UI_PetAwakenLevelInfo, 'UI_PetAwakenLevelInfo');
  }

  override init(petId: number, awakeId: number): void {
    const row = PetCFGUtils.getCFGAwakeById(awakeId);
    if (!row) return;
    const skill = rankSkill(petId, row.Skill);
    const paragraphs = [rankGains(petId, row.Rank, '#00ab65').join('\n')];
    if (row.Passive) paragraphs.push(i18nLanguage('txt_pet_07'));
    if (skill) paragraphs.push(`${skill.Name}：${skill.Desc}`);
    this.part('txt_title', Label).text = rankTitle(row.Rank);
    this.part('rtxt_desc', RichText).text = paragraphs.join('\n\n');
  }
}
