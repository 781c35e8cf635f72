import { createHash } from 'node:crypto';
import { MaxRectsPacker } from 'maxrects-packer/dist/maxrects-packer.mjs';
import type { ScaledPicture } from '../groups';
import { drawOnce } from './draft';
import { blank, copyPart, type Pixels, visiblePart } from './pixels';

/** Repeated edge pixels around each picture, against seams where it is stretched or scaled. */
const BLEED = 1;

/** What one job draws: pictures by path that may share images. */
export interface SheetJob {
  name: string;
  /** Longest side of an image in pixels. Only a single larger picture exceeds it. */
  largest: number;
  lossy: boolean;
  /** Its images are also written at half their size, for screens with few pixels. */
  halved: boolean;
  pictures: Record<string, ScaledPicture>;
}

export interface SheetFrame {
  /** Index into `images`. */
  image: number;
  /** When it is not the image's own. */
  scale?: number;
  x: number;
  y: number;
  w: number;
  h: number;
  slice?: [number, number, number, number];
  trim?: { w: number; h: number; x: number; y: number };
  light?: boolean;
}

/** A job's images, not yet encoded, with the place of each picture. */
export interface Sheet {
  images: { pixels: Pixels; scale: number }[];
  frames: Record<string, SheetFrame>;
}

interface Part {
  width: number;
  height: number;
  pixels: Pixels;
  part: { x: number; y: number; w: number; h: number };
  paths: string[];
}

/** Draws pictures; those that look the same become one part with several paths. */
function drawParts(pictures: SheetJob['pictures']): Part[] {
  const parts = new Map<string, Part>();
  for (const [path, picture] of Object.entries(pictures)) {
    const { scale } = picture;
    const pixels = drawOnce(picture, scale);
    const part = picture.slice ? { x: 0, y: 0, w: pixels.width, h: pixels.height } : visiblePart(pixels);
    const size = `${pixels.width},${pixels.height},${scale},${picture.slice}`;
    const key = createHash('sha1').update(size).update(pixels.data).digest('hex');
    const same = parts.get(key);
    if (same) same.paths.push(path);
    else parts.set(key, { width: part.w + BLEED * 2, height: part.h + BLEED * 2, pixels, part, paths: [path] });
  }
  return [...parts.values()];
}

type Packer = MaxRectsPacker<Part & { x: number; y: number }>;

/**
 * Packs parts into as few images as hold them. Those that follow each other lie in the same image: windows mostly show
 * neighbours.
 */
function pack(parts: Part[], largest: number): Packer['bins'] {
  const area = ({ width, height }: Part) => (width + 1) * (height + 1);
  const total = parts.reduce((sum, part) => sum + area(part), 0);
  const limit = Math.max(largest, ...parts.flatMap(({ width, height }) => [width, height]));
  for (let count = Math.ceil(total / limit ** 2); ; count++) {
    const runs = Array.from({ length: count }, (): Part[] => []);
    let before = 0;
    for (const part of parts) {
      runs[Math.floor(((before + area(part) / 2) / total) * count)]!.push(part);
      before += area(part);
    }
    const packers = runs.map(run => {
      const options = { smart: true, pot: false, square: false, allowRotation: false };
      const packer: Packer = new MaxRectsPacker(limit, limit, 1, options);
      packer.addArray(run.map(part => ({ ...part, x: 0, y: 0 })));
      return packer;
    });
    if (count >= parts.length || packers.every(({ bins }) => bins.length < 2))
      return packers.flatMap(({ bins }) => bins);
  }
}

export function packSheet(job: SheetJob): Sheet {
  const sheet: Sheet = { images: [], frames: {} };
  for (const bin of pack(drawParts(job.pictures), job.largest)) {
    const pixels = blank(bin.width, bin.height);
    const { scale } = job.pictures[bin.rects[0]!.paths[0]!]!;
    const image = sheet.images.push({ pixels, scale }) - 1;
    for (const { x: left, y: top, part, pixels: drawn, paths } of bin.rects) {
      const [x, y] = [left + BLEED, top + BLEED];
      copyPart(drawn, part, pixels, x, y, BLEED);
      const whole = part.w === drawn.width && part.h === drawn.height;
      const trim = { w: drawn.width, h: drawn.height, x: part.x, y: part.y };
      for (const path of paths) {
        const picture = job.pictures[path]!;
        const slice = picture.slice?.map(border => Math.round(border * picture.scale)) as SheetFrame['slice'];
        const place = { image, x, y, w: part.w, h: part.h };
        const own = { ...(picture.scale !== scale && { scale: picture.scale }), ...(picture.light && { light: true }) };
        sheet.frames[path] = { ...place, ...own, ...(slice && { slice }), ...(!whole && { trim }) };
      }
    }
  }
  return sheet;
}
