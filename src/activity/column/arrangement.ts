import type { Size } from '../../engine';

export interface Arrangement {
  /** Of the icons. */
  scale: number;
  /** What is seen, and what can be scrolled. */
  view: Size;
  content: Size;
  /** The centre of each icon, from the upper left corner, y downwards. */
  places: { x: number; y: number }[];
}

const MAX_ROWS = 3;
const SMALLEST = 0.8;

/**
 * Puts icons into the sky above the field. They fill rows, and shrink a little if that makes them fit. Where even that
 * is not enough they fill columns and scroll sideways, so that they never reach down to the figures.
 */
export function arrangeIcons(count: number, icon: Size, room: Size): Arrangement {
  const grid = (scale: number) => ({
    columns: Math.max(1, Math.floor(room.width / (icon.width * scale))),
    rows: Math.min(MAX_ROWS, Math.max(1, Math.floor(room.height / (icon.height * scale)))),
  });
  const fitting = [1, 0.9, SMALLEST].find(scale => grid(scale).columns * grid(scale).rows >= count);
  const scale = fitting ?? SMALLEST;
  const { columns, rows } = grid(scale);
  const step = icon.width * scale;
  const lineHeight = icon.height * scale;
  const used = fitting
    ? { columns: Math.min(count, columns), rows: Math.ceil(count / columns) }
    : { columns: Math.ceil(count / rows), rows };
  const content = { width: used.columns * step, height: used.rows * lineHeight };
  const places = Array.from({ length: count }, (_, i) => ({
    x: ((fitting ? i % columns : Math.floor(i / rows)) + 0.5) * step,
    y: ((fitting ? Math.floor(i / columns) : i % rows) + 0.5) * lineHeight,
  }));
  return { scale, content, view: { width: Math.min(used.columns, columns) * step, height: content.height }, places };
}
