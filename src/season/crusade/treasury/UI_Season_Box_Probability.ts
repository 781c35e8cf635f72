import { filterNumberZero } from '../../../core/common/numbers';
import { SEASON_MSG } from '../../../core/Enums';
import { Label, register, Sprite } from '../../../engine';
import { showItemIcon } from '../../../ui/items/icons';
import { InfiniteCell } from '../../../ui/lists/InfiniteCell';
import { InfiniteList } from '../../../ui/lists/InfiniteList';
import { PopWindow } from '../../../ui/window/PopWindow';
import type { Prize } from '../CrusadeState';
import { SeasonPetData } from '../SeasonPetData';

/** One prize with its chance. */
export class item_season_box_probability extends InfiniteCell {
  static {
    register(item_season_box_probability, 'item_season_box_probability');
  }

  override UpdateContent({ prize: { config, reward }, share }: { prize: Prize; share: number }): void {
    showItemIcon(reward?.key ?? 0, this.part('icon', Sprite));
    this.part('content', Label).text = config.Name;
    this.part('count', Label).text = `×${reward?.val ?? 0}`;
    this.part('probability', Label).text = `${filterNumberZero(100 * share)}%`;
  }
}

/** The chances of the treasury's prizes. */
export class UI_Season_Box_Probability extends PopWindow {
  static {
    register(UI_Season_Box_Probability, 'UI_Season_Box_Probability');
  }

  override InitUI(): void {
    super.InitUI();
    this.on(SEASON_MSG.SEASON_CHANGE, () => this.Close());
  }

  override init(): void {
    const { prizes } = SeasonPetData;
    const total = prizes.reduce((sum, { config }) => sum + config.Weight, 0);
    this.part('list', InfiniteList).setRows(prizes.map(prize => ({ prize, share: prize.config.Weight / total })));
  }
}
