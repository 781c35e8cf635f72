// `npm run shots [-- NAME|FOLDER…] [--size 750x1624] [--host wechat]`: pictures of pages and widgets, with contact
// sheets. A folder stands for the layouts in it that have a sample; without names, that is `src`. Fails on any error.
import { existsSync, mkdirSync, readFileSync, rmSync } from 'node:fs';
import type { Page } from 'playwright-core';
import { readOptions } from '../server/options';
import { endWithoutChromium, launchChromium } from './chromium';
import { contactSheet } from './contactSheet';
import { filesBelow } from './files';
import { serveSite } from './site';

const OUT = 'out/shots';
const PAGES_AT_ONCE = 3;
const ON_A_SHEET = 10;

const HELP = `npm run shots -- [NAME|FOLDER…] [options]
  Without names: every page and widget that has a sample.
  --size 750x1624  the screen
  --host wechat    a stand-in platform`;

const { values, positionals: words } = readOptions(
  HELP,
  { size: { type: 'string', default: '750x1624' }, host: { type: 'string' } },
  'any',
);
const [width = 0, height = 0] = values.size.split('x').map(Number);
if (!(width > 0 && height > 0)) {
  console.error(HELP);
  process.exit(1);
}

const namesIn = (path: string, kind: string): string[] =>
  filesBelow(path).flatMap(file => new RegExp(`(\\w+)\\.${kind}\\.tsx?$`).exec(file)?.[1] ?? []);

const queue = (words.length ? words : ['src']).flatMap(word => (existsSync(word) ? namesIn(word, 'sample') : [word]));
if (!queue.length) {
  console.error(
    `No layout in ${words.join(' ')} has a sample (NAME.sample.ts). Other windows are taken by their name.`,
  );
  process.exit(1);
}
const layouts = namesIn('src', 'prefab');
const unknown = queue.find(name => !layouts.includes(name));
if (unknown) {
  const alike = layouts.filter(name => name.toLowerCase().includes(unknown.toLowerCase()));
  console.error(
    `There is no window or widget "${unknown}".${alike.length ? ` Did you mean ${alike.join(', ')}?` : ''}`,
  );
  process.exit(1);
}
endWithoutChromium();

interface Shot {
  name: string;
  file: string;
  failed: boolean;
}

async function takeAll(): Promise<Shot[]> {
  const browser = await launchChromium();
  // A folder of its own: several may take pictures at once.
  const site = await serveSite({ folder: `out/shots-site-${process.pid}`, renew: false, first: 'shots' });
  /** Shows a window and gives the errors that the page has met. */
  const show = async (page: Page, name: string): Promise<string[]> => {
    const query = new URLSearchParams({ name, still: '', ...(values.host && { host: values.host }) });
    await page.goto(`${site.url}/shots.html?${query}`);
    const ready = await page.waitForFunction(() => window.shotReady, null, { timeout: 60_000 });
    await page.evaluate(() => window.beforeShot?.());
    return (await ready.jsonValue())!.errors;
  };
  const shots: Shot[] = [];
  try {
    mkdirSync(OUT, { recursive: true });
    // A tab is used again and again: a new one would start a process and compile the game once more.
    const work = async () => {
      const page = await browser.newPage({ viewport: { width, height } });
      await page.addInitScript(() => localStorage.clear());
      const thrown: string[] = [];
      page.on('pageerror', error => thrown.push(String(error)));
      page.on('console', message => message.type() === 'error' && thrown.push(message.text()));
      for (let name = queue.shift(); name; name = queue.shift()) {
        // Of a page that never gets ready, the picture and what it threw tell why.
        const met = await show(page, name).catch(error => [String(error)]);
        const errors = [...thrown.splice(0), ...met];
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
