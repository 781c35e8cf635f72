import { defineTag, Label, register, setTextProps, type TextProps } from '../../engine';
import { type Translated, translate, translateAgain } from './translated';

/** A label with a fixed text of the language table. */
export class i18nLabel extends Label implements Translated {
  static {
    register(i18nLabel, 'i18nLabel');
  }

  i18nKey = '';
  translated = '';

  override onLoad(): void {
    super.onLoad();
    translateAgain(this);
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
  translate(label, props.text);
});
