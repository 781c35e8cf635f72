import { register } from '../Component';
import { defineTag } from '../jsx/element';
import { properties } from '../properties';
import { setTextProps, type TextProps } from './Label';
import type { Run } from './layout';
import { TextBase } from './TextBase';

/**
 * Numbers made of pictures: "ui/digits_red/" with the text "+12" shows the pictures "+", "1" and "2" of that folder.
 */
export class Digits extends TextBase {
  declare text: string;
  /** Beginning of the path of every character's picture. */
  declare path: string;

  static {
    register(Digits, 'Digits');
    properties(Digits, { text: '', path: '' }, 'relayout');
  }

  protected runs(size: number): Run[] {
    const style = this.style(size);
    return Array.from(String(this.text ?? ''), (sign): Run => {
      if (sign === ' ') return { kind: 'text', text: sign, style };
      const src = this.path + sign;
      const picture = this.picture(src);
      // Every picture is as high as the font size says, until it is there as wide as most are.
      const width = picture ? (picture.width * size) / picture.height : size * 0.6;
      return { kind: 'image', src, width, height: size, style };
    });
  }
}

export interface DigitsProps extends TextProps {
  /** Beginning of the path of every character's picture, such as "ui/digits_red/". */
  src: string;
}

declare module '../jsx/element' {
  interface IntrinsicTags {
    digits: DigitsProps;
  }
}

defineTag('digits', (node, props) => {
  const digits = node.add(Digits);
  digits.values['path'] = props.src;
  setTextProps(node, digits, props);
});
