import { mkdirSync, writeFileSync } from 'node:fs';
import type { Browser } from 'playwright-core';
import { build } from 'vite';
import { buildSite } from './build';
import { launchChromium } from './chromium';
import { serveFolder } from './serve';

const ROUNDS = 9;
const FOLDER = 'out/bench/start';

/** The least that a page with PixiJS can do: one sprite and one text. */
const BARE = `<!doctype html><meta charset="utf-8"><style>body{margin:0}</style><body><script type="module">
import { Application, Assets, Sprite, Text } from 'pixi.js';
const app = new Application();
await app.init({ resizeTo: window, preference: 'webgl' });
document.body.append(app.canvas);
app.stage.addChild(new Sprite(await Assets.load('picture.png')), new Text({ text: '星野冒险' }));
app.render();
performance.mark('first-picture');
</script>`;

/** A single blue dot. */
const PICTURE = 'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNkYPj/HwADBwIAMCbHYQAAAABJRU5ErkJggg==';

async function buildBare(): Promise<void> {
  mkdirSync(`${FOLDER}/page`, { recursive: true });
  writeFileSync(`${FOLDER}/page/index.html`, BARE);
  await build({
    root: `${FOLDER}/page`,
    configFile: false,
    logLevel: 'warn',
    build: { outDir: '../bare', emptyOutDir: true, target: 'es2022' },
  });
  writeFileSync(`${FOLDER}/bare/picture.png`, Buffer.from(PICTURE, 'base64'));
}

/**
 * Milliseconds from the navigation to the first picture and to something that a player can use, and what was fetched
 * until the first picture, fonts and sounds aside.
 */
async function open(
  browser: Browser,
  url: string,
  last: string,
): Promise<{ time: number; usable: number; bytes: number }> {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 } });
  try {
    const page = await context.newPage();
    await page.goto(url, { waitUntil: 'commit' });
    await page.waitForFunction(mark => performance.getEntriesByName(mark).length > 0, last);
    return await page.evaluate(mark => {
      const [time, usable] = ['first-picture', mark].map(name => performance.getEntriesByName(name)[0]!.startTime);
      const files = [...performance.getEntriesByType('navigation'), ...performance.getEntriesByType('resource')];
      const counted = (files as PerformanceResourceTiming[]).filter(
        file => file.startTime < time! && !/\.(woff2|mp3|ogg|wav)$/.test(file.name),
      );
      const bytes = counted.reduce((sum, file) => sum + file.transferSize, 0);
      return { time: time!, usable: usable!, bytes };
    }, last);
  } finally {
    await context.close();
  }
}

const median = (values: number[]) => values.sort((a, b) => a - b)[values.length >> 1]!;

/**
 * How long the built game takes to its first picture, against a bare PixiJS page in the same browser, and from there to
 * the form in which a new player signs in.
 */
export default async function bench() {
  const browser = await launchChromium();
  await buildSite(`${FOLDER}/game`);
  await buildBare();
  const sites = { ours: await serveFolder(`${FOLDER}/game`), bare: await serveFolder(`${FOLDER}/bare`) };
  const times = { ours: [] as number[], login: [] as number[], bare: [] as number[] };
  let bytes = 0;
  try {
    for (let round = 0; round <= ROUNDS; round++) {
      for (const side of ['ours', 'bare'] as const) {
        const result = await open(browser, `${sites[side].url}/`, side === 'ours' ? 'usable' : 'first-picture');
        // The first round warms the browser up.
        if (round) times[side].push(result.time);
        if (side === 'bare') continue;
        if (round) times.login.push(result.usable - result.time);
        bytes = Math.max(bytes, result.bytes);
      }
    }
  } finally {
    await browser.close();
    await Promise.all([sites.ours.close(), sites.bare.close()]);
  }
  return [
    { name: 'start_ratio', value: median(times.ours) / median(times.bare), unit: 'x a bare PixiJS page', limit: 1.1 },
    { name: 'start_ms', value: median(times.ours), unit: 'ms to the first picture' },
    { name: 'picture_to_login_ms', value: median(times.login), unit: 'ms from there to the login form', limit: 300 },
    { name: 'start_kilobytes', value: bytes / 1024, unit: 'KB until the first picture', limit: 450 },
  ];
}
