import { SMALL_PREFEB } from '../../../core/Enums';
import { TableHelper } from '../../../core/TableHelper';
import type { Row_CardComboCfg } from '../../../data/rows/cards';
import { Label, register } from '../../../engine';
import { GameMgr } from '../../../ui/GameMgr';
import { fillCells } from '../../../ui/items/cells';
import { colors, showReady } from '../../../ui/kit';
import { openUI } from '../../../ui/page/opening';
import { showCornerHint } from '../../../ui/redpoint/showRedPoint';
import { Effect_Enum, playSound } from '../../../ui/sound/SoundMgr';
import { UIbase } from '../../../ui/window/UIbase';
import { CardsData } from '../CardsData';
import { levelText } from '../cardFace';
import { bonusText, showPassed } from './comboTexts';
import { item_carry_card } from './item_carry_card';

/** A combo with its bonus, its cards and what its next level needs. */
export class item_carry extends UIbase {
  static {
    register(item_carry, 'item_carry');
  }

  /** The level to reach next, or the highest. */
  row!: Row_CardComboCfg;
  nowlevel = 0;

  override async init(row: Row_CardComboCfg, level: number): Promise<void> {
    const cards = CardsData.Instance;
    const { ComboId, Name } = row.config;
    const rises = level > 0 && level < cards.getCarryMaxLevel(ComboId);
    this.row = row;
    this.nowlevel = level;
    this.part('nameLbl', Label).text = Name;
    this.part('lvLbl', Label).text = levelText(level);
    const bonus = bonusText(cards.carryRow(ComboId, level) ?? row);
    Object.assign(this.part('addLbl', Label), { text: bonus, color: level ? colors.green : colors.soft });
    for (const name of ['active_condition', 'condition_active', 'activeBtn']) this.part(name).active = !level;
    for (const name of ['condition_levelup', 'lvBtn']) this.part(name).active = rises;
    this.part('maxNode').active = level > 0 && !rises;

    const { passCard, cardNum, levelUpLevel } = row;
    const condition = this.part(level ? 'condition_levelup' : 'condition_active').child('condition')!;
    for (const node of [condition, this.part('active_condition')]) showPassed(node.get(Label)!, passCard, cardNum);
    this.part('lv', Label).text = String(levelUpLevel);
    const raise = this.part(level ? 'lvBtn' : 'activeBtn');
    showReady(raise, passCard >= cardNum, ComboId);
    showCornerHint(raise, passCard >= cardNum);

    const members = row.cardlist.flatMap(({ key }) => TableHelper.getTableRow('CardCfg', key) ?? []);
    await fillCells(this.part('list'), SMALL_PREFEB.item_carry_card, item_carry_card, members, (cell, card) =>
      cell.init(card),
    );
  }

  // Buttons

  showTips(): void {
    void openUI('UI_CardCarryLvUp', this.row, this.nowlevel);
  }

  active(): void {
    this.raise('激活条件未达成', '激活失败');
  }

  levelUp(): void {
    this.raise('升级条件未达成', '升级失败');
  }

  private raise(notReady: string, failed: string): void {
    const { showTips } = GameMgr.Instance;
    const key = this.row.config.ComboId;
    const raise = async () => {
      if (!this.row.canLevelUp) return void showTips(notReady);
      await CardsData.Instance.carryLvUp(key);
      playSound(Effect_Enum.levelup);
    };
    void this.ask(raise, { refused: () => void showTips(failed), key });
  }
}
