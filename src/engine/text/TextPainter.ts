import type { Texture } from 'pixi.js';
import { assets } from '../assets/assets';
import { indicesFor, plain, setQuad, setSize, WHITE } from '../display/quads';
import { type Painter, Part } from '../display/View';
import type { Node } from '../Node';
import { glyphs } from './glyphs';
import type { Layout, Piece } from './layout';

/** A part that fills with the quads of one image and colour. */
interface Batch {
  part: Part;
  count: number;
}

/** Shadows lie behind all outlines and these behind all glyphs, also across neighbours. */
const LAYERS = 4;

/** Draws a laid-out text from the shared glyphs. */
export class TextPainter implements Painter {
  parts: Part[] = [];
  /** The text with the place of its upper left corner in the node, y down. */
  layout: Layout | null = null;
  x = 0;
  y = 0;
  grey = false;
  ink: ((color: number) => number) | null = null;
  /** Glyphs from the beginning that are drawn. */
  shown = Number.POSITIVE_INFINITY;
  /** Every part ever needed, always used in the same order: the draw list knows each by its size. */
  private readonly made: Part[] = [];
  /** The parts of the layer under work. */
  private readonly open: Batch[] = [];

  constructor(private readonly node: Node) {}

  paint(): void {
    this.parts = [];
    if (!this.layout) return;
    for (let layer = 0; layer < LAYERS; layer++) {
      this.open.length = 0;
      let left = this.shown;
      for (const piece of this.layout.pieces) {
        if (left <= 0) break;
        this.paintPiece(piece, layer, left);
        left -= piece.letters.length;
      }
      for (const { part, count } of this.open) finish(part, count);
    }
  }

  private paintPiece(whole: Piece, layer: number, most: number): void {
    const piece = most < whole.letters.length ? shorten(whole, most) : whole;
    const { style } = piece;
    const color = this.ink && !style.outline ? this.ink(style.color) : style.color;
    const x = this.x + piece.x;
    const y = this.y + piece.y;
    if (piece.src !== undefined) {
      if (layer === 3) this.paintImage(piece, x, y);
      return;
    }
    if (layer === 0) {
      const { shadow, outline } = style;
      if (!shadow) return;
      const opacity = shadow.opacity * style.opacity;
      this.letters(piece, x + shadow.x, y + shadow.y, outline?.width ?? 0, shadow.color, opacity, layer);
    } else if (layer === 1) {
      const { outline } = style;
      if (outline) this.letters(piece, x, y, outline.width, outline.color, outline.opacity * style.opacity, layer);
    } else if (layer === 2) {
      if (style.underline) {
        const line = Math.max(1, style.size / 14);
        const top = y + style.size * 0.12;
        const batch = this.batch(plain, color, style.opacity);
        addQuad(batch, x, top, x + piece.width, top + line, WHITE, 0.5, WHITE, 0.5);
      }
    } else {
      this.letters(piece, x, y, 0, color, style.opacity, layer);
    }
  }

  private letters(
    piece: Piece,
    x: number,
    y: number,
    outline: number,
    color: number,
    opacity: number,
    layer: number,
  ): void {
    const { font, size } = piece.style;
    const { pixelsPerUnit } = glyphs;
    const set = glyphs.set(font, size, outline);
    const count = piece.letters.length;
    let batch: Batch | undefined;
    for (let i = 0; i < count; i++) {
      const glyph = glyphs.glyph(set, piece.letters[i]!, font, size, outline);
      if (!glyph || (glyph.colored && layer !== 3)) continue;
      // Whole pixels from glyph to glyph keep them all equally sharp.
      const left = x + Math.round(piece.offsets[i]! * pixelsPerUnit) / pixelsPerUnit + glyph.x;
      const top = y + glyph.y;
      const tint = glyph.colored ? 0xffffff : color;
      if (batch?.part.texture !== glyph.texture || batch.part.tint !== tint) {
        batch = this.batch(glyph.texture, tint, opacity);
        grow(batch.part, batch.count + count - i);
      }
      const { u0, v0, u1, v1 } = glyph;
      setQuad(batch.part, batch.count++, left, top, left + glyph.w, top + glyph.h, u0, v0, u1, v1);
    }
  }

  private paintImage(piece: Piece, x: number, y: number): void {
    const picture = assets.picture(piece.src!);
    if (!picture) return;
    const sx = piece.width / picture.width;
    const sy = piece.height / picture.height;
    const left = x + picture.x * sx;
    const top = y - piece.height + picture.y * sy;
    const batch = this.batch(picture.atlas.texture, 0xffffff, piece.style.opacity);
    const { u0, v0, u1, v1 } = picture;
    addQuad(batch, left, top, left + picture.w * sx, top + picture.h * sy, u0, v0, u1, v1);
  }

  private batch(texture: Texture, color: number, opacity: number): Batch {
    for (const batch of this.open) {
      const { part } = batch;
      if (part.texture === texture && part.tint === color && part.alpha === opacity) return batch;
    }
    const part = (this.made[this.parts.length] ??= new Part(this.node.view));
    part.texture = texture;
    part.tint = color;
    part.alpha = opacity;
    part.roundPixels = this.grey ? 2 : glyphs.pixelsPerUnit < 1.3 ? 1 : 0;
    this.parts.push(part);
    const batch = { part, count: 0 };
    this.open.push(batch);
    return batch;
  }
}

/** The beginning of a piece. */
function shorten(piece: Piece, letters: number): Piece {
  return { ...piece, letters: piece.letters.slice(0, letters), width: piece.offsets[letters] ?? piece.width };
}

function addQuad(
  batch: Batch,
  x0: number,
  y0: number,
  x1: number,
  y1: number,
  u0: number,
  v0: number,
  u1: number,
  v1: number,
): void {
  grow(batch.part, batch.count + 1);
  setQuad(batch.part, batch.count++, x0, y0, x1, y1, u0, v0, u1, v1);
}

/** Makes room for this many quads, keeping those that are there. */
function grow(part: Part, quads: number): void {
  if (part.positions.length >= quads * 8) return;
  const length = Math.max(8, quads * 2) * 8;
  const { positions, uvs } = part;
  // One buffer for both: making one costs more than filling it.
  const both = new Float32Array(length * 2);
  part.positions = both.subarray(0, length);
  part.positions.set(positions);
  part.uvs = both.subarray(length);
  part.uvs.set(uvs);
}

/**
 * A text that gets some glyphs more or fewer, as numbers and the rows of lists do, keeps its place in the draw list:
 * unused quads are flat.
 */
function finish(part: Part, count: number): void {
  const before = part.indexSize / 6;
  const quads = count <= before && count * 4 >= before ? before : Math.ceil(count / 8) * 8;
  grow(part, quads);
  part.positions.fill(0, count * 8, quads * 8);
  part.indices = indicesFor(quads);
  setSize(part, quads * 4, quads * 6);
}
