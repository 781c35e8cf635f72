import { assets } from '../assets/assets';
import { register } from '../Component';
import { defineTag } from '../jsx/element';
import { reportError } from '../log';
import { properties } from '../properties';
import type { TouchInfo } from '../touch';
import { setTextProps, type TextProps } from './Label';
import type { Run } from './layout';
import { parseMarkup, type Token, toRuns } from './markup';
import { TextBase } from './TextBase';

/** Turns the name of a picture in a text into its path. The game sets it, since texts name items, not files. */
export const textPictures = { pathOf: (name: string): string => name };

/** Text with tags for colours, sizes, pictures and places to tap: see `parseMarkup`. Outside text must be escaped. */
export class RichText extends TextBase {
  declare text: string;
  /** How many characters are drawn, for texts that type themselves; the layout is that of the whole text. */
  declare shown: number;

  static {
    register(RichText, 'RichText');
    properties(RichText, { text: '' }, 'relayout');
    properties(RichText, { shown: Number.POSITIVE_INFINITY }, 'retype');
  }

  /** Called with the parameter of the tapped place, and with the handler's name that the text gives. */
  tapped: ((param: string, handler: string) => void) | null = null;
  private tokens: Token[] = [];
  private parsed = '';
  private listening = false;

  /** Characters in the whole text, tags aside. */
  get characterCount(): number {
    return this.pieces.reduce((sum, piece) => sum + piece.letters.length, 0);
  }

  protected override get shownCharacters(): number {
    return this.shown;
  }

  retype(): void {
    if (this.painter) this.painter.shown = this.shown;
    this.node.view.repaint();
  }

  protected runs(size: number): Run[] {
    const text = String(this.text ?? '');
    if (text !== this.parsed) {
      this.parsed = text;
      this.tokens = parseMarkup(text, tag => {
        const start = tag.slice(0, 40);
        assets.tellOnce(start, `The text of "${this.node.name}" has a broken tag: ${start}`);
      });
      this.listen(this.tokens.some(token => token.changes.length > 0) && / click=/i.test(text));
    }
    const runs = toRuns(this.tokens, this.style(size), size / this.size);
    for (const run of runs) {
      if (run.kind !== 'image') continue;
      run.src = textPictures.pathOf(run.src);
      this.keepPicture(run.src);
    }
    return runs;
  }

  private listen(wanted: boolean): void {
    if (wanted === this.listening) return;
    this.listening = wanted;
    if (wanted) {
      this.node.on('touch-start', this.touch, this);
      this.node.on('touch-end', this.tap, this);
    } else {
      this.node.off('touch-start', this.touch, this);
      this.node.off('touch-end', this.tap, this);
    }
  }

  private linkAt(touch: TouchInfo): string | undefined {
    const { x, y } = this.node.toLocal(touch.x, touch.y);
    const origin = this.origin;
    // Fingers are thick: a little room above and below the characters.
    const room = 8;
    return this.pieces.find(piece => {
      const left = origin.x + piece.x;
      const middle = origin.y + piece.y - piece.height * 0.38;
      return (
        x >= left && x <= left + piece.width && Math.abs(-y - middle) <= piece.height / 2 + room && piece.style.link
      );
    })?.style.link;
  }

  /** Beside the links, what lies below the text gets the touch. */
  private touch(touch: TouchInfo): void {
    if (this.linkAt(touch) === undefined) touch.pass();
    else touch.stop();
  }

  private tap(touch: TouchInfo): void {
    const link = this.linkAt(touch);
    if (link === undefined) return;
    const colon = link.indexOf(':');
    try {
      this.tapped?.(link.slice(colon + 1), link.slice(0, colon));
    } catch (error) {
      reportError(`tap on "${this.node.name}"`, error);
    }
  }
}

declare module '../jsx/element' {
  interface IntrinsicTags {
    rich: TextProps;
  }
}

defineTag('rich', (node, props) => setTextProps(node, node.add(RichText), props));
