import { FISH_MSG } from '../../core/Enums';
import { attrName, attrNumString } from '../../data/access/attributes';
import { register } from '../../engine';
import { InfiniteList } from '../../ui/lists/InfiniteList';
import { FishData } from '../FishData';
import { FishPopup } from '../FishPopup';
import { type Level, showLevels } from '../LevelLine';

/** All tank levels with the attribute of each. */
export class UI_Fish_Box_Levels extends FishPopup {
  static {
    register(UI_Fish_Box_Levels, 'UI_Fish_Box_Levels');
  }

  override _onLoad(): void {
    // Automatic fishing goes on behind the window.
    this.on(FISH_MSG.CHANGE, () => this.showList(true));
  }

  override init(): void {
    this.showList();
  }

  private showList(keepPosition = false): void {
    const { tankRows, tankLevel } = FishData.Instance;
    const levels = tankRows.map(
      ({ config, LvAttr: [gain] }): Level => ({
        level: config.Id,
        text: gain ? attrName(gain.key) : '无',
        gain: gain ? `+${attrNumString(gain)}` : '',
        current: tankLevel,
      }),
    );
    showLevels(this.part('list', InfiniteList), levels, keepPosition);
  }
}
