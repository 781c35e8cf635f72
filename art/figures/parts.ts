import { createHash } from 'node:crypto';
import type { SlotData } from '../../src/engine/assets/format';
import { type Picture, type PictureTable, type Sheet, sheets } from '../picture';
import { lit, withOwnIds } from '../svg/draw';

/** Images in the order in which players need them. */
const order = Object.keys(sheets) as Sheet[];

/** Left, top, right, bottom of a drawing, y down, around the bone at 0,0. */
export type Box = [left: number, top: number, right: number, bottom: number];

/**
 * How deep light and shade reach into kinds of parts, 4 into all others. Legs grow out of a body without a seam, and
 * faces lie on heads.
 */
const depths: Record<string, number> = { head: 7, body: 7, mount: 7, leg: 0, wheel: 0, base: 0, face: 0, over: 0 };

/**
 * The drawn parts of all figures, each once: equal parts of different figures share a picture. It lies in the image of
 * the figure that players meet first.
 */
export class Parts {
  readonly pictures: PictureTable = {};

  constructor(private readonly bundle: string) {}

  /** Adds a part and answers its slot. */
  slot(name: string, bone: string, kind: string, box: Box, drawing: string, sheet: Sheet, light = false): SlotData {
    const depth = depths[kind] ?? 4;
    const body = depth ? lit(drawing, depth) : drawing;
    const [left, top, right, bottom] = box;
    const width = right - left;
    const height = bottom - top;
    const key = createHash('sha1')
      .update(box + withOwnIds(body))
      .digest('hex')
      .slice(0, 7);
    const path = `${this.bundle}/${kind}/${key}`;
    const known = this.pictures[path]?.();
    if (!known) {
      const moved = `<g transform="translate(${-left} ${-top})">${body}</g>`;
      const picture: Picture = { width, height, body: moved, sheet, ...(light && { light }) };
      this.pictures[path] = () => picture;
    } else if (order.indexOf(sheet) < order.indexOf(known.sheet!)) known.sheet = sheet;
    return { name, bone, sprite: path, x: (left + right) / 2, y: -(top + bottom) / 2 };
  }
}
