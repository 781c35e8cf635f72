import { EGlobalId } from '../../core/Enums';
import { TableHelper } from '../../core/TableHelper';
import { register } from '../../engine';
import { FishCard } from '../catch/FishCard';
import { FishPopup } from '../FishPopup';
import type { FishInfo } from '../FishRecord';

/** One fish of the tank, with the attribute lines that fish of higher levels have. */
export class UI_Fish_Box_Tips extends FishPopup {
  static {
    register(UI_Fish_Box_Tips, 'UI_Fish_Box_Tips');
  }

  override init(fish: FishInfo): void {
    this.part('card', FishCard).showFish(fish, [
      0,
      ...(TableHelper.getTableRow('GlobalCfg', EGlobalId.fishAttributeLevels)?.fishAttrUnlock ?? []),
    ]);
  }
}
