import '../environment';
import { Texture, TextureSource, type WebGLRenderer } from 'pixi.js';
import { epoch } from '../display/View';
import { game } from '../game';
import { cssFont, type Font, fontKey } from './fonts';
import { drawStar, measureStar, STAR } from './star';

/** A character's image. Lengths are design units from the pen's place on the baseline, y down. */
export interface Glyph {
  texture: Texture;
  x: number;
  y: number;
  w: number;
  h: number;
  u0: number;
  v0: number;
  u1: number;
  v1: number;
  /** Pictures such as emoji keep their own colours; all others are white and take the text's. */
  colored: boolean;
}

const PAGE = 1024;
const FIRST_PAGES = 4;
/** No screen has room for more glyphs than fit into these. */
const MOST_PAGES = 12;
/**
 * Pixels of the font size at which characters are measured, whatever their own: the layout has already asked for it, and
 * another one takes the browser about as long as drawing the character.
 */
export const MEASURED = 100;
/** Pixels around a glyph. Small characters are up to one larger than the measure says, and none may touch its neighbour. */
const SPARE = 2;
const COLORED = /\p{Emoji_Presentation}|\ufe0f|\u20e3/u;
const BLANK = /^\s$/u;

type Canvas2d = CanvasRenderingContext2D | OffscreenCanvasRenderingContext2D;

/** Glyphs of about one height. They reach up to `x`, and up to `uploaded` on the GPU. */
interface Row {
  y: number;
  height: number;
  x: number;
  uploaded: number;
}

/** A shared image that fills with glyphs row by row. */
class Page {
  readonly texture: Texture;
  private readonly rows: Row[] = [];
  private top = 0;
  /** Rows with glyphs that the GPU has not seen yet. */
  private readonly dirty = new Set<Row>();

  constructor(readonly context: Canvas2d) {
    this.texture = new Texture({ source: new TextureSource({ width: PAGE, height: PAGE }) });
  }

  clear(): void {
    this.rows.length = 0;
    this.top = 0;
    this.context.clearRect(0, 0, PAGE, PAGE);
    this.dirty.clear();
  }

  /** Upper left corner of free room, or null when the page is full. */
  place(width: number, height: number): { x: number; y: number } | null {
    let row = this.rows.find(r => r.height >= height && r.height <= height * 1.3 + 2 && r.x + width <= PAGE);
    if (!row) {
      if (this.top + height > PAGE) return null;
      row = { y: this.top, height, x: 0, uploaded: 0 };
      this.rows.push(row);
      this.top += height;
    }
    const spot = { x: row.x, y: row.y };
    row.x += width;
    this.dirty.add(row);
    return spot;
  }

  /** Each piece of the image passes by the given canvas: the GPU takes that whole, and much faster than a part of a large one. */
  upload(renderer: WebGLRenderer, piece: Canvas2d): void {
    if (!this.dirty.size) return;
    const { gl, texture } = renderer;
    const state = texture as unknown as { _premultiplyAlpha: boolean; _activateLocation(unit: number): void };
    texture.bindSource(this.texture.source, 0);
    state._activateLocation(0);
    state._premultiplyAlpha = true;
    gl.pixelStorei(gl.UNPACK_PREMULTIPLY_ALPHA_WEBGL, true);
    for (const row of this.dirty) {
      // With a pixel all around: the edges of a glyph blend with it, and it may still hold a forgotten one.
      const x = Math.max(0, row.uploaded - 1);
      const y = Math.max(0, row.y - 1);
      const width = Math.min(PAGE, row.x + 1) - x;
      const height = Math.min(PAGE, row.y + row.height + 1) - y;
      // No pixels are read here: browsers that guard against fingerprinting answer that with noise.
      Object.assign(piece.canvas, { width, height });
      piece.drawImage(this.context.canvas, -x, -y);
      gl.texSubImage2D(gl.TEXTURE_2D, 0, x, y, gl.RGBA, gl.UNSIGNED_BYTE, piece.canvas);
      row.uploaded = row.x;
    }
    this.dirty.clear();
  }
}

/**
 * The glyphs on screen, each drawn once per font, size and outline into images that all texts share.
 * So texts cost no image of their own, change for free and are drawn together with the sprites around them.
 * When the images are full they start anew, and the texts that are still shown come back to fetch their glyphs.
 */
class Glyphs {
  /** Makes a canvas of the given size; absent without a screen. */
  createContext: ((size: number) => Canvas2d) | undefined;
  private scale = 1;
  private pages: Page[] = [];
  private maxPages = FIRST_PAGES;
  private lastReset = 0;
  private sets = new Map<string, Map<string, Glyph | null>>();
  private piece: Canvas2d | undefined;

  /** Pixels per design unit. */
  setScale(scale: number): void {
    if (scale === this.scale) return;
    this.scale = scale;
    this.reset();
  }

  get pixelsPerUnit(): number {
    return this.scale;
  }

  /** Forgets every glyph; shown texts ask again before the next picture. */
  reset(): void {
    this.sets.clear();
    for (const page of this.pages) page.clear();
    epoch.value++;
  }

  /** The glyphs of one font and size, with an outline or filled: hand it to `glyph`. */
  set(font: Font, size: number, outline: number): Map<string, Glyph | null> {
    const key = `${fontKey(font)}|${size}|${outline}`;
    let set = this.sets.get(key);
    if (!set) this.sets.set(key, (set = new Map()));
    return set;
  }

  /** The character's image; null for spaces. */
  glyph(set: Map<string, Glyph | null>, letter: string, font: Font, size: number, outline: number): Glyph | null {
    let glyph = set.get(letter);
    if (glyph === undefined) {
      glyph = BLANK.test(letter) || !this.createContext ? null : this.draw(letter, font, size, outline);
      set.set(letter, glyph);
    }
    return glyph;
  }

  private draw(letter: string, font: Font, size: number, outline: number): Glyph | null {
    const { scale } = this;
    const css = cssFont(font, size * scale);
    const line = outline * scale;
    const box = letter === STAR ? measureStar(font, MEASURED) : this.measure(letter, font);
    const room = (length: number) => Math.ceil((length * size * scale) / MEASURED + line) + SPARE;
    const left = room(box.left);
    const above = room(box.above);
    const width = left + room(box.right);
    const height = above + room(box.below);
    if (!(width > 0) || !(height > 0) || width > PAGE || height > PAGE) return null;
    const { page, x, y } = this.room(width, height);
    const { context } = page;
    context.font = css;
    context.fillStyle = context.strokeStyle = '#fff';
    if (letter === STAR) {
      drawStar(context, x + left, y + above, font, size * scale, line);
    } else {
      if (outline > 0) {
        context.lineWidth = line * 2;
        context.lineJoin = 'round';
        context.strokeText(letter, x + left, y + above);
      }
      context.fillText(letter, x + left, y + above);
    }
    return {
      texture: page.texture,
      x: -left / scale,
      y: -above / scale,
      w: width / scale,
      h: height / scale,
      u0: x / PAGE,
      v0: y / PAGE,
      u1: (x + width) / PAGE,
      v1: (y + height) / PAGE,
      colored: COLORED.test(letter) && hasColors(context.getImageData(x, y, width, height).data),
    };
  }

  private measure(letter: string, font: Font) {
    const { context } = this.pages[0] ?? this.addPage();
    context.font = cssFont(font, MEASURED);
    return extent(context.measureText(letter), MEASURED);
  }

  private room(width: number, height: number): { page: Page; x: number; y: number } {
    for (const page of this.pages) {
      const spot = page.place(width, height);
      if (spot) return { page, ...spot };
    }
    if (this.pages.length >= this.maxPages) {
      // Full again so soon means that all this is on screen at once.
      const now = game.time;
      if (now - this.lastReset < 10_000) this.maxPages = Math.min(MOST_PAGES, this.maxPages + 2);
      this.lastReset = now;
      if (this.pages.length >= this.maxPages) this.reset();
      return this.room(width, height);
    }
    const page = this.addPage();
    return { page, ...page.place(width, height)! };
  }

  private addPage(): Page {
    const page = new Page(this.createContext!(PAGE));
    this.pages.push(page);
    return page;
  }

  /** Brings new glyphs to the GPU. */
  upload(renderer: WebGLRenderer): void {
    if (!this.pages.length) return;
    this.piece ??= this.createContext!(1);
    for (const page of this.pages) page.upload(renderer, this.piece);
  }
}

/**
 * How far a glyph reaches from the pen's place. Where the platform tells nothing but its width, there is room to spare.
 */
function extent(box: TextMetrics, size: number): { left: number; right: number; above: number; below: number } {
  const spare = size / 8;
  return {
    left: box.actualBoundingBoxLeft ?? spare,
    right: box.actualBoundingBoxRight ?? box.width + spare,
    above: box.actualBoundingBoxAscent ?? size + spare,
    below: box.actualBoundingBoxDescent ?? size / 4 + spare,
  };
}

/** Some systems have emoji in black and white only. */
function hasColors(pixels: Uint8ClampedArray): boolean {
  for (let i = 0; i < pixels.length; i += 4) {
    if (pixels[i + 3]! > 128 && Math.abs(pixels[i]! - pixels[i + 2]!) > 16) return true;
  }
  return false;
}

export const glyphs = new Glyphs();
