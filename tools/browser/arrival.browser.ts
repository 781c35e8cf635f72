import { decode } from 'fast-png';
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, it, onTestFailed } from 'vitest';
import type { UI_guide } from '../../src/adventure/guide/UI_guide';
import type { Node } from '../../src/engine';
import { CMD } from '../../src/net/schema';
import { type BuiltGame, openBuiltGame } from './builtGame';
import { growOld } from './growOld';

// The built page and the game server as a new player meets them, with real taps and typing.

let built: BuiltGame;

beforeAll(async () => {
  built = await openBuiltGame('out/browser/arrival', { strict: true });
});

afterAll(() => built?.close());

/** A page in a browser of 2021 that guards against fingerprinting. */
async function openGuarded({ browser }: BuiltGame): Promise<Page> {
  const page = await browser.newPage({ viewport: { width: 240, height: 520 } });
  await page.addInitScript(growOld);
  // What was drawn is answered with noise.
  await page.addInitScript(() => {
    CanvasRenderingContext2D.prototype.getImageData = (_x, _y, width, height) => {
      const { data } = new ImageData(width, height);
      return new ImageData(
        data.map(() => Math.random() * 256),
        width,
      );
    };
  });
  return page;
}

/** Where a finger finds a part of the game; nothing while it is hidden, moves or lies under something else. */
function place(page: Page, name: string): Promise<{ x: number; y: number } | null> {
  return page.evaluate(async name => {
    const { game } = globalThis as unknown as Partial<typeof import('../../src/engine')>;
    const seen = (node: Node): Node | undefined => {
      if (!node.active) return undefined;
      return node.name === name ? node : node.children.map(seen).find(Boolean);
    };
    const find = () => {
      const node = game && seen(game.root);
      if (!node) return null;
      const { x, y, width, height } = node.worldRect();
      const middle = { x: x + width / 2, y: y + height / 2 };
      // A forced guide takes all taps, and passes on those at its target.
      const guided = game.root.find('UI_guide')?.get<UI_guide>('UI_guide')?.targetNode === node;
      return guided || game.touch.hit(middle.x, middle.y)?.isInside(node) ? middle : null;
    };
    const before = find();
    await new Promise(resolve => setTimeout(resolve, 50));
    // Between the two looks the game must have moved on, however seldom a busy machine draws.
    await new Promise(resolve => requestAnimationFrame(() => requestAnimationFrame(resolve)));
    const after = find();
    if (!before || !after || Math.hypot(after.x - before.x, after.y - before.y) > 1) return null;
    const scale = innerWidth / game!.visibleSize.width;
    return { x: after.x * scale, y: innerHeight - after.y * scale };
  }, name);
}

async function tap(page: Page, name: string): Promise<void> {
  let found: { x: number; y: number } | null = null;
  await expect.poll(async () => (found = await place(page, name)), { message: name }).not.toBeNull();
  await page.mouse.click(found!.x, found!.y, { delay: 30 });
}

/** The player reads the news and enters the game. */
async function enter(page: Page): Promise<void> {
  await tap(page, 'btn_close');
  await tap(page, 'loginBtn');
}

/** The main screen takes taps, once the player has skipped the drama act by act and tapped through what is said. */
async function ready(page: Page): Promise<void> {
  const look = async () => {
    const way = (await place(page, 'BtnSkip')) ?? (await place(page, 'UI_Story'));
    if (way) await page.mouse.click(way.x, way.y, { delay: 30 });
    return place(page, 'Btn_Stake');
  };
  await expect.poll(look, { message: 'main screen', timeout: 90_000 }).not.toBeNull();
}

/** Share of two pictures that clearly differs. The edges of letters may: each time they are drawn in another place. */
function difference(one: Uint8Array, other: Uint8Array): number {
  const [a, b] = [decode(one).data, decode(other).data];
  return a.filter((value, i) => Math.abs(value - b[i]!) > 32).length / a.length;
}

/** Opens a window in which nothing moves, and takes the graphics context away while it is open. */
async function rest(page: Page): Promise<void> {
  await tap(page, 'item_role_head');
  await expect.poll(() => place(page, 'btn_rename'), { message: 'settings' }).not.toBeNull();
  await page.waitForFunction('!arrivals.awaited');
  const pictures = () => page.evaluate<number>('game.display.stats.pictures');
  const panel = () => page.screenshot({ clip: { x: 20, y: 160, width: 200, height: 200 } });
  const drawnMeanwhile = async () => {
    const before = await pictures();
    await page.waitForTimeout(3000);
    return (await pictures()) - before;
  };
  // What still arrives after a reload shows once; then, only once a minute, all is brought up to date.
  await expect.poll(drawnMeanwhile, { message: 'a still window', timeout: 20_000 }).toBeLessThanOrEqual(1);

  const before = await panel();
  const context = `document.querySelector('canvas').getContext('webgl2').getExtension('WEBGL_lose_context')`;
  await page.evaluate(`void (globalThis.context = ${context}).loseContext()`);
  const dialog = page.getByText('画面已中断');
  await dialog.waitFor();
  await page.evaluate('context.restoreContext()');
  await dialog.waitFor({ state: 'detached' });
  await expect.poll(async () => difference(await panel(), before), { message: 'the same picture' }).toBeLessThan(0.005);
  await tap(page, 'btn_close');
}

it('leads a new player into the game, and back after a reload and a cut connection', async () => {
  const { server, url } = built;
  const page = await openGuarded(built);
  const errors: string[] = [];
  page.on('pageerror', error => errors.push(String(error)));
  page.on('console', message => message.type() === 'error' && errors.push(message.text()));
  onTestFailed(() => console.error(errors));
  onTestFailed(async () => void (await page.screenshot({ path: 'out/browser/arrival.png' })));
  await page.goto(url);

  await tap(page, 'account');
  await page.keyboard.type('newcomer');
  await page.keyboard.press('Enter');
  await page.keyboard.type('a secret');
  await page.keyboard.press('Enter');
  await enter(page);
  // The opening drama, which does not come again.
  await tap(page, 'BtnSkip');
  await ready(page);
  const [session] = server.controls!.online();
  expect(session).toMatchObject({ openId: 'newcomer', connected: true });

  await page.reload();
  await enter(page);
  await ready(page);
  expect(server.controls!.online()).toMatchObject([{ roleId: session!.roleId, connected: true }]);
  await rest(page);

  const lastLogin = () => server.controls!.requests().findLast(({ id }) => id === CMD.CS_LOGIN_REQ)?.connection;
  const before = lastLogin();
  server.controls!.cut();
  await expect.poll(lastLogin, { message: 'a new connection' }).not.toBe(before);
  await ready(page);
  expect(server.controls!.online()).toMatchObject([{ roleId: session!.roleId, connected: true }]);

  await tap(page, 'Btn_Stake');
  await expect.poll(() => server.controls!.requests().map(({ id }) => id)).toContain(CMD.CS_OPEN_CHEST_REQ);
  expect(errors).toEqual([]);
});
