import { GuideData } from '../../../adventure/guide/GuideData';
import { GUIDE_KEY } from '../../../core/Enums';
import { register } from '../../../engine';
import { Effect_Enum, playSound } from '../../../ui/sound/SoundMgr';
import { MiddleWindow } from '../../../ui/window/MiddleWindow';
import { TalentData } from '../TalentData';
import { type Drawn, isNewBook, item_talent_summon, showConverted } from './item_talent_summon';

/** The result of a single draw. */
export class UI_GetItem_Glyph extends MiddleWindow {
  static {
    register(UI_GetItem_Glyph, 'UI_GetItem_Glyph');
  }

  override init(list: readonly Drawn[], ink = 0): void {
    playSound(Effect_Enum.getitem);
    showConverted(this, ink);
    if (list[0]) this.part('item_talent_summon', item_talent_summon).init(list[0], isNewBook(list, 0));
  }

  override _afterOpen(): void {
    GuideData.Instance.runDelay(GUIDE_KEY.talentAward);
  }

  override _beforeClose(): void {
    GuideData.Instance.doGuide(GUIDE_KEY.summonExit);
  }

  override _afterClose(): void {
    TalentData.checkConditionBag();
  }
}
