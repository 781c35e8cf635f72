import { readFile } from 'node:fs/promises';
import { fileURLToPath } from 'node:url';
import encode, { init } from '@jsquash/webp/encode.js';
import { isDraft } from './draft';
import type { Pixels } from './pixels';

let ready: Promise<void> | undefined;

/** The package fetches its code from the web by itself; here it lies on the disk. */
async function load(): Promise<void> {
  const at = fileURLToPath(import.meta.resolve('@jsquash/webp/codec/enc/webp_enc_simd.wasm'));
  await init(await WebAssembly.compile(await readFile(at)));
}

const quick = { lossless: 1, quality: 0, method: 0 };
const exact = { lossless: 1, quality: 75, method: 4, near_lossless: 60 };
const soft = { quality: 84, method: 6, alpha_quality: 90, use_sharp_yuv: 1 };

/**
 * Flat drawings are kept as they are but for what no eye sees. Scenery may lose a little, and so may all that would be
 * half as large again otherwise: that is where light and shade are soft.
 */
export async function toWebp({ width, height, data }: Pixels, lossy: boolean): Promise<Uint8Array> {
  ready ??= load();
  await ready;
  const bytes = new Uint8ClampedArray(data.buffer as ArrayBuffer, data.byteOffset, data.byteLength);
  const image = { width, height, data: bytes, colorSpace: 'srgb' } as ImageData;
  const write = async (options: Parameters<typeof encode>[1]) => new Uint8Array(await encode(image, options));
  if (isDraft) return write(quick);
  const small = await write(soft);
  // The exact form takes most of the time, and most images are too large in it. The quick one tells which.
  if (lossy || (await write(quick)).length > small.length * 3) return small;
  const whole = await write(exact);
  return whole.length > small.length * 1.5 ? small : whole;
}
