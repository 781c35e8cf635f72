import type { KeyVal } from '../../core/cellText';
import { attrName, gainText } from '../../data/access/attributes';
import { Label, register } from '../../engine';
import { UIbase } from '../../ui/window/UIbase';

/** One attribute with what is added to it. */
export class item_attributePackage extends UIbase {
  static {
    register(item_attributePackage, 'item_attributePackage');
  }

  override init(attribute: KeyVal): void {
    this.part('Name', Label).text = attrName(attribute.key);
    this.part('num', Label).text = gainText(attribute);
  }
}
