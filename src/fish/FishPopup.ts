import { attrName, attrNumString } from '../data/access/attributes';
import type { KeyVal } from '../data/access/cells';
import type { Label } from '../engine';
import { colors } from '../ui/kit';
import { MiddleWindow } from '../ui/window/MiddleWindow';
import { UICloseType } from '../ui/window/UIbase';

/** The base of the fishing popups, which grow from the middle. */
export class FishPopup extends MiddleWindow {
  override UICloseType = UICloseType.destroy;
}

/** A price, red while the player owns less. */
export function showCost(label: Label, cost: number, owned: number): void {
  label.text = String(cost);
  label.color = owned >= cost ? colors.green : colors.red;
}

/** Such as "攻强+600". */
export const gainsText = (gains: readonly KeyVal[]): string =>
  gains.map(gain => `${attrName(gain.key)}+${attrNumString(gain)}`).join('');

export const sizeText = (inches: number): string => `${inches.toFixed(2)}寸`;
