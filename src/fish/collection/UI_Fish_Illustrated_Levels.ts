import { i18nLanguage } from '../../core/language';
import { Label, register } from '../../engine';
import { GameMgr } from '../../ui/GameMgr';
import { InfiniteList } from '../../ui/lists/InfiniteList';
import { FishData } from '../FishData';
import { FishPopup } from '../FishPopup';
import { type Level, showLevels } from '../LevelLine';

/** The collection levels of one type. */
export class UI_Fish_Illustrated_Levels extends FishPopup {
  static {
    register(UI_Fish_Illustrated_Levels, 'UI_Fish_Illustrated_Levels');
  }

  override init(type: number, current: number): void {
    this.part('title', Label).text = i18nLanguage(`txt_fish_identification_0${type}`);
    const levels = (FishData.Instance.getIdentification()[type - 1] ?? []).map(
      ({ config, attr }): Level => ({
        level: config.Level,
        text: config.Desc,
        gain: GameMgr.Instance.attrsToStr(attr),
        current,
      }),
    );
    showLevels(this.part('list', InfiniteList), levels);
  }
}
