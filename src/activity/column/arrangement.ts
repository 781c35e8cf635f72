import type { Size } from '../../engine';

export interface Arrangement {
  /** What the icons cover. */
  size: Size;
  /** The centre of each icon that has room, from the upper left corner, y downwards. */
  places: { x: number; y: number }[];
}

/** Icons in rows of this many columns. */
export function inRows(count: number, columns: number, { width, height }: Size): Arrangement {
  return {
    size: { width: Math.min(count, columns) * width, height: Math.ceil(count / columns) * height },
    places: Array.from({ length: count }, (_, i) => ({
      x: ((i % columns) + 0.5) * width,
      y: (Math.floor(i / columns) + 0.5) * height,
    })),
  };
}

/**
 * Puts icons into one row of the sky, at their full size. Where more are to show than have room there are fewer places
 * than icons: the sky belongs to the fight.
 */
export function arrangeIcons(count: number, icon: Size, width: number): Arrangement {
  const columns = Math.max(1, Math.floor(width / icon.width));
  return inRows(Math.min(count, columns), columns, icon);
}
