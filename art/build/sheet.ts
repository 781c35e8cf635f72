import { createHash } from 'node:crypto';
import { MaxRectsPacker } from 'maxrects-packer/dist/maxrects-packer.mjs';
import type { Picture } from '../picture';
import { drawOnce } from './draft';
import { blank, copyPart, type Pixels, visiblePart } from './pixels';

const LARGEST = 2048;
/** Repeated edge pixels around each picture, against seams where it is stretched or scaled. */
const BLEED = 1;

/** What one job draws: pictures by path that may share images. */
export interface SheetJob {
  name: string;
  scale: number;
  lossy: boolean;
  /** Its images are also written at half their size, for screens with few pixels. */
  halved: boolean;
  pictures: Record<string, Picture>;
}

export interface SheetFrame {
  /** Index into `images`. */
  image: number;
  x: number;
  y: number;
  w: number;
  h: number;
  slice?: [number, number, number, number];
  trim?: { w: number; h: number; x: number; y: number };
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
function drawParts(pictures: [path: string, picture: Picture][], scale: number): Part[] {
  const parts = new Map<string, Part>();
  for (const [path, picture] of pictures) {
    const pixels = drawOnce(picture, scale);
    const part = picture.slice ? { x: 0, y: 0, w: pixels.width, h: pixels.height } : visiblePart(pixels);
    const size = `${pixels.width},${pixels.height},${picture.slice}`;
    const key = createHash('sha1').update(size).update(pixels.data).digest('hex');
    const same = parts.get(key);
    if (same) same.paths.push(path);
    else parts.set(key, { width: part.w + BLEED * 2, height: part.h + BLEED * 2, pixels, part, paths: [path] });
  }
  return [...parts.values()];
}

export function packSheet(job: SheetJob): Sheet {
  const byScale = new Map<number, [string, Picture][]>();
  for (const entry of Object.entries(job.pictures)) {
    const scale = entry[1].scale ?? job.scale;
    if (!byScale.has(scale)) byScale.set(scale, []);
    byScale.get(scale)!.push(entry);
  }
  const sheet: Sheet = { images: [], frames: {} };
  for (const [scale, pictures] of byScale) {
    const options = { smart: true, pot: false, square: false, allowRotation: false };
    const packer = new MaxRectsPacker<Part & { x: number; y: number }>(LARGEST, LARGEST, 1, options);
    packer.addArray(drawParts(pictures, scale).map(part => ({ ...part, x: 0, y: 0 })));
    for (const bin of packer.bins) {
      const pixels = blank(bin.width, bin.height);
      const image = sheet.images.push({ pixels, scale }) - 1;
      for (const { x: left, y: top, part, pixels: drawn, paths } of bin.rects) {
        const [x, y] = [left + BLEED, top + BLEED];
        copyPart(drawn, part, pixels, x, y, BLEED);
        const whole = part.w === drawn.width && part.h === drawn.height;
        const trim = { w: drawn.width, h: drawn.height, x: part.x, y: part.y };
        for (const path of paths) {
          const slice = job.pictures[path]!.slice?.map(border => Math.round(border * scale)) as SheetFrame['slice'];
          const place = { image, x, y, w: part.w, h: part.h };
          sheet.frames[path] = { ...place, ...(slice && { slice }), ...(!whole && { trim }) };
        }
      }
    }
  }
  return sheet;
}
