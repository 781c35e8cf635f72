import { createHash } from 'node:crypto';
import encode, { init } from '@jsquash/webp/encode.js';
import { MaxRectsPacker } from 'maxrects-packer/dist/maxrects-packer.mjs';
import type { Picture } from '../picture';
import { blank, copyPart, draw, type Pixels, visiblePart } from './pixels';

const LARGEST = 2048;
/** Repeated edge pixels around each picture, against seams where it is stretched or scaled. */
const BLEED = 1;

/** What one job draws: pictures by path that may share images. */
export interface SheetJob {
  name: string;
  scale: number;
  lossy: boolean;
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

export interface SheetResult {
  images: { file: string; width: number; height: number; scale: number; bytes: number }[];
  frames: Record<string, SheetFrame>;
}

interface Part {
  width: number;
  height: number;
  pixels: Pixels;
  part: { x: number; y: number; w: number; h: number };
  paths: string[];
}

let ready: Promise<unknown> | undefined;

async function toWebp(image: Pixels, lossy: boolean): Promise<Uint8Array> {
  ready ??= loadEncoder();
  await ready;
  const data = new Uint8ClampedArray(image.data.buffer as ArrayBuffer, image.data.byteOffset, image.data.byteLength);
  const picture = { data, width: image.width, height: image.height, colorSpace: 'srgb' } as ImageData;
  const options = lossy
    ? { quality: 84, method: 6, alpha_quality: 90, use_sharp_yuv: 1 }
    : { lossless: 1, quality: 90, method: 5 };
  return new Uint8Array(await encode(picture, options));
}

async function loadEncoder(): Promise<void> {
  const { readFile } = await import('node:fs/promises');
  const { fileURLToPath } = await import('node:url');
  const { simd } = await import('wasm-feature-detect');
  const file = (await simd()) ? 'webp_enc_simd.wasm' : 'webp_enc.wasm';
  const at = fileURLToPath(import.meta.resolve(`@jsquash/webp/codec/enc/${file}`));
  await init(await WebAssembly.compile(await readFile(at)));
}

/** Draws the pictures of a job, packs them and answers the encoded images with the place of each picture. */
export async function makeSheet(job: SheetJob): Promise<{ result: SheetResult; files: Map<string, Uint8Array> }> {
  const byScale = new Map<number, Record<string, Picture>>();
  for (const [path, picture] of Object.entries(job.pictures)) {
    const scale = picture.scale ?? job.scale;
    if (!byScale.has(scale)) byScale.set(scale, {});
    byScale.get(scale)![path] = picture;
  }
  const result: SheetResult = { images: [], frames: {} };
  const files = new Map<string, Uint8Array>();
  for (const [scale, pictures] of byScale) {
    const parts = new Map<string, Part>();
    for (const [path, picture] of Object.entries(pictures)) {
      const pixels = draw(picture, scale);
      const part = picture.slice ? { x: 0, y: 0, w: pixels.width, h: pixels.height } : visiblePart(pixels);
      const key = createHash('sha1')
        .update(`${pixels.width},${pixels.height},${picture.slice}`)
        .update(pixels.data)
        .digest('hex');
      const same = parts.get(key);
      if (same) same.paths.push(path);
      else parts.set(key, { width: part.w + BLEED * 2, height: part.h + BLEED * 2, pixels, part, paths: [path] });
    }
    const packer = new MaxRectsPacker<Part & { x: number; y: number }>(LARGEST, LARGEST, 1, {
      smart: true,
      pot: false,
      square: false,
      allowRotation: false,
    });
    packer.addArray([...parts.values()].map(part => ({ ...part, x: 0, y: 0 })) as never);
    for (const bin of packer.bins) {
      const image = blank(bin.width, bin.height);
      const index = result.images.length;
      for (const rect of bin.rects) {
        const { part, pixels, paths } = rect;
        const [x, y] = [rect.x + BLEED, rect.y + BLEED];
        copyPart(pixels, part, image, x, y, BLEED);
        const whole = part.w === pixels.width && part.h === pixels.height;
        for (const path of paths) {
          const slice = pictures[path]!.slice?.map(border => Math.round(border * scale)) as SheetFrame['slice'];
          result.frames[path] = {
            image: index,
            x,
            y,
            w: part.w,
            h: part.h,
            ...(slice && { slice }),
            ...(!whole && { trim: { w: pixels.width, h: pixels.height, x: part.x, y: part.y } }),
          };
        }
      }
      const data = await toWebp(image, job.lossy);
      const file = `${job.name}-${createHash('sha1').update(data).digest('hex').slice(0, 8)}.webp`;
      files.set(file, data);
      result.images.push({ file, width: image.width, height: image.height, scale, bytes: data.length });
    }
  }
  return { result, files };
}
