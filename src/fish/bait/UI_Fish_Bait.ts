import { FISH_MSG, SMALL_PREFEB } from '../../core/Enums';
import { Label, RichText, register } from '../../engine';
import { showTips } from '../../ui/feedback/tips';
import { fillCells } from '../../ui/items/cells';
import { item_tools } from '../../ui/items/item_tools';
import { showAffordable } from '../../ui/items/showAffordable';
import { FishData } from '../FishData';
import { FishPopup } from '../FishPopup';
import { item_fish_bait } from './item_fish_bait';

/** All kinds of bait; one of them is under view and can be made the current one. */
export class UI_Fish_Bait extends FishPopup {
  static {
    register(UI_Fish_Bait, 'UI_Fish_Bait');
  }

  /** The item id of the bait under view. */
  private chose = 0;

  override _onLoad(): void {
    this.on(FISH_MSG.CHANGE, () => this.init(this.chose));
    this.bindTouchEnd('btn_use', this.useBait);
  }

  override async init(itemId?: number): Promise<void> {
    const data = FishData.Instance;
    this.chose = itemId || data.curBaitId;
    const item = data.baitItemInfo(this.chose);
    const count = data.baitNum(this.chose);
    this.part('target', item_tools).init(undefined, this.chose, count, false, 1, false);
    this.part('title', Label).text = item?.Name ?? '';
    this.part('num', Label).text = String(count);
    this.part('desc', RichText).text = item?.Describe ?? '';
    showAffordable(this.part('btn_use'), this.chose, 1, this.chose !== data.curBaitId);
    const baits = data.baitIds;
    await fillCells(this.part('list'), SMALL_PREFEB.item_fish_bait, item_fish_bait, baits, (cell, id, i) =>
      cell.init(id, i === Math.max(0, baits.indexOf(this.chose)), chosen => void this.init(chosen)),
    );
  }

  private async useBait(): Promise<void> {
    if (!(await this.ask(() => FishData.Instance.fish_setBait(this.chose), { choice: this.chose, refused: 'quiet' })))
      return;
    this.close();
    void showTips('txt_fish_poptips01');
  }
}
