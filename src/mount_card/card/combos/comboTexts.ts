import type { Row_CardComboCfg } from '../../../data/rows/cards';
import type { Label } from '../../../engine';
import { GameMgr } from '../../../ui/GameMgr';
import { colors } from '../../../ui/kit';

/** The whole bonus of a combo at the row's level. */
export const bonusText = (row: Row_CardComboCfg): string =>
  row.config.Attribute ? GameMgr.Instance.attrsToStr([row.Attribute]) : '';

/** How many of the combo's cards are high enough: "(1/2)", green when all are. */
export function showPassed(label: Label, passed: number, cards: number): void {
  label.text = `(${passed}/${cards})`;
  label.color = passed >= cards ? colors.green : colors.red;
}
