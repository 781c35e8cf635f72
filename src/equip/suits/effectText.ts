import type { RowOf } from '../../core/tables';

/** The names of a suit's effects, in the order of its rows. */
export const effectTitles = ['三件套', '五件套', '八件套'] as const;

/** What the skill of a suit's effect does. Its text loses its own colours: the line's colour tells whether it is on. */
export function skillText({ suitSkill }: RowOf<'SuitCfg'>): string {
  return suitSkill.replace(/<\/?color[^>]*>/g, '');
}

/** An effect in one line: the pieces that it needs, its attributes and its skill. */
export function effectLine(row: RowOf<'SuitCfg'>): string {
  return `(${row.config.SuitNum})套装：${[row.suitAttString, skillText(row)].filter(Boolean).join('，')}`;
}
