import { i18nLanguage } from '../../../core/language';
import type { ComboProgress } from '../TalentData';

export const LOCKED_GREY = '#787878';

/** What the books must be for a level of a combo. */
export const conditionText = (level: number): string =>
  i18nLanguage(level === 1 ? 'txt_glyph_condition01' : 'txt_glyph_condition02', { 0: level });

export const progressText = ({ now, target }: ComboProgress): string => `(${now}/${target})`;
