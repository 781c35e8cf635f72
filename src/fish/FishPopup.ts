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

export const sizeText = (inches: number): string => `${inches.toFixed(2)}寸`;
