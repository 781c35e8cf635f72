/** One picture of the game, drawn as SVG. All measures are design units. */
export interface Picture {
  width: number;
  height: number;
  /** SVG elements inside a view box from 0,0 to width,height. */
  body: string;
  /**
   * A larger drawing of which this picture shows a part, behind all else: its upper left corner lies at x, y. What would
   * lie outside must not be drawn as part of the body: the renderer breaks on unseen groups.
   */
  backdrop?: { width: number; height: number; body: string; x: number; y: number; scale: number };
  /** Something drawn around 0,0 in any size, such as a figure: shown as large as the box allows, over the body. */
  fit?: { body: string; x: number; y: number; width: number; height: number };
  /** Radius of corners that are cut off. */
  round?: number;
  /** Borders left, top, right, bottom that keep their size when the picture is stretched. */
  slice?: [number, number, number, number];
  /** It brightens what lies behind it instead of covering it. */
  light?: boolean;
  /** How it is written. `groups.ts` decides in which image. */
  sheet?: Sheet;
  /** Picture pixels per unit, when the sheet's own measure does not fit. */
  scale?: number;
}

/** Kinds of pictures, and how they are written. */
export const sheets = {
  /** All that the loading and login screens show. */
  start: { scale: 2 },
  /** Frames, buttons, bars and marks of every window. */
  ui: { scale: 2 },
  /** Icons of the first hour. */
  icons: { scale: 1.5 },
  /** Equipment of all qualities. */
  gear: { scale: 1.5 },
  /** Tiles of skills. */
  skills: { scale: 1.5 },
  /** Icons of later features. */
  more: { scale: 1.5 },
  /** Figures that the first chapters need. */
  figures: { scale: 1.75 },
  /** Figures that come later. */
  menagerie: { scale: 1.5 },
  /** What is caught in the pond; it is shown twice as large on the hook and in its popup. */
  fish: { scale: 2.25 },
  /** Large pictures: each fills an image of its own. */
  scenery: { scale: 1.25, lossy: true },
  /** Banners and posters of windows. */
  posters: { scale: 1.25, lossy: true },
  /** The large faces of the rune cards; a new one is shown half as large again. */
  cards: { scale: 1.75, lossy: true },
} as const satisfies Record<string, { scale: number; lossy?: boolean }>;
export type Sheet = keyof typeof sheets;

/** Pictures by path with their bundle ("Heads/head_1"). Drawn only when asked for. */
export type PictureTable = Record<string, () => Picture>;

export function toSvg(picture: Picture): string {
  const { width, height, body } = picture;
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${body}</svg>`;
}
