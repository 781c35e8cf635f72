import type { KeyVal } from '../../core/cellText';
import { permillage } from '../../core/common/numbers';
import { BASE_ATTR, CommonValueType } from '../../core/Enums';
import type { Cells } from '../store/cells';
import { getTableRow } from '../store/lookups';

export class AttributeCFGUtils {
  static getCFGAttribute(id: number): Cells<'AttributeCfg'> | undefined {
    return getTableRow('AttributeCfg', id)?.config;
  }
}

/** The name that players read. */
export function attrName(id: number): string {
  return AttributeCFGUtils.getCFGAttribute(id)?.NameCn || '未知属性';
}

/** The value as players read it: rates are per mille and shown as a percentage. */
export function attrNumString({ key, val }: KeyVal, decimals = 2, trim = true): string {
  const rate = AttributeCFGUtils.getCFGAttribute(key)?.IsPercent === CommonValueType.kpercent;
  return rate ? permillage(val, 1000, decimals, trim)! : String(val);
}

/** What an attribute gains: "+12", "+0.5%". */
export const gainText = (attribute: KeyVal): string => `+${attrNumString(attribute)}`;

/** The attributes of a pack that are not 0, in the order of its columns. */
export function packAttributes(packId: number): KeyVal[] {
  const attributes: KeyVal[] = [];
  for (const [name, val] of Object.entries(getTableRow('AttributePackCfg', packId)?.config ?? {})) {
    const key = BASE_ATTR[name as keyof typeof BASE_ATTR];
    if (key && val) attributes.push({ key, val });
  }
  return attributes;
}
