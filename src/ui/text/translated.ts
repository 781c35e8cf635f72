import { logger } from '../../core/Logger';
import { i18nLanguage } from '../../core/language';
import { type Component, componentName } from '../../engine';

/** A text of a layout that comes from the language table. */
export interface Translated extends Component {
  i18nKey: string;
  text: string;
  /** What the table gave last. */
  translated: string;
}

/** Shows the text of a key; before the tables are loaded it is the key itself. */
export function translate(component: Translated, key = component.i18nKey): void {
  component.i18nKey = key;
  if (!key) return;
  component.translated = i18nLanguage(key);
  component.text = component.translated;
}

/** When the component loads: the tables may have come meanwhile. What a window has already written there is right. */
export function translateAgain(component: Translated): void {
  const { i18nKey: key } = component;
  if (!key || component.text !== component.translated) return;
  translate(component);
  if (component.translated === key && /^\w+$/.test(key)) {
    logger.log(`[INFO] ${componentName(component)}`, key, 'not found in LanguageCfg');
  }
}
