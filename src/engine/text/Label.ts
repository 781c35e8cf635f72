import { register } from '../Component';
import { type Color, parseColor } from '../display/color';
import { defineTag, type NodeProps } from '../jsx/element';
import type { Node } from '../Node';
import { properties } from '../properties';
import type { Run } from './layout';
import { type NumberLook, type Outline, type Shadow, TextBase, type TextFit } from './TextBase';

/** Digits with their signs and units, such as "1,200", "-5%", "3/10", "1.2万" and "×2". */
const NUMBER = /^[\s\d.,:/%+×x()-]*\d[\s\d.,:/%+×x()-]*[万亿]?$/;

/** Plain text in one style. */
export class Label extends TextBase {
  declare text: string;

  static {
    register(Label, 'Label');
    properties(Label, { text: '' }, 'relayout');
  }

  protected runs(size: number): Run[] {
    const text = String(this.text ?? '');
    if (!text) return [];
    return [{ kind: 'text', text, style: this.style(size, this.numberLook ?? this) }];
  }

  protected override get spacing(): number {
    return this.numberLook?.letterSpacing ?? this.letterSpacing;
  }

  /** Only of a text that is a number in the right colour. */
  private get numberLook(): NumberLook | null {
    const { numbers } = this;
    if (!numbers || this.size < numbers.from || parseColor(numbers.of) !== parseColor(this.color)) return null;
    return NUMBER.test(String(this.text)) ? numbers : null;
  }
}

/** The text properties of a tag. */
export interface TextProps extends NodeProps {
  text?: string;
  size?: number;
  color?: Color;
  font?: string;
  outline?: Outline | null;
  shadow?: Shadow | null;
  lineHeight?: number;
  letterSpacing?: number;
  align?: 'left' | 'center' | 'right';
  valign?: 'top' | 'center' | 'bottom';
  /** Without it: a text with a width wraps, one with width and height shrinks, any other grows. */
  fit?: TextFit;
  maxWidth?: number;
  balanced?: boolean;
  grey?: boolean;
  ink?: ((color: number) => number) | null;
  numbers?: NumberLook | null;
}

declare module '../jsx/element' {
  interface IntrinsicTags {
    label: TextProps;
  }
}

const KEYS = [
  'size',
  'color',
  'font',
  'outline',
  'shadow',
  'lineHeight',
  'letterSpacing',
  'align',
  'valign',
  'maxWidth',
  'balanced',
  'grey',
  'ink',
  'numbers',
] as const;

/** Puts the properties of a tag onto a text component, the text itself last: it is measured once. */
export function setTextProps(node: Node, text: TextBase & { text: string }, props: TextProps): void {
  for (const key of KEYS) if (props[key] !== undefined) text.values[key] = props[key];
  text.values['fit'] = props.fit ?? (props.w === undefined ? 'grow' : props.h === undefined ? 'wrap' : 'shrink');
  if (props.text) text.text = props.text;
  else if (text.fit === 'grow' || text.fit === 'line') node.setSize(0, 0);
}

defineTag('label', (node, props) => setTextProps(node, node.add(Label), props));
