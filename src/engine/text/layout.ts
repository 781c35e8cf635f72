import { type Font, fonts } from './fonts';

/** How a run of characters looks. Lengths are design units. */
export interface TextStyle {
  font: Font;
  size: number;
  /** 0xrrggbb. */
  color: number;
  /** 0 to 1. */
  opacity: number;
  outline?: { color: number; opacity: number; width: number };
  shadow?: { color: number; opacity: number; x: number; y: number };
  underline?: boolean;
  /** What a tap on this run hands to the listener. */
  link?: string;
}

/** Characters of one style, a picture within the text, or the end of a line. */
export type Run =
  | { kind: 'text'; text: string; style: TextStyle }
  | { kind: 'image'; src: string; width: number; height: number; style: TextStyle }
  | { kind: 'break'; style: TextStyle };

/** A stretch of one run on one line. Places are from the upper left corner of the text, y down. */
export interface Piece {
  line: number;
  x: number;
  /** The baseline; of a picture its lower edge. */
  y: number;
  width: number;
  height: number;
  style: TextStyle;
  letters: string[];
  /** Where each character begins, from the piece's left edge. */
  offsets: number[];
  /** A picture instead of characters. */
  src?: string;
}

export interface Layout {
  pieces: Piece[];
  lines: number;
  /** The widest line. */
  width: number;
  height: number;
}

export interface LayoutOptions {
  /** Lines break before they pass it; 0: only where the text says so. */
  maxWidth: number;
  /** Distance from one line to the next; 0: from the characters' size. */
  lineHeight: number;
  letterSpacing: number;
  align: 'left' | 'center' | 'right';
}

const EMPTY: Layout = { pieces: [], lines: 0, width: 0, height: 0 };

/** May not begin a line. */
const CLOSING = /^[,.!?:;)\]}%，。、！？：；）】》」』”’…·～]/;
/** May not end a line. */
const OPENING = /^[([{（【《「『“‘]/;
/** Joins what is on both sides into one word: Latin, Greek and Cyrillic letters, numbers and what belongs to them. */
const WORD = /^[\w\u00c0-\u02b8\u0370-\u052f\u1e00-\u1fff'’.,+\-%:/@#&\u00a0]/;
/** A single Chinese character before the end of a paragraph. */
const LONE = /^[\u4e00-\u9fff][。！？]?\n/;
/**
 * What is drawn in place of characters that the game's fonts lack: to search the system's fonts for one takes longer than
 * to draw all letters of a window. Chinese typefaces have the full-width ￥, but small and thin; the other one stands as
 * high as the digits.
 */
const STAND_INS: Record<string, string> = { '￥': '¥', Ⅰ: 'I', Ⅱ: 'II', Ⅲ: 'III', Ⅳ: 'IV' };
const REPLACED = /[￥Ⅰ-Ⅳ]/g;
export const withStandIns = (text: string) => text.replace(REPLACED, letter => STAND_INS[letter]!);
/** Lines with fewer letters have none to spare for the next. */
const SHORT_LINE = 8;
/** Nothing but characters of one code unit that never join with their neighbours: nearly every text. */
const SIMPLE = /^[\n -\u02ff\u2010-\u2027\u2030-\u205e\u2150-\u27bf\u3000-\u301f\u4e00-\u9fff\uff01-\uff5e\uffe5]*$/;

/** Made when the first text needs it, since that takes a while. */
let segmenter: Intl.Segmenter | undefined;

/** What a reader sees as single characters. */
export function splitCharacters(text: string): string[] {
  if (SIMPLE.test(text)) return text.split('');
  if (typeof Intl === 'undefined' || !('Segmenter' in Intl)) return Array.from(text);
  segmenter ??= new Intl.Segmenter();
  return Array.from(segmenter.segment(text), part => part.segment);
}

interface Item {
  run: Run;
  letter: string;
  width: number;
}

/** Line height of characters of a size when none is given. */
function naturalLine(size: number): number {
  return Math.round(size * 1.3);
}

export function layOut(runs: readonly Run[], options: LayoutOptions): Layout {
  if (!runs.length) return EMPTY;
  const { maxWidth, letterSpacing, align } = options;
  const pieces: Piece[] = [];
  let items: Item[] = [];
  let lineWidth = 0;
  let lines = 0;
  let widest = 0;
  let top = 0;

  const finishLine = (last: TextStyle, wrapped = false) => {
    let high = items.length ? 0 : naturalLine(last.size);
    for (const { run } of items) {
      high = Math.max(high, run.kind === 'image' ? run.height : naturalLine(run.style.size));
    }
    // Blanks where a line wraps take no room. Those at the end of a text do: it may be one that is being typed.
    const end = wrapped ? items.findLastIndex(({ letter }) => letter !== ' ') + 1 : items.length;
    const width = items.slice(0, end).reduce((sum, item) => sum + item.width, end ? -letterSpacing : 0);
    const height = options.lineHeight > 0 ? Math.max(options.lineHeight, tallestImage(items)) : high;
    placeLine(items, pieces, lines, top + height / 2, letterSpacing);
    widest = Math.max(widest, width);
    lineWidths.push(width);
    top += height;
    lines++;
    items = [];
    lineWidth = 0;
  };
  const lineWidths: number[] = [];

  for (const run of runs) {
    if (run.kind === 'break') {
      finishLine(run.style);
      continue;
    }
    if (run.kind === 'image') {
      const width = run.width + letterSpacing;
      if (maxWidth > 0 && items.length && lineWidth + run.width > maxWidth) finishLine(run.style, true);
      items.push({ run, letter: '', width });
      lineWidth += width;
      continue;
    }
    const { font, size } = run.style;
    const table = fonts.table(font);
    const letters = splitCharacters(withStandIns(run.text));
    for (let i = 0; i < letters.length; i++) {
      const letter = letters[i]!;
      if (letter === '\n' || letter === '\r\n') {
        finishLine(run.style);
        continue;
      }
      const width = fonts.width(table, letter, font) * size + letterSpacing;
      if (maxWidth > 0 && items.length && lineWidth + width - letterSpacing > maxWidth + 0.01 && letter !== ' ') {
        let place = breakPlace(items, letter);
        if (place >= SHORT_LINE) {
          const tail = [...items.slice(place).map(item => item.letter), ...letters.slice(i, i + 3)].join('');
          // One character alone on the last line takes the one before it along.
          if (LONE.test(run === runs.at(-1) ? `${tail}\n` : tail) && LONE.test(`${items[place - 1]!.letter}\n`)) {
            place = breakPlace(items.slice(0, place - 1), items[place - 1]!.letter);
          }
        }
        const rest = items.splice(place);
        finishLine(run.style, true);
        items = rest;
        lineWidth = rest.reduce((sum, item) => sum + item.width, 0);
      }
      items.push({ run, letter, width });
      lineWidth += width;
    }
  }
  finishLine(runs.at(-1)!.style);

  if (align !== 'left') {
    const share = align === 'center' ? 0.5 : 1;
    for (const piece of pieces) piece.x += (widest - lineWidths[piece.line]!) * share;
  }
  return { pieces, lines, width: widest, height: top };
}

function tallestImage(items: readonly Item[]): number {
  return items.reduce((height, { run }) => (run.kind === 'image' ? Math.max(height, run.height) : height), 0);
}

/** Index of the first item that goes to the next line, before which the line may end. */
function breakPlace(items: readonly Item[], next: string): number {
  for (let i = items.length; i > 0; i--) {
    const after = i < items.length ? items[i]!.letter : next;
    const before = items[i - 1]!.letter;
    if (before === ' ') return i;
    if (after === ' ' || CLOSING.test(after) || OPENING.test(before)) continue;
    if (before === '\u00a0' || after === '\u00a0') continue;
    if (WORD.test(before) && WORD.test(after)) continue;
    return i;
  }
  // One word longer than the line: it breaks anywhere.
  return items.length;
}

/** Cuts a line into pieces of one run each, around the line's middle. */
function placeLine(items: readonly Item[], pieces: Piece[], line: number, middle: number, spacing: number): void {
  let x = 0;
  let piece: Piece | null = null;
  let run: Run | null = null;
  for (const item of items) {
    if (item.run !== run || item.run.kind === 'image' || !piece) {
      run = item.run;
      const { style } = run;
      const image = run.kind === 'image' ? run : null;
      piece = {
        line,
        x,
        y: image ? middle + image.height / 2 : middle + fonts.middle(style.font) * style.size,
        width: 0,
        height: image ? image.height : style.size,
        style,
        letters: [],
        offsets: [],
        ...(image && { src: image.src }),
      };
      pieces.push(piece);
    }
    if (item.letter) {
      piece.letters.push(item.letter);
      piece.offsets.push(x - piece.x);
    }
    piece.width = x + item.width - spacing - piece.x;
    x += item.width;
  }
}
