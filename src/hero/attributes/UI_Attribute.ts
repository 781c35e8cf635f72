import { attrName } from '../../data/access/attributes';
import { Label, register, Sprite } from '../../engine';
import { colors } from '../../ui/kit';
import { MiddleWindow } from '../../ui/window/MiddleWindow';
import { type AttributeRecord, attributeGroups, shownAs, valuesOf } from './attributeGroups';
import { attributeText } from './attributeText';

/** The full attribute sheet of the role, another player or a monster. */
export class UI_Attribute extends MiddleWindow {
  static {
    register(UI_Attribute, 'UI_Attribute');
  }

  override startScale = 0.8;

  override init(record: AttributeRecord = {}): void {
    const values = valuesOf(record);
    for (const { name, keys } of attributeGroups) {
      for (const [i, id] of keys.entries()) {
        const key = shownAs(id, values);
        const line = this.part(name).child(`base_${i}`)!;
        const value = values[key] ?? 0;
        const [title, number] = ['title', 'num'].map(part => line.child(part)!.get(Label)!) as [Label, Label];
        title.text = attrName(key);
        number.text = attributeText(key, value);
        // Most are zero: what somebody has stands out.
        title.color = number.color = value ? colors.ink : colors.soft;
        number.size = value ? 30 : 24;
        line.get(Sprite)!.path = value ? 'ui/card' : '';
      }
    }
  }
}
