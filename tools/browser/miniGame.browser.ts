import { writeFileSync } from 'node:fs';
import { runInNewContext } from 'node:vm';
import { decode } from 'fast-png';
import type { Page, Worker } from 'playwright-core';
import { build } from 'vite';
import { afterAll, beforeAll, expect, it, onTestFailed } from 'vitest';
import { buildMiniGame } from '../miniGame';
import { type BuiltGame, openBuiltGame } from './builtGame';
import type { Phone, PhoneParts } from './phone';

// The built mini-games on a played phone, beside the page in the browser: both must look alike.

const folder = 'out/browser/miniGame';
const screen = { width: 240, height: 520 };
/** The loading screen stays until this can be read. */
const held = 'bundles/ui.json';

let built: BuiltGame;

beforeAll(async () => {
  built = await openBuiltGame(folder);
  await build({
    logLevel: 'error',
    publicDir: false,
    build: {
      outDir: `${folder}/phone`,
      lib: { entry: 'tools/browser/phone.ts', formats: ['iife'], name: 'exports', fileName: () => 'phone.js' },
    },
  });
  writeFileSync(
    `${folder}/phone/index.html`,
    '<link rel="icon" href="data:,"><style>body { margin: 0 }</style><canvas></canvas>',
  );
});

afterAll(() => built?.close());

interface Global {
  phone: Phone;
  game: typeof import('../../src/engine').game;
}

async function openPage(platform: string) {
  const page = await built.browser.newPage({ viewport: screen });
  let release = () => {};
  const released = new Promise<void>(resolve => (release = resolve));
  await page.route(`**/${held.replace('.', '-*.')}`, async route => released.then(() => route.continue()));
  await page.goto(`${built.url}/?host=${platform}`, { waitUntil: 'commit' });
  return { page, release };
}

async function openPhone(platform: PhoneParts['platform']) {
  const page = await built.browser.newPage({ viewport: screen });
  const errors: string[] = [];
  page.on('console', message => message.type() === 'error' && errors.push(message.text()));
  await page.goto(`${built.url}/phone/`);
  const started = page.waitForEvent('worker');
  const language = runInNewContext('Object.getOwnPropertyNames(globalThis)') as string[];
  const system = platform === 'wechat' ? ('ios' as const) : ('android' as const);
  const parts = { ...screen, platform, system, folder: `${built.url}/${platform}`, held, language };
  await page.evaluate(parts => {
    const glass = document.querySelector('canvas')!.transferControlToOffscreen();
    new Worker('phone.js').postMessage({ ...parts, glass }, [glass]);
  }, parts);
  return { page, worker: await started, errors };
}

/** A picture of the page as a few large fields of colour. */
async function fields(page: Page): Promise<number[]> {
  const { data, width, height, channels } = decode(await page.screenshot());
  const [across, down] = [13, 28];
  const sums = new Array<number>(across * down * 3).fill(0);
  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) {
      const field = Math.floor((y * down) / height) * across + Math.floor((x * across) / width);
      for (let c = 0; c < 3; c++) sums[field * 3 + c]! += data[(y * width + x) * channels + c]!;
    }
  }
  return sums.map(sum => (sum * across * down) / (width * height));
}

/** How much two pictures differ, in steps of colour. */
async function difference(a: Page, b: Page): Promise<number> {
  const [left, right] = await Promise.all([fields(a), fields(b)]);
  return left.reduce((sum, value, i) => sum + Math.abs(value - right[i]!), 0) / left.length;
}

/** Where a part of the game is seen, in points, and whether a finger would find it there; nothing while it is hidden. */
function place(where: Page | Worker, name: string): Promise<{ x: number; y: number; free: boolean } | null> {
  return (where as Worker).evaluate(name => {
    const { game } = globalThis as unknown as Partial<Global>;
    const node = game?.root.find(name);
    if (!game || !node?.activeInHierarchy) return null;
    const rect = node.worldRect();
    const [x, y] = [rect.x + rect.width / 2, rect.y + rect.height / 2];
    const scale = game.screenSize.width / game.visibleSize.width;
    const free = game.touch.hit(x, y)?.isInside(node) ?? false;
    return { x: x * scale, y: game.screenSize.height - y * scale, free };
  }, name);
}

const shows = (where: Page | Worker, name: string) =>
  expect.poll(() => place(where, name), { message: name }).not.toBeNull();

async function tap(worker: Worker, name: string): Promise<void> {
  await expect.poll(() => place(worker, name), { message: name }).toMatchObject({ free: true });
  const spot = (await place(worker, name))!;
  await worker.evaluate(({ x, y }) => {
    const { phone } = globalThis as unknown as Global;
    phone.touch('Start', x, y);
    phone.touch('End', x, y);
  }, spot);
}

it.each(['wechat', 'alipay'] as const)(
  '%s: looks as in the browser, and fingers lead into the game',
  async platform => {
    process.env['VITE_PACK_ASSETS_URL'] = `${built.url}/bundles/`;
    await buildMiniGame(platform, `${folder}/${platform}`);

    const { page, release } = await openPage(platform);
    await page.waitForFunction(() => performance.getEntriesByName('first-picture').length > 0);
    const { page: glass, worker, errors } = await openPhone(platform);
    onTestFailed(() => console.error(errors));
    const alike = () => expect.poll(() => difference(page, glass)).toBeLessThan(5);
    await alike();

    release();
    await worker.evaluate(() => (globalThis as unknown as Global).phone.release());
    await shows(page, 'loginBtn');
    await shows(worker, 'loginBtn');
    await alike();
    await page.close();

    if (platform === 'wechat') await tap(worker, 'btn_close');
    await tap(worker, 'btn_agreement');
    await tap(worker, 'loginBtn');
    await shows(worker, 'UI_Main');
    expect(errors).toEqual([]);
    await glass.close();
  },
);
