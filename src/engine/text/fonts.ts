import { Emitter } from '../Emitter';

/** A typeface as a text style names it. */
export interface Font {
  /** A list of families as in a style sheet. */
  family: string;
  bold: boolean;
  italic: boolean;
}

/** Measures characters. Widths and heights are parts of the font size. */
export interface Ruler {
  width(letter: string, font: Font): number;
  /** How far the middle of a full-width character lies above the baseline. */
  middle(font: Font): number;
}

const NARROW = /[!'|,.:;`iIjl·]/;
const SLIM = /[ "()[\]{}\-/\\frt°*^\u00a0]/;
const WIDE = /[mwMW@%&—…]/;
/** Characters of the Latin alphabet and its neighbours; all others are as wide as high. */
const WESTERN = /^[ -\u02ff\u2010-\u2027\u2030-\u205e]/;

/** Where there is no canvas: Chinese characters are as wide as high, the others fall into three classes. */
export const roughRuler: Ruler = {
  width(letter) {
    if (!WESTERN.test(letter)) return 1;
    if (NARROW.test(letter)) return 0.28;
    if (SLIM.test(letter)) return 0.36;
    if (WIDE.test(letter)) return 0.88;
    return letter >= 'A' && letter <= 'Z' ? 0.66 : 0.56;
  },
  middle: () => 0.38,
};

/** The ruler in use with what it has measured so far, by font and character. */
class Fonts {
  /** Families for texts that name none. */
  family = 'sans-serif';
  /** Counts up when characters may have changed their widths. */
  version = 1;
  /** Texts on screen measure themselves anew at each `renewed`, before anybody else hears of it. */
  readonly events = new Emitter<{ renewed: [] }>();
  private ruler = roughRuler;
  private widths = new Map<string, Map<string, number>>();
  private middles = new Map<string, number>();

  setRuler(ruler: Ruler): void {
    this.ruler = ruler;
    this.renew();
  }

  /** A font has arrived or the default changed. */
  renew(): void {
    this.widths.clear();
    this.middles.clear();
    this.version++;
    this.events.emit('renewed');
  }

  /** All widths of one font: look characters up with `width`. */
  table(font: Font): Map<string, number> {
    const key = fontKey(font);
    let table = this.widths.get(key);
    if (!table) this.widths.set(key, (table = new Map()));
    return table;
  }

  width(table: Map<string, number>, letter: string, font: Font): number {
    let width = table.get(letter);
    if (width === undefined) table.set(letter, (width = this.ruler.width(letter, font)));
    return width;
  }

  middle(font: Font): number {
    const key = fontKey(font);
    let middle = this.middles.get(key);
    if (middle === undefined) this.middles.set(key, (middle = this.ruler.middle(font)));
    return middle;
  }
}

export function fontKey(font: Font): string {
  return `${font.italic ? 'italic ' : ''}${font.bold ? 'bold ' : ''}${font.family}`;
}

/** The font at a size, as a canvas or style sheet takes it. */
export function cssFont(font: Font, pixels: number): string {
  return `${font.italic ? 'italic ' : ''}${font.bold ? 'bold ' : ''}${pixels}px ${font.family}`;
}

export const fonts = new Fonts();
