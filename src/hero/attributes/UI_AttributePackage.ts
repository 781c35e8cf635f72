import type { KeyVal } from '../../core/cellText';
import { SMALL_PREFEB } from '../../core/Enums';
import { register } from '../../engine';
import { fillNodeFromPool } from '../../ui/items/fillNodeFromPool';
import { MiddleWindow } from '../../ui/window/MiddleWindow';
import { item_attributePackage } from './item_attributePackage';

/** What a collection adds to the role: a line for each attribute that is not 0. */
export class UI_AttributePackage extends MiddleWindow {
  static {
    register(UI_AttributePackage, 'UI_AttributePackage');
  }

  override async _beforeOpen(attributes: readonly KeyVal[] = []): Promise<void> {
    const lines = attributes.filter(({ val }) => val);
    const list = this.part('list');
    this.part('empty').active = lines.length === 0;
    if (!(await fillNodeFromPool(SMALL_PREFEB.item_attributePackage, list, lines.length))) return;
    for (const [i, line] of lines.entries()) list.children[i]!.get(item_attributePackage)!.init(line);
    this.part('scView').active = lines.length > 0;
  }
}
