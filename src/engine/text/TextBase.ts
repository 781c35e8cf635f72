import { assets } from '../assets/assets';
import type { Picture } from '../assets/Bundle';
import { HeldImages } from '../assets/HeldImages';
import { Component } from '../Component';
import { type Color, opacityOf, parseColor } from '../display/color';
import { properties } from '../properties';
import { fonts } from './fonts';
import { type Layout, layOut, type Piece, type Run, type TextStyle } from './layout';
import { TextPainter } from './TextPainter';

export interface Outline {
  color: Color;
  width: number;
}

export interface Shadow {
  color: Color;
  /** Right and up. */
  x?: number;
  y?: number;
}

/** How numbers of one colour are drawn. */
export interface NumberLook {
  /** The colour of the text that this replaces. */
  of: Color;
  color: Color;
  outline: Outline;
  /** Keeps the edges of neighbouring digits apart. */
  letterSpacing: number;
  /** The least size of the text. In smaller digits the outline would fill the holes. */
  from: number;
}

/**
 * How text and node agree on a size. `grow`: the node takes the text's size. `wrap`: lines break at the node's
 * width and its height follows. `shrink`: the characters get smaller until the text fits into the node. `line`: as
 * `grow`, but characters get smaller, and the node no lower, where one line would be wider than `maxWidth`. `free`:
 * the node keeps its size and the text may stick out.
 */
export type TextFit = 'grow' | 'wrap' | 'shrink' | 'line' | 'free';

const SMALLEST = 8;

/** Texts that are shown: they measure themselves anew when a font arrives. */
const shown = new Set<TextBase>();

fonts.events.on('renewed', () => {
  for (const text of [...shown]) text.relayout();
});

/** What plain and rich texts share. The node's size is right as soon as a property is set, even to what it was. */
export abstract class TextBase extends Component {
  values: Record<string, unknown> = {};
  declare size: number;
  declare color: Color;
  /** A list of font families; empty: the game's own. */
  declare font: string;
  declare outline: Outline | null;
  declare shadow: Shadow | null;
  /** Distance between lines; 0: as the characters need. */
  declare lineHeight: number;
  declare letterSpacing: number;
  declare align: 'left' | 'center' | 'right';
  declare valign: 'top' | 'center' | 'bottom';
  declare fit: TextFit;
  /** Widest line of a text that grows; 0: any. For `line` it has to be given. */
  declare maxWidth: number;
  /** Lines that wrap are about equally long, so that no single character stands alone at the end. */
  declare balanced: boolean;
  declare grey: boolean;
  /** Gives the colour that is drawn in place of one without an outline, such as dark ink for pale colours on paper. */
  declare ink: ((color: number) => number) | null;
  /** The look of a plain text that is nothing but a number: digits bear an outline that dense characters do not. */
  declare numbers: NumberLook | null;

  static {
    properties(
      TextBase as unknown as { prototype: TextBase },
      {
        size: 24,
        color: 0xffffff,
        font: '',
        outline: null,
        shadow: null,
        lineHeight: 0,
        letterSpacing: 0,
        align: 'center',
        valign: 'center',
        fit: 'grow',
        maxWidth: 0,
        balanced: false,
        grey: false,
        ink: null,
        numbers: null,
      },
      'relayout',
    );
  }

  protected painter: TextPainter | null = null;
  private measured = 0;
  private measuring = false;
  /** The font size really used, smaller than `size` when the text had to shrink. */
  sizeInUse = 0;

  private readonly pictures = new Map<string, Picture | null>();
  private readonly images = new HeldImages();

  /** Fetches and keeps a picture that the text shows. The text is laid out anew when it comes. */
  protected keepPicture(path: string): void {
    if (this.pictures.has(path)) return;
    const here = assets.picture(path);
    this.pictures.set(path, here);
    if (here) this.keepImages();
    else this.find(path);
  }

  private find(path: string): void {
    assets.findPicture(path).then(picture => {
      if (this.life.destroyed) return;
      if (!picture) {
        assets.askAgain(path, () => this.find(path));
        return;
      }
      this.pictures.set(path, picture);
      this.keepImages();
      this.relayout();
    });
  }

  private keepImages(): void {
    if (!this.pictures.size) return;
    const shown = this.life.running ? [...this.pictures.values()] : [];
    this.images.keep(shown.flatMap(picture => picture?.atlas ?? []));
  }

  /** Whether a font has come since the text was measured. One that nobody sees does not notice by itself. */
  get outdated(): boolean {
    return this.measured > 0 && this.measured !== fonts.version;
  }

  /** The characters and pictures to lay out, at a font size. */
  protected abstract runs(size: number): Run[];

  get pieces(): readonly Piece[] {
    return this.painter?.layout?.pieces ?? [];
  }

  get lineCount(): number {
    return this.painter?.layout?.lines ?? 0;
  }

  /** The text's own size, whatever the node's. */
  get textWidth(): number {
    return this.painter?.layout?.width ?? 0;
  }

  /** Characters to draw; the rest only takes its room. */
  protected get shownCharacters(): number {
    return Number.POSITIVE_INFINITY;
  }

  /** The text's upper left corner in the node, y down. */
  protected get origin(): { x: number; y: number } {
    return { x: this.painter?.x ?? 0, y: this.painter?.y ?? 0 };
  }

  protected style(size: number, { color, outline }: Pick<this, 'color' | 'outline'> = this): TextStyle {
    const { shadow } = this;
    return {
      font: { family: this.font || fonts.family, bold: false, italic: false },
      size,
      color: parseColor(color),
      opacity: opacityOf(color),
      ...(outline &&
        outline.width > 0 && {
          outline: { color: parseColor(outline.color), opacity: opacityOf(outline.color), width: outline.width },
        }),
      ...(shadow && {
        shadow: {
          color: parseColor(shadow.color),
          opacity: opacityOf(shadow.color),
          x: shadow.x ?? 0,
          y: 0 - (shadow.y ?? -2),
        },
      }),
    };
  }

  /** Measures the text and gives the node its size. */
  relayout(): void {
    if (this.life.destroyed || this.measuring) return;
    this.measured = fonts.version;
    this.painter ??= new TextPainter(this.node);
    this.painter.grey = this.grey;
    this.painter.ink = this.ink;
    this.painter.shown = this.shownCharacters;
    const layout = this.measure();
    this.painter.layout = layout;
    if (layout.pieces.length) this.node.view.addPainter(this.painter);
    else this.node.view.removePainter(this.painter);
    this.measuring = true;
    if (this.fit === 'grow') this.node.setSize(layout.width, layout.height);
    else if (this.fit === 'line') this.node.setSize(layout.width, (layout.height * this.size) / this.sizeInUse);
    else if (this.fit === 'wrap') this.node.height = layout.height;
    this.measuring = false;
    this.place();
  }

  private measure(): Layout {
    const { size, fit, node } = this;
    this.sizeInUse = size;
    if (fit === 'line') {
      let line = this.layOut(size, 0);
      while (line.width > this.maxWidth && this.sizeInUse > SMALLEST) line = this.layOut(--this.sizeInUse, 0);
      return line;
    }
    if (fit !== 'shrink') return this.wrap(size, fit === 'wrap' ? node.width : this.maxWidth);
    const fits = (layout: Layout) => layout.width <= node.width + 0.5 && layout.height <= node.height + 0.5;
    const line = this.layOut(size, 0);
    if (fits(line) || node.width <= 0 || node.height <= 0) return line;
    const wrapped = this.layOut(size, node.width);
    if (fits(wrapped)) return wrapped;
    let low = SMALLEST;
    let high = size;
    let best: Layout | null = null;
    while (high - low > 0.5) {
      const middle = Math.round(low + high) / 2;
      const layout = this.layOut(middle, middle * 2.2 < node.height ? node.width : 0);
      if (fits(layout)) {
        best = layout;
        this.sizeInUse = low = middle;
      } else {
        high = middle;
      }
    }
    if (!best) this.sizeInUse = SMALLEST;
    return best ?? this.layOut(SMALLEST, 0);
  }

  private wrap(size: number, maxWidth: number): Layout {
    let best = this.layOut(size, maxWidth);
    if (!this.balanced || maxWidth <= 0 || best.lines < 2) return best;
    let low = best.width / 2;
    let high = best.width;
    while (high - low > size / 4) {
      const middle = (low + high) / 2;
      const layout = this.layOut(size, middle);
      if (layout.lines > best.lines) {
        low = middle;
      } else {
        best = layout;
        high = middle;
      }
    }
    return best;
  }

  /** Distance between the characters as they are now. */
  protected get spacing(): number {
    return this.letterSpacing;
  }

  private layOut(size: number, maxWidth: number): Layout {
    const lineHeight = (this.lineHeight * size) / this.size;
    return layOut(this.runs(size), { maxWidth, lineHeight, letterSpacing: this.spacing, align: this.align });
  }

  /** Puts the text where its alignment wants it within the node. */
  private place(): void {
    const { painter, node } = this;
    if (!painter?.layout) return;
    const left = { left: 0, center: 0.5, right: 1 }[this.align] * (node.width - painter.layout.width);
    const top = { top: 0, center: 0.5, bottom: 1 }[this.valign] * (node.height - painter.layout.height);
    painter.x = left - node.anchorX * node.width;
    painter.y = top + (node.anchorY - 1) * node.height;
    node.view.repaint();
  }

  override onSize(): void {
    if (this.measuring) return;
    if (this.fit === 'wrap' || this.fit === 'shrink') this.relayout();
    else this.place();
  }

  override onEnable(): void {
    shown.add(this);
    this.keepImages();
    if (this.outdated) this.relayout();
  }

  override onDisable(): void {
    shown.delete(this);
    this.keepImages();
  }

  override onDestroy(): void {
    if (this.painter && this.node.valid) this.node.view.removePainter(this.painter);
  }
}
