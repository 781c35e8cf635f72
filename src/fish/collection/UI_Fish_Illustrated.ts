import { FISH_MSG, SMALL_PREFEB } from '../../core/Enums';
import { Label, register } from '../../engine';
import { fillCells } from '../../ui/items/cells';
import { openUI } from '../../ui/page/opening';
import { FishData } from '../FishData';
import { FishPopup } from '../FishPopup';
import { fishTypes } from '../fishRules';
import { item_fish_illustrated } from './item_fish_illustrated';

/** All breeds by type, those that were caught first, and the collection level of each type. */
export class UI_Fish_Illustrated extends FishPopup {
  static {
    register(UI_Fish_Illustrated, 'UI_Fish_Illustrated');
  }

  override _onLoad(): void {
    this.on(FISH_MSG.CHANGE, this.init);
    for (const type of fishTypes)
      this.bindTouchEnd(`btn_type_${type}`, () =>
        openUI('UI_Fish_Illustrated_Levels', type, FishData.Instance.collectionLevel(type)),
      );
  }

  override async init(): Promise<void> {
    await Promise.all(fishTypes.map(type => this.showType(type)));
  }

  private showType(type: number): Promise<boolean> {
    const data = FishData.Instance;
    const level = data.collectionLevel(type);
    this.part(`level_${type}`, Label).text = level ? `${level}级` : '未激活';
    const breeds = data.breedsOf(type).map(row => ({ row, best: data.getCollect(row.config.Breed) }));
    breeds.sort((a, b) => Number(!a.best) - Number(!b.best));
    return fillCells(
      this.part(`list_${type}`),
      SMALL_PREFEB.item_fish_illustrated,
      item_fish_illustrated,
      breeds,
      (cell, { row, best }) => cell.init(row, best),
    );
  }
}
