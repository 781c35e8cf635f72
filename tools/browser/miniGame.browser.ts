import { writeFileSync } from 'node:fs';
import { runInNewContext } from 'node:vm';
import { decode } from 'fast-png';
import type { WebGLRenderer } from 'pixi.js';
import type { Page, Worker } from 'playwright-core';
import { build } from 'vite';
import { afterAll, beforeAll, expect, it, onTestFailed } from 'vitest';
import { prepareRole } from '../../server/testing/prepareRole';
import { inspector } from '../../src/game/testing/inspector';
import { buildMiniGame } from '../miniGame';
import { type BuiltGame, openBuiltGame } from './builtGame';
import type { Phone, PhoneParts } from './phone';

// The built mini-games on a simulated phone, beside the page in the browser: both must look alike.

const folder = 'out/browser/miniGame';
const screen = { width: 240, height: 520 };
/** The loading screen stays until this can be read. */
const held = 'bundles/ui.json';

let built: BuiltGame;

beforeAll(async () => {
  built = await openBuiltGame(folder);
  // The player that the simulated platforms vouch for has already been in the game for a while.
  const { accounts } = built.server.game;
  const { openId } = accounts.byPlatformCode('minigame', 'simulator-login-code')!;
  const setup = { level: 60, unlocked: 'all' } as const;
  await (await prepareRole(built.server, openId, setup, accounts.tokens.issue('game', openId))).close();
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

/** Where a path is seen, in points, and what keeps a finger from it; nothing while it is hidden. */
function place(where: Page | Worker, path: string): Promise<{ x: number; y: number; obstacle: string } | null> {
  return (where as Worker).evaluate(`(() => {
    if (!globalThis.game) return null;
    const screen = (globalThis.screenOfGame ??= (${inspector})(game));
    const [node] = screen.findAll(${JSON.stringify(path)});
    if (!node) return null;
    const { x, y } = screen.centre(node);
    const scale = game.screenSize.width / game.visibleSize.width;
    const obstacle = screen.obstacle(node) ?? (screen.isUnseen(node) ? 'it has only just come there' : '');
    return { x: x * scale, y: game.screenSize.height - y * scale, obstacle };
  })()`);
}

const shows = (where: Page | Worker, path: string, timeout?: number) =>
  expect.poll(() => place(where, path), { message: path, timeout }).not.toBeNull();

/** Where a finger reaches a path, as soon as it does and the path stands still. */
async function still(where: Page | Worker, path: string): Promise<{ x: number; y: number }> {
  let spot: Awaited<ReturnType<typeof place>> = null;
  const look = async () => {
    const before = await place(where, path);
    // By the game's own clock: on a busy machine two looks may fall into the same frame.
    await (where as Worker).evaluate(() => (globalThis as unknown as Partial<Global>).game?.wait(100));
    spot = await place(where, path);
    if (!spot || spot.obstacle) return spot?.obstacle ?? 'it is not shown';
    return before?.x === spot.x && before.y === spot.y ? '' : 'it moves';
  };
  await expect.poll(look, { message: path }).toBe('');
  return spot!;
}

/** Taps one path after the other. */
async function tap(worker: Worker, ...paths: string[]): Promise<void> {
  for (const path of paths) {
    const spot = await still(worker, path);
    await worker.evaluate(({ x, y }) => {
      const { phone } = globalThis as unknown as Global;
      phone.touch('Start', x, y);
      phone.touch('End', x, y);
    }, spot);
  }
}

/** The details of a call that the game has made at its platform. */
async function asked(worker: Worker, call: string): Promise<unknown> {
  const last = () => worker.evaluate(name => (globalThis as unknown as Global).phone.simulator.of(name).at(-1), call);
  await expect.poll(last, { message: call }).toBeTruthy();
  return last();
}

it.each(['wechat', 'alipay'] as const)(
  '%s: looks as in the browser, and is played on a phone',
  async platform => {
    process.env['VITE_PACK_ASSETS_URL'] = `${built.url}/bundles/`;
    await buildMiniGame(platform, `${folder}/${platform}`);

    const { page, release } = await openPage(platform);
    await page.waitForFunction(() => performance.getEntriesByName('first-picture').length > 0);
    const { page: glass, worker, errors } = await openPhone(platform);
    onTestFailed(() => console.error(errors));
    onTestFailed(async () => void (await glass.screenshot({ path: `${folder}/${platform}.png` })));
    const alike = () => expect.poll(() => difference(page, glass), { timeout: 90_000 }).toBeLessThan(5);
    await alike();

    release();
    await worker.evaluate(() => (globalThis as unknown as Global).phone.release());
    await shows(page, 'loginBtn');
    await shows(worker, 'loginBtn');
    // The news opens by itself on one of them, and has to be there when the picture is taken away.
    if (platform === 'wechat') await still(worker, 'btn_close');
    await alike();

    // Phones may take the picture away in the background.
    const imagesOfOneDraw = await worker.evaluate(async () => {
      const { game, phone } = globalThis as unknown as Global;
      const { renderer } = game.display as unknown as { renderer: WebGLRenderer };
      const { maxBatchableTextures } = renderer.limits;
      const context = renderer.gl.getExtension('WEBGL_lose_context')!;
      context.loseContext();
      await new Promise(resolve => setTimeout(resolve, 300));
      context.restoreContext();
      phone.warn();
      return maxBatchableTextures;
    });
    await new Promise(resolve => setTimeout(resolve, 1000));
    await alike();
    // More than the shader knows would show each other's pictures on the main screen.
    const limit = 'game.display.renderer.limits.maxBatchableTextures';
    expect(await worker.evaluate(limit)).toBe(imagesOfOneDraw);
    expect(await worker.evaluate(() => (globalThis as unknown as Global).phone.contexts[0])).toBe(
      platform === 'wechat' ? 'webgl' : 'webgl2',
    );
    // What is seen from now on is new, not the last picture before the loss.
    if (platform === 'wechat') {
      const { x, y } = await still(page, 'btn_close');
      await page.mouse.click(x, y);
      await tap(worker, 'btn_close');
      await alike();
    }
    await page.close();

    await tap(worker, 'btn_agreement', 'loginBtn');

    await tap(worker, 'btn_entrace');
    const keyboard = async () => {
      await tap(worker, 'UI_Chat/editbox_content');
      return worker.evaluate(() => (globalThis as unknown as Global).phone.keyboard);
    };
    await expect.poll(keyboard).toBe(true);
    await worker.evaluate(() => (globalThis as unknown as Global).phone.type('你好，星野'));
    await tap(worker, 'UI_Chat/btn_send');
    await shows(worker, 'UI_Chat/root_list/=你好，星野');
    await tap(worker, 'UI_Chat/btn_close');

    await tap(worker, 'item_activity_1002/btn_click', 'UI_ValuePack/=充值', 'btn_buy[0]');
    const order = (await asked(worker, 'pay')) as Record<string, unknown>;
    if (platform === 'alipay') expect(order).toEqual({ customId: expect.any(String), buyQuantity: 600 });
    else {
      await worker.evaluate(
        () => ((globalThis as unknown as Global).phone.simulator.answers['payments'] = 'unsupported'),
      );
      await tap(worker, 'btn_buy[1]');
      const dialogs = () => worker.evaluate(() => (globalThis as unknown as Global).phone.dialogs);
      await expect.poll(dialogs).toEqual([expect.stringContaining('iOS 15')]);
    }
    await tap(worker, 'UI_ValuePack_Spar/btn_close', 'UI_ValuePack/btn_close');

    await tap(worker, 'btn_all', 'item_activity_1009/btn_click', 'btn_entry_4', 'UI_InviteFriend/btn_goto[0]');
    expect(await asked(worker, 'share')).toMatchObject({ query: expect.stringContaining('transmits') });
    await tap(worker, 'UI_InviteFriend/btn_close', 'UI_Welfare/btn_close', 'btn_less');

    await tap(worker, 'btn_talent', 'UI_Talent/btnGet', 'btnFree/btn_share');
    await asked(worker, 'showRewardedVideo');
    await tap(worker, 'UI_GetItem_Glyph/=点击空白处关闭', 'UI_Talent_Get/btn_close', 'UI_Talent/btn_close');

    if (platform === 'wechat') {
      const unfolded = { width: 400, height: 520 };
      const size = await worker.evaluate(({ width, height }) => {
        const { game, phone } = globalThis as unknown as Global;
        phone.resize(width, height);
        return game.screenSize;
      }, unfolded);
      expect(size).toEqual(unfolded);
    }

    await tap(worker, 'challengeBtn', 'btnTower', 'UI_Tower/=挑战');
    await shows(worker, 'UI_Win', 90_000);

    expect(errors).toEqual([]);
    await glass.close();
  },
  300_000,
);
