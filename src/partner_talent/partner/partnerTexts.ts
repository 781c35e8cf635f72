import { strToKv } from '../../core/cellText';
import { TableHelper } from '../../core/TableHelper';
import { attrName, attrNumString } from '../../data/access/attributes';
import type { Label } from '../../engine';
import { PartnerData, type PartnerRow } from './PartnerData';

/** "生命 +40" for the cell "21:40"; empty for an empty cell. */
export function attributeText(cell = ''): string {
  const [bonus] = strToKv(cell);
  return bonus ? `${attrName(bonus.key)} +${attrNumString(bonus)}` : '';
}

export function privilegeText(cell = ''): string {
  const [privilege] = strToKv(cell);
  return privilege ? PartnerData.Instance.getExtraAttriTxt(privilege.key, privilege.val) : '';
}

export const npcOf = ({ config }: PartnerRow) => TableHelper.getTableRow('NpcCfg', config.NPCID);

export const nameOf = (row: PartnerRow): string => npcOf(row)?.config.name ?? '';

/** Writes a text, and hides the label while there is none. */
export function showText(label: Label, text: string): void {
  label.text = text;
  label.node.active = text !== '';
}
