import type { Row_CardComboCfg } from '../../../data/rows/cards';
import { Label, register } from '../../../engine';
import { colors } from '../../../ui/kit';
import { levelState, showLevel } from '../../../ui/widgets/LevelRow';
import { UIbase } from '../../../ui/window/UIbase';
import { levelText } from '../cardFace';
import { bonusText, showPassed } from './comboTexts';

/** One level of a combo. */
export class item_carry_level extends UIbase {
  static {
    register(item_carry_level, 'item_carry_level');
  }

  override init(row: Row_CardComboCfg): void {
    const level = row.config.ComboLv;
    const reached = level <= row.nowlevel;
    showLevel(this, levelState(level, row.nowlevel), row.passCard / row.cardNum);
    this.part('lvLbl', Label).text = levelText(level);
    Object.assign(this.part('attrLbl', Label), { text: bonusText(row), color: reached ? colors.green : '#9d7e67' });
    showPassed(this.part('proLbl', Label), reached ? row.cardNum : row.passCard, row.cardNum);
    this.part('condition', Label).text = level > 1 ? `组合内所有卡片升级到${row.levelUpLevel}级` : '集齐组合内所有卡片';
  }
}
