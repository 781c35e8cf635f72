import { BASE_ATTR } from '../../core/Enums';
import { Label, register } from '../../engine';
import { GameMgr } from '../../ui/GameMgr';
import { MiddleWindow } from '../../ui/window/MiddleWindow';
import { type AttributeRecord, attributeGroups, withBaseValues } from './attributeGroups';
import { attributeText } from './attributeText';

/** The full attribute sheet of the role, another player or a monster. */
export class UI_Attribute extends MiddleWindow {
  static {
    register(UI_Attribute, 'UI_Attribute');
  }

  static Instance: UI_Attribute | undefined;

  override startScale = 0.8;

  override init(record: AttributeRecord = {}): void {
    const values = withBaseValues(record);
    for (const { name, keys } of attributeGroups) {
      for (const [i, key] of keys.entries()) {
        const line = this.part(name).child(`base_${i}`)!;
        const value = Number(values[BASE_ATTR[key] as keyof AttributeRecord] ?? 0);
        line.child('title')!.get(Label)!.text = GameMgr.Instance.attrName(key);
        line.child('num')!.get(Label)!.text = attributeText(key, value);
      }
    }
  }
}
