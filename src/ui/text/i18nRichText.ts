import './pictures';
import { defineTag, RichText, register, setTextProps, type TextProps } from '../../engine';
import { type Translated, translate, translateAgain } from './translated';

/** Rich text of the language table. Taps on marked places of it, such as the names of agreements, go to one handler. */
export class i18nRichText extends RichText implements Translated {
  static {
    register(i18nRichText, 'i18nRichText');
  }

  i18nKey = '';
  translated = '';
  /** Gets the parameter of the tapped place. */
  m_clickHandler: ((param: string) => void) | undefined;
  override tapped = (param: string) => this.onClicked(undefined, param);

  override onLoad(): void {
    super.onLoad();
    translateAgain(this);
  }

  setClickHandler(handler: (param: string) => void): void {
    this.m_clickHandler = handler;
  }

  /** The name by which texts ask for the handler. */
  onClicked(_event: unknown, param: string): void {
    this.m_clickHandler?.(param);
  }
}

declare module '../../engine/jsx/element' {
  interface IntrinsicTags {
    /** Rich text whose text is a language key, or the markup itself. */
    richText: TextProps;
  }
}

defineTag('richText', (node, props) => {
  const text = node.add(i18nRichText);
  setTextProps(node, text, { ...props, text: '' });
  translate(text, props.text);
});
