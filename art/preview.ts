import { mkdir, writeFile } from 'node:fs/promises';
import { encode } from 'fast-png';
import { blank, draw, lay, type Pixels } from './build/pixels';
import type { Picture, PictureTable } from './picture';
import { allPictures } from './pictures';

const folder = 'out/preview';

/** Pictures side by side on a plain ground, each at most `limit` pixels wide and high. */
export function contactSheet(pictures: Picture[], limit: number, width = 1500, ground = [120, 160, 150]): Pixels {
  const images = pictures.map(p => draw(p, Math.min(limit / p.width, limit / p.height, 2)));
  const places: { image: Pixels; x: number; y: number }[] = [];
  let [x, y, row] = [10, 10, 0];
  for (const image of images) {
    if (x + image.width > width - 10) [x, y, row] = [10, y + row + 10, 0];
    places.push({ image, x, y });
    x += image.width + 10;
    row = Math.max(row, image.height);
  }
  const sheet = blank(width, y + row + 10);
  for (let i = 0; i < sheet.data.length; i += 4) sheet.data.set([...ground, 255], i);
  for (const place of places) lay(place.image, sheet, place.x, place.y);
  return sheet;
}

export async function savePng(name: string, pixels: Pixels): Promise<void> {
  await mkdir(folder, { recursive: true });
  await writeFile(
    `${folder}/${name}.png`,
    encode({ width: pixels.width, height: pixels.height, data: pixels.data, channels: 4 }),
  );
}

async function main(only: string[]): Promise<void> {
  const groups = new Map<string, PictureTable>();
  for (const [path, make] of Object.entries(allPictures())) {
    const bundle = path.slice(0, path.indexOf('/'));
    if (only.length && !only.some(word => path.startsWith(word))) continue;
    if (!groups.has(bundle)) groups.set(bundle, {});
    groups.get(bundle)![path] = make;
  }
  for (const [bundle, table] of groups) {
    const pictures = Object.values(table).map(make => make());
    const large = pictures.some(p => p.width > 400);
    await savePng(bundle, contactSheet(pictures, large ? 700 : 130));
    console.log(`${folder}/${bundle}.png: ${pictures.length} pictures`);
  }
}

if (import.meta.filename === process.argv[1]) await main(process.argv.slice(2));
