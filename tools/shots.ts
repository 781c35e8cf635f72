// `npm run shots [-- NAME…] [--size 750x1624] [--host wechat]`: pictures of pages and widgets, with a contact sheet.
// Without names all layouts that have a sample or are registered pages.
import { mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { decode, encode } from 'fast-png';
import { launchChromium, needChromium } from './chromium';
import { serveSite } from './site';

const OUT = 'out/shots';
const PAGES_AT_ONCE = 4;

const words = process.argv.slice(2);
const option = (name: string): string | undefined => {
  const at = words.indexOf(`--${name}`);
  return at < 0 ? undefined : words.splice(at, 2)[1];
};
const [width = 750, height = 1624] = (option('size') ?? '750x1624').split('x').map(Number);
const hostName = option('host');

interface Shot {
  name: string;
  file: string;
}

async function takeAll(): Promise<Shot[]> {
  const chromium = needChromium();
  if ('missing' in chromium) throw new Error(chromium.missing);
  // A folder of its own: several may take pictures at once.
  const site = await serveSite({ folder: `out/shots-site-${process.pid}`, renew: false });
  const browser = await launchChromium(chromium.path);
  const open = async (name: string) => {
    const page = await browser.newPage({ viewport: { width, height } });
    const query = new URLSearchParams({ name, ...(hostName && { host: hostName }) });
    await page.goto(`${site.url}/shots.html?${query}`);
    const ready = await page.waitForFunction(() => window.shotReady, null, { timeout: 60_000 });
    await page.waitForLoadState('networkidle');
    await page.evaluate(() => window.beforeShot?.());
    await page.waitForTimeout(300);
    return { page, errors: (await ready.jsonValue())!.errors };
  };
  const shots: Shot[] = [];
  try {
    mkdirSync(OUT, { recursive: true });
    let names = words;
    if (!names.length) {
      const { page } = await open('');
      names = (await page.evaluate(() => window.layoutNames)) ?? [];
      await page.close();
    }
    const queue = [...names];
    const work = async () => {
      for (let name = queue.shift(); name; name = queue.shift()) {
        const { page, errors } = await open(name);
        const file = `${OUT}/${name}.png`;
        await page.screenshot({ path: file });
        await page.close();
        shots.push({ name, file });
        console.log(`${file}${errors.length ? `\n  ${errors.join('\n  ')}` : ''}`);
      }
    };
    await Promise.all(Array.from({ length: PAGES_AT_ONCE }, work));
  } finally {
    await browser.close();
    await site.close();
    rmSync(`out/shots-site-${process.pid}`, { recursive: true, force: true });
  }
  return shots.sort((a, b) => a.name.localeCompare(b.name));
}

/** All pictures side by side at a third of their size. */
function contactSheet(shots: Shot[]): void {
  const shrink = 3;
  const columns = Math.min(6, shots.length);
  const [cellW, cellH] = [Math.floor(width / shrink) + 10, Math.floor(height / shrink) + 10];
  const sheetW = columns * cellW;
  const sheetH = Math.ceil(shots.length / columns) * cellH;
  const data = new Uint8Array(sheetW * sheetH * 3).fill(40);
  shots.forEach(({ file }, index) => {
    const image = decode(readFileSync(file));
    const left = (index % columns) * cellW + 5;
    const top = Math.floor(index / columns) * cellH + 5;
    for (let y = 0; y + shrink <= image.height; y += shrink) {
      for (let x = 0; x + shrink <= image.width; x += shrink) {
        for (let c = 0; c < 3; c++) {
          let sum = 0;
          for (let dy = 0; dy < shrink; dy++) {
            for (let dx = 0; dx < shrink; dx++)
              sum += image.data[((y + dy) * image.width + x + dx) * image.channels + c]!;
          }
          data[((top + y / shrink) * sheetW + left + x / shrink) * 3 + c] = sum / shrink ** 2;
        }
      }
    }
  });
  writeFileSync(`${OUT}/sheet.png`, encode({ width: sheetW, height: sheetH, data, channels: 3 }));
  console.log(`${OUT}/sheet.png`);
}

const shots = await takeAll();
if (shots.length > 1) contactSheet(shots);
process.exit(0);
