import { GuideData } from '../../../adventure/guide/GuideData';
import { GUIDE_KEY } from '../../../core/Enums';
import { prefab, register, tween } from '../../../engine';
import { showCells } from '../../../ui/items/cells';
import { ECostShow, item_cost } from '../../../ui/items/item_cost';
import { Effect_Enum, playSound } from '../../../ui/sound/SoundMgr';
import { MiddleWindow } from '../../../ui/window/MiddleWindow';
import { TalentData } from '../TalentData';
import { type Drawn, DrawnCard, isNewBook, item_talent_summon } from './item_talent_summon';
import { UI_Talent_Get } from './UI_Talent_Get';

const card = prefab(() => <DrawnCard />);
/** Seconds between the cards as they appear. */
const STAGGER = 0.06;

/** The results of several draws. */
export class UI_Talent_Summon extends MiddleWindow {
  static {
    register(UI_Talent_Summon, 'UI_Talent_Summon');
  }

  static Instance: UI_Talent_Summon | undefined;

  override init(list: readonly Drawn[]): void {
    playSound(Effect_Enum.getitem);
    void this.part('item_cost', item_cost).Show({ Id: TalentData.summonItemId }, ECostShow.own, true);
    for (const [index, cell] of showCells(this.part('list'), list.length, card, item_talent_summon).entries()) {
      cell.init(list[index]!, isNewBook(list, index));
      cell.node.opacity = 0;
      tween(cell.node)
        .delay(0.1 + index * STAGGER)
        .to(0.2, { opacity: 255 });
    }
  }

  override _afterOpen(): void {
    GuideData.Instance.runDelay(GUIDE_KEY.talentAward);
  }

  override _afterClose(): void {
    TalentData.checkConditionBag();
  }

  B_get(): void {
    this.close();
    UI_Talent_Get.Instance?.B_get();
  }
}
