import type { Atlas } from './Atlas';
import { rowsOf } from './columns';
import type { BundleFile, SkeletonData, SpriteFrame } from './format';

/** A picture inside an atlas. Sizes are design units. */
export interface Picture {
  readonly path: string;
  readonly atlas: Atlas;
  /** Whole size, cut-off transparent edges included. */
  readonly width: number;
  readonly height: number;
  /** The part that is really there, from the upper left corner of the whole. */
  readonly x: number;
  readonly y: number;
  readonly w: number;
  readonly h: number;
  /** Its place in the atlas, from 0 to 1. */
  readonly u0: number;
  readonly v0: number;
  readonly u1: number;
  readonly v1: number;
  /** Left, top, right, bottom borders that keep their size. */
  readonly slice?: readonly [number, number, number, number];
  readonly light?: boolean;
}

export function pictureOf(path: string, atlas: Atlas, frame: SpriteFrame): Picture {
  const { w, h, scale = atlas.scale } = frame;
  const trim = frame.trim ?? { w, h, x: 0, y: 0 };
  return {
    path,
    atlas,
    width: trim.w / scale,
    height: trim.h / scale,
    x: trim.x / scale,
    y: trim.y / scale,
    w: w / scale,
    h: h / scale,
    u0: frame.x / atlas.width,
    v0: frame.y / atlas.height,
    u1: (frame.x + w) / atlas.width,
    v1: (frame.y + h) / atlas.height,
    ...(frame.light && { light: true }),
    ...(frame.slice && { slice: frame.slice.map(v => v / scale) as [number, number, number, number] }),
  };
}

/** A loaded bundle. Paths are relative to it. */
export class Bundle {
  private readonly pictures = new Map<string, Picture>();

  constructor(
    readonly name: string,
    private readonly file: BundleFile,
    readonly atlases: readonly Atlas[],
  ) {}

  /** Every path of a kind, for loading whole folders. */
  paths(kind: 'sprites' | 'skeletons' | 'sounds' | 'json', folder = ''): string[] {
    const inside = folder && !folder.endsWith('/') ? `${folder}/` : folder;
    const { [kind]: own, skeletonsIn, tables } = this.file;
    const more = { skeletons: skeletonsIn, json: tables, sprites: {}, sounds: {} }[kind];
    return Object.keys({ ...own, ...more }).filter(path => path.startsWith(inside));
  }

  picture(path: string): Picture | null {
    const known = this.pictures.get(path);
    if (known) return known;
    const frame = this.file.sprites && Object.hasOwn(this.file.sprites, path) ? this.file.sprites[path] : undefined;
    const atlas = frame && this.atlases[frame.a];
    if (!atlas) return null;
    const picture = pictureOf(`${this.name}/${path}`, atlas, frame);
    this.pictures.set(path, picture);
    return picture;
  }

  /** The bundle that holds a skeleton of this one. */
  bundleOf(skeleton: string): string {
    return own(this.file.skeletonsIn, skeleton) ?? this.name;
  }

  skeleton(path: string): SkeletonData | null {
    const data = own(this.file.skeletons, path);
    if (!data?.like) return data;
    // The first reader of a skeleton brings in the animations that it shares.
    const shared = own(this.file.skeletons, data.like);
    if (!shared) throw new Error(`Skeleton "${this.name}/${path}" is like "${data.like}", which does not exist`);
    data.animations = { ...shared.animations, ...data.animations };
    delete data.like;
    return data;
  }

  json(path: string): unknown {
    const columns = own(this.file.tables, path);
    if (columns) {
      (this.file.json ??= {})[path] = rowsOf(columns);
      delete this.file.tables![path];
    }
    return own(this.file.json, path);
  }

  /** The sound's file, relative to the `bundles` folder. */
  sound(path: string): string | null {
    return own(this.file.sounds, path);
  }
}

function own<T>(record: Record<string, T> | undefined, key: string): T | null {
  return record && Object.hasOwn(record, key) ? record[key]! : null;
}

/** Checks what the build wrote, so that a damaged file gives one clear line. Skeletons are checked when shown. */
export function parseBundle(name: string, data: unknown): BundleFile {
  const fail = (what: string): never => {
    throw new Error(`Bundle "${name}" is damaged: ${what}`);
  };
  if (typeof data !== 'object' || data === null || Array.isArray(data)) fail('it is not an object');
  const file = data as BundleFile;
  const atlases = file.atlases ?? [];
  if (!Array.isArray(atlases)) fail('"atlases" is not a list');
  for (const { file: image, width, height, scale } of atlases) {
    if (!image || !(width > 0) || !(height > 0) || !(scale > 0)) fail(`atlas "${image}" has no size or scale`);
  }
  for (const [path, frame] of Object.entries(file.sprites ?? {})) {
    if (!atlases[frame?.a] || !(frame.w >= 0) || !(frame.h >= 0)) fail(`sprite "${path}" has no place in an atlas`);
  }
  return file;
}
