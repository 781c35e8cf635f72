import { SMALL_PREFEB, ViewDirection } from '../core/Enums';
import { attrName, attrNumString } from '../data/access/attributes';
import type { KeyVal } from '../data/access/cells';
import type { Component, ComponentClass, Label, Node } from '../engine';
import { Helper } from '../ui/Helper';
import { colors } from '../ui/kit';
import { UIbase, UICloseType, UIType } from '../ui/window/UIbase';

/** The base of the fishing popups, which grow from the middle. */
export class FishPopup extends UIbase {
  override direction = ViewDirection.Middle;
  override UItype = UIType.PopWin;
  override UICloseType = UICloseType.destroy;
}

/** Gives a container one pooled cell for each row. False when it was closed meanwhile. */
export async function fillCells<C extends Component, R>(
  container: Node,
  layout: keyof typeof SMALL_PREFEB,
  type: ComponentClass<C>,
  rows: readonly R[],
  show: (cell: C, row: R, index: number) => unknown,
): Promise<boolean> {
  if (!(await Helper.fillNodeFromPool(SMALL_PREFEB[layout], container, rows.length))) return false;
  await Promise.all(rows.map((row, index) => show(container.children[index]!.get(type)!, row, index)));
  return container.valid;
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
