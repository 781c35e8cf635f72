import { permillage } from '../../core/common/numbers';
import { isPermillage } from '../../equip/power';

/** A value as attribute sheets write it: rates with one decimal ("15.0%"), but "0%" for none. */
export function attributeText(key: number, value: number): string {
  if (!isPermillage(key)) return String(value);
  return value ? permillage(value, 1000, 1)! : '0%';
}
