import { readFile } from 'node:fs/promises';
import { fileURLToPath } from 'node:url';
import encodeJpeg, { init as initJpeg } from '@jsquash/jpeg/encode.js';
import decodeWebp, { init as initWebp } from '@jsquash/webp/decode.js';
import { encode as encodePng } from 'fast-png';

let ready: Promise<unknown> | undefined;

/** The packages fetch their code from the web by themselves; here it lies on the disk. */
async function load(): Promise<void> {
  const compile = async (file: string) =>
    WebAssembly.compile(await readFile(fileURLToPath(import.meta.resolve(`@jsquash/${file}`))));
  await initWebp(await compile('webp/codec/dec/webp_dec.wasm'));
  await initJpeg(await compile('jpeg/codec/enc/mozjpeg_enc.wasm'));
}

/** A WebP image in a format that everything reads: JPEG when nothing shines through, else PNG. */
export async function plainImage(webp: Uint8Array): Promise<{ type: 'jpg' | 'png'; data: Uint8Array }> {
  ready ??= load();
  await ready;
  const image = await decodeWebp(Uint8Array.from(webp).buffer);
  if (image.data.every((value, i) => i % 4 !== 3 || value === 255)) {
    return { type: 'jpg', data: new Uint8Array(await encodeJpeg(image, { quality: 85 })) };
  }
  const { width, height } = image;
  // PNG keeps everything, also what nobody sees: colours where the image is transparent, and their finest steps.
  const data = image.data.map((value, i, all) => {
    if (i % 4 === 3) return value;
    return all[i | 3] === 0 ? 0 : Math.round(value / 4) * 4;
  });
  return { type: 'png', data: encodePng({ width, height, data, channels: 4 }, { zlib: { level: 9 } }) };
}
