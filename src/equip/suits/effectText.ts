import type { RowOf } from '../../core/tables';
import { EquipData } from '../EquipData';

/** The names of a suit's effects, in the order of its rows. */
export const effectTitles = ['三件套', '五件套', '八件套'] as const;

/** What the skill of a suit's effect does. Its text loses its own colours: the line's colour tells whether it is on. */
export function skillText({ suitSkill }: RowOf<'SuitCfg'>): string {
  return suitSkill.replace(/<\/?color[^>]*>/g, '');
}

const green = (text: string, on: boolean) => (on && text ? `<color=#00ab65>${text}</color>` : text);

/**
 * An effect as one line of rich text, green as far as it counts with this many `pieces` on. Its attributes count only
 * through the cabinet; its skill also by the pieces alone, unless a suit of the cabinet is worn.
 */
export function effectLine(row: RowOf<'SuitCfg'>, pieces: number): string {
  const { SUitID, SuitNum } = row.config;
  const equipment = EquipData.Instance;
  const reached = SuitNum <= pieces;
  const worn = equipment.usedSuitId === SUitID && Boolean(equipment.getSuit(SUitID)?.suitActive.includes(SuitNum));
  const effects = [
    row.suitAttString && (worn ? green(row.suitAttString, true) : `${row.suitAttString}（穿上后生效）`),
    green(skillText(row), equipment.usedSuitId ? worn : reached),
  ];
  return green(`(${SuitNum})套装：`, reached) + effects.filter(Boolean).join('，');
}
