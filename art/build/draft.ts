import { createHash } from 'node:crypto';
import { existsSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import { deserialize, serialize } from 'node:v8';
import type { Picture } from '../picture';
import { draw, type Pixels } from './pixels';

const FOLDER = 'out/draft';

/** While this folder exists, every picture is drawn only once and images are hardly compressed: quick, but large. */
export const isDraft = existsSync(FOLDER);

const version = readFileSync(new URL('pixels.ts', import.meta.url));

/** Draws a picture; for a draft, takes it from the cache when it is there. */
export function drawOnce(picture: Picture, scale: number): Pixels {
  if (!isDraft) return draw(picture, scale);
  const file = `${FOLDER}/${createHash('sha1')
    .update(version)
    .update(JSON.stringify([picture, scale]))
    .digest('hex')}`;
  if (existsSync(file)) return deserialize(readFileSync(file)) as Pixels;
  const pixels = draw(picture, scale);
  // Another run may read it at any moment.
  writeFileSync(`${file}~${process.pid}`, serialize(pixels));
  renameSync(`${file}~${process.pid}`, file);
  return pixels;
}
