import { GuideData } from '../../../adventure/guide/GuideData';
import { GUIDE_KEY, TALENT_MSG } from '../../../core/Enums';
import { prefab, register, tween } from '../../../engine';
import { withoutTellingPower } from '../../../ui/feedback/tips';
import { showCells } from '../../../ui/items/cells';
import { openUI } from '../../../ui/page/opening';
import { Effect_Enum, playSound } from '../../../ui/sound/SoundMgr';
import { MiddleWindow } from '../../../ui/window/MiddleWindow';
import { TalentData } from '../TalentData';
import { showDrawPrice } from './DrawPrice';
import { type Drawn, DrawnCard, isNewBook, item_talent_summon, showConverted } from './item_talent_summon';

const card = prefab(() => <DrawnCard />);
/** Seconds between the cards as they appear. */
const STAGGER = 0.06;
/** Seconds before the best book, which comes last, if it is at least as rare as `RARE`. */
const SUSPENSE = 0.5;
const RARE = 3;

/** The results of several draws. */
export class UI_Talent_Summon extends MiddleWindow {
  static {
    register(UI_Talent_Summon, 'UI_Talent_Summon');
  }

  override InitUI(): void {
    this.on(TALENT_MSG.CHANGE, () => showDrawPrice(this));
  }

  override init(list: readonly Drawn[], ink = 0): void {
    playSound(Effect_Enum.getitem);
    showDrawPrice(this);
    showConverted(this, ink);
    const qualities = list.map(({ key }) => TalentData.getTalentById(key)?.item?.config.Quality ?? 0);
    const best = Math.max(...qualities);
    const last = best >= RARE ? qualities.indexOf(best) : -1;
    const shown = showCells(this.part('list'), list.length, card, item_talent_summon).map((cell, index) => {
      cell.init(list[index]!, isNewBook(list, index));
      const { node } = cell;
      const isLast = index === last;
      node.opacity = 0;
      node.setScale(isLast ? 1.8 : 1);
      return tween(node)
        .delay(0.1 + (isLast ? list.length * STAGGER + SUSPENSE : index * STAGGER))
        .to(0.2, { opacity: 255, scaleX: 1, scaleY: 1 }, 'backOut').done;
    });
    // The fight power would tell what the last book is worth.
    void withoutTellingPower(() => Promise.all(shown));
  }

  override _afterOpen(): void {
    GuideData.Instance.runDelay(GUIDE_KEY.talentAward);
  }

  override _afterClose(): void {
    TalentData.checkConditionBag();
  }

  /** Draws again. Players who left the window of the draws during its animation get it back. */
  async B_get(): Promise<void> {
    this.close();
    (await openUI('UI_Talent_Get'))?.B_get();
  }
}
