import { DATA_CHANGE } from '../../core/Enums';
import { register } from '../../engine';
import { InfiniteList } from '../../ui/lists/InfiniteList';
import { PopWindow } from '../../ui/window/PopWindow';
import { AdventureData } from './AdventureData';

/** All chapter rewards, the claimable ones on top. */
export class UI_ChapterAward extends PopWindow {
  static {
    register(UI_ChapterAward, 'UI_ChapterAward');
  }

  override _onLoad(): void {
    this.onChangeOf(DATA_CHANGE.ADVENTURE, this.showList);
  }

  override init(): void {
    this.showList();
  }

  private showList(): void {
    this.part('rewardNode', InfiniteList).setRows(AdventureData.Instance.rewardLevels, true);
  }
}
