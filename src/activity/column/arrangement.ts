import type { Size } from '../../engine';

export interface Arrangement {
  /** Of the icons. */
  scale: number;
  /** What the icons cover. */
  size: Size;
  /** The centre of each icon that has room, from the upper left corner, y downwards. */
  places: { x: number; y: number }[];
}

const MAX_ROWS = 3;
const SMALLEST = 0.8;

/** Icons in rows of so many columns. */
export function inRows(count: number, columns: number, icon: Size, scale = 1): Arrangement {
  const [width, height] = [icon.width * scale, icon.height * scale];
  return {
    scale,
    size: { width: Math.min(count, columns) * width, height: Math.ceil(count / columns) * height },
    places: Array.from({ length: count }, (_, i) => ({
      x: ((i % columns) + 0.5) * width,
      y: (Math.floor(i / columns) + 0.5) * height,
    })),
  };
}

/**
 * Puts icons into the sky above the field. They fill rows, and shrink a little if that makes them fit. Where even that
 * is not enough there are fewer places than icons, so that they never reach down to the figures.
 */
export function arrangeIcons(count: number, icon: Size, room: Size): Arrangement {
  const columns = (scale: number) => Math.max(1, Math.floor(room.width / (icon.width * scale)));
  const rows = (scale: number) => Math.min(MAX_ROWS, Math.max(1, Math.floor(room.height / (icon.height * scale))));
  const scale = [1, 0.9].find(one => columns(one) * rows(one) >= count) ?? SMALLEST;
  return inRows(Math.min(count, columns(scale) * rows(scale)), columns(scale), icon, scale);
}
