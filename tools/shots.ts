// `npm run shots [-- NAME|FOLDER…] [--size 750x1624] [--host wechat]`: pictures of pages and widgets, with contact
// sheets. A folder stands for the layouts in it that have a sample; without names, that is `src`. Fails on any error.
import { existsSync, mkdirSync, readFileSync, rmSync } from 'node:fs';
import type { Page } from 'playwright-core';
import { launchChromium, needChromium } from './chromium';
import { contactSheet } from './contactSheet';
import { filesBelow } from './files';
import { serveSite } from './site';

const OUT = 'out/shots';
const PAGES_AT_ONCE = 3;
const ON_A_SHEET = 10;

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
  failed: boolean;
}

const namesOf = (word: string): string[] =>
  existsSync(word) ? filesBelow(word).flatMap(file => /(\w+)\.sample\.tsx?$/.exec(file)?.[1] ?? []) : [word];

async function takeAll(): Promise<Shot[]> {
  const chromium = needChromium();
  if ('missing' in chromium) throw new Error(chromium.missing);
  // A folder of its own: several may take pictures at once.
  const site = await serveSite({ folder: `out/shots-site-${process.pid}`, renew: false, pages: ['shots'] });
  const browser = await launchChromium(chromium.path);
  /** Shows a window and gives the errors that the page has met. */
  const show = async (page: Page, name: string): Promise<string[]> => {
    const query = new URLSearchParams({ name, still: '', ...(hostName && { host: hostName }) });
    await page.goto(`${site.url}/shots.html?${query}`);
    const ready = await page.waitForFunction(() => window.shotReady, null, { timeout: 60_000 });
    await page.evaluate(() => window.beforeShot?.());
    return (await ready.jsonValue())!.errors;
  };
  const shots: Shot[] = [];
  try {
    mkdirSync(OUT, { recursive: true });
    const queue = (words.length ? words : ['src']).flatMap(namesOf);
    // A tab is used again and again: a new one would start a process and compile the game once more.
    const work = async () => {
      const page = await browser.newPage({ viewport: { width, height } });
      await page.addInitScript(() => localStorage.clear());
      const thrown: string[] = [];
      page.on('pageerror', error => thrown.push(String(error)));
      page.on('console', message => message.type() === 'error' && thrown.push(message.text()));
      for (let name = queue.shift(); name; name = queue.shift()) {
        const errors = [...(await show(page, name)), ...thrown.splice(0)];
        const file = `${OUT}/${name}.png`;
        await page.screenshot({ path: file });
        shots.push({ name, file, failed: errors.length > 0 });
        console.log(`${file}${errors.length ? `\n  ${errors.join('\n  ')}` : ''}`);
      }
    };
    await Promise.all(Array.from({ length: Math.min(PAGES_AT_ONCE, queue.length) }, work));
  } finally {
    await browser.close();
    await site.close();
    rmSync(`out/shots-site-${process.pid}`, { recursive: true, force: true });
  }
  return shots.sort((a, b) => a.name.localeCompare(b.name));
}

const shots = await takeAll();
// Sheets stay small enough to be read.
for (let first = 0; shots.length > 1 && first < shots.length; first += ON_A_SHEET) {
  const file = `${OUT}/sheet${first ? first / ON_A_SHEET + 1 : ''}.png`;
  const some = shots.slice(first, first + ON_A_SHEET);
  const pictures = some.map(shot => readFileSync(shot.file));
  contactSheet(file, pictures, { shrink: 2, columns: ON_A_SHEET / 2 });
  console.log(`${file}: ${some.map(({ name }) => name).join(' ')}`);
}
process.exit(shots.some(({ failed }) => failed) ? 1 : 0);
