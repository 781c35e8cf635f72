import type { Columns } from './columns';

/**
 * What the build writes for the engine to load: `out/public/bundles/NAME.json`, one file a bundle.
 * Paths inside a bundle are the part after the bundle's name: the sprite "Heads/head_1" is "head_1" of bundle "Heads".
 */
export interface BundleFile {
  /** Image files of the sprites, relative to the `bundles` folder. Bundles may share an image. */
  atlases?: AtlasFile[];
  sprites?: Record<string, SpriteFrame>;
  skeletons?: Record<string, SkeletonData>;
  /** Bundles that hold more of its skeletons, by their paths: each is fetched when one of them is first shown. */
  skeletonsIn?: Record<string, string>;
  /** Sound files by path, relative to the `bundles` folder. */
  sounds?: Record<string, string>;
  /** Plain data by path. */
  json?: Record<string, unknown>;
  /** Lists of plain objects by path, as `columnsOf` writes them. */
  tables?: Record<string, Columns>;
}

export interface AtlasFile {
  file: string;
  width: number;
  height: number;
  /** Picture pixels per design unit: a frame of 200 pixels at 2 shows as 100 units. */
  scale: number;
  /** The same image at half its width and height. */
  half?: string;
}

export interface SpriteFrame {
  /** Index into `atlases`. */
  a: number;
  /** Place in the image, in its pixels. */
  x: number;
  y: number;
  w: number;
  h: number;
  /** Pixels per design unit, when they are not the image's. */
  scale?: number;
  /** Nine-slice borders left, top, right, bottom, in its pixels. */
  slice?: [number, number, number, number];
  /** When transparent edges were cut off: whole size and the offset of the kept part, in its pixels. */
  trim?: { w: number; h: number; x: number; y: number };
  /** It brightens what lies behind it instead of covering it. */
  light?: boolean;
}

/** A skeleton with everything that moves it. Units are design units, angles degrees counter-clockwise, y up. */
export interface SkeletonData {
  /** Parents come before their children. */
  bones: BoneData[];
  /** In draw order, back to front. */
  slots: SlotData[];
  animations: Record<string, AnimationData>;
  /** Another skeleton of the same bundle with the same bones and slots, whose animations this one has too. */
  like?: string;
}

export interface BoneData {
  name: string;
  parent?: string;
  x?: number;
  y?: number;
  angle?: number;
  scaleX?: number;
  scaleY?: number;
}

export interface SlotData {
  name: string;
  bone: string;
  /** Sprite path with its bundle ("Spine/hero/head"); absent: nothing is drawn until an animation sets one. */
  sprite?: string;
  x?: number;
  y?: number;
  angle?: number;
  scaleX?: number;
  scaleY?: number;
  /** Tint as "#rrggbb". */
  color?: string;
  alpha?: number;
  /** Without a contour: shadows, and what lies within a figure. */
  bare?: boolean;
}

export interface AnimationData {
  /** Seconds. */
  duration: number;
  bones?: Record<string, BoneTimelines>;
  slots?: Record<string, SlotTimelines>;
  events?: { time: number; name: string }[];
}

/** Values are offsets to the set-up pose; scales are factors. */
export interface BoneTimelines {
  x?: Key[];
  y?: Key[];
  angle?: Key[];
  scaleX?: Key[];
  scaleY?: Key[];
}

export interface SlotTimelines {
  /** From 0 to 1, in place of the set-up's. */
  alpha?: Key[];
  /** A picture from each time on; an empty text hides the slot. */
  sprite?: { time: number; value: string }[];
}

/** `ease` shapes the way from this key to the next: an easing name of the tweens, "step" to jump; linear if absent. */
export interface Key {
  time: number;
  value: number;
  ease?: string;
}
