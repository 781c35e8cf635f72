import { logger } from '../../core/Logger';
import { i18nLanguage } from '../../core/language';
import { defineTag, Label, register, setTextProps, type TextProps } from '../../engine';

/** A label with a fixed text of the language table. */
export class i18nLabel extends Label {
  static {
    register(i18nLabel, 'i18nLabel');
  }

  i18nKey = '';
  private translated = '';

  override onLoad(): void {
    super.onLoad();
    // A window that has already written something else here is right.
    if (!this.i18nKey || this.text !== this.translated) return;
    this.translate();
    if (this.translated === this.i18nKey && /^[\w]+$/.test(this.i18nKey)) {
      logger.log('[INFO] i18nLabel', this.i18nKey, 'not found in LanguageCfg');
    }
  }

  /** Looks the text up; before the tables are loaded it is the key itself. */
  translate(): void {
    this.translated = i18nLanguage(this.i18nKey);
    this.text = this.translated;
  }
}

declare module '../../engine/jsx/element' {
  interface IntrinsicTags {
    /** A label whose text is a language key. A text that is no key shows as it is. */
    text: TextProps;
  }
}

defineTag('text', (node, props) => {
  const label = node.add(i18nLabel);
  setTextProps(node, label, { ...props, text: '' });
  if (!props.text) return;
  label.i18nKey = props.text;
  label.translate();
});
