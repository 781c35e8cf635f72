import { TALENT_MSG } from '../../../core/Enums';
import type { Row_TalentComboCfg } from '../../../data/rows/talents';
import { Label, register } from '../../../engine';
import { GameMgr } from '../../../ui/GameMgr';
import { InfiniteCell } from '../../../ui/lists/InfiniteCell';
import { InfiniteList } from '../../../ui/lists/InfiniteList';
import { levelState, showLevel } from '../../../ui/widgets/LevelRow';
import { MiddleWindow } from '../../../ui/window/MiddleWindow';
import { TalentData } from '../TalentData';
import { conditionText, LOCKED_GREY, progressText } from './comboTexts';

/** A level of a combo; grey until it is reached. */
export class item_talent_attr extends InfiniteCell {
  static {
    register(item_talent_attr, 'item_talent_attr');
  }

  override UpdateContent(row: Row_TalentComboCfg): void {
    const { ComboLv } = row.config;
    const reached = row.lv >= ComboLv;
    const progress = TalentData.comboProgress(row);
    showLevel(this, levelState(ComboLv, row.lv), progress.now / progress.target);
    this.part('lv', Label).text = `${ComboLv}级`;
    const texts = { condition: conditionText(ComboLv), attr: GameMgr.Instance.attrsToStr(row.attr) };
    for (const [name, text] of Object.entries(texts))
      Object.assign(this.part(name, Label), { text, color: reached ? '#93683E' : LOCKED_GREY });
    const color = reached || progress.now >= progress.target ? '#00AB65' : '#ee0404';
    Object.assign(this.part('progress', Label), { text: progressText(progress), color });
  }
}

/** All levels of one combo. */
export class UI_Talent_Attr extends MiddleWindow {
  static {
    register(UI_Talent_Attr, 'UI_Talent_Attr');
  }

  override InitUI(): void {
    this.on(TALENT_MSG.CHANGE, () => this.part('scView', InfiniteList).Refresh());
  }

  override init(row: Row_TalentComboCfg): void {
    this.part('scView', InfiniteList).setRows(TalentData.comboLvList(row.config.ComboId));
  }
}
