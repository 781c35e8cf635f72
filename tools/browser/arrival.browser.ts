import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Browser, Page } from 'playwright-core';
import { build } from 'vite';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { type RunningServer, startServer } from '../../server';
import type { Node } from '../../src/engine';
import { CMD } from '../../src/net/schema';
import { findChromium, launchChromium } from '../chromium';
import { serveFolder } from '../serve';

// The built page and the game server as a new player meets them, with real taps and typing.

const folder = 'out/browser/arrival';
const data = mkdtempSync(join(tmpdir(), 'arrival-'));

let server: RunningServer;
let site: { url: string; close(): Promise<void> };
let browser: Browser;

beforeAll(async () => {
  server = await startServer({ port: 0, data, debug: true });
  process.env['VITE_LOCAL_SERVER'] = server.url;
  await build({ logLevel: 'error', publicDir: false, build: { outDir: folder, emptyOutDir: true } });
  site = await serveFolder([folder, 'out/public']);
  browser = await launchChromium(findChromium()!);
});

afterAll(async () => {
  await browser?.close();
  await site?.close();
  await server?.stop();
  rmSync(data, { recursive: true });
});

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
      return game.touch.hit(middle.x, middle.y)?.isInside(node) ? middle : null;
    };
    const before = find();
    await new Promise(resolve => setTimeout(resolve, 50));
    const after = find();
    if (!before || !after || Math.hypot(after.x - before.x, after.y - before.y) > 1) return null;
    const scale = innerWidth / game!.visibleSize.width;
    return { x: after.x * scale, y: innerHeight - after.y * scale };
  }, name);
}

const patience = { timeout: 20_000 };

async function tap(page: Page, name: string): Promise<void> {
  let found: { x: number; y: number } | null = null;
  await expect.poll(async () => (found = await place(page, name)), { ...patience, message: name }).not.toBeNull();
  await page.mouse.click(found!.x, found!.y, { delay: 30 });
}

/** The player reads the news and enters the game. */
async function enter(page: Page): Promise<void> {
  await tap(page, 'btn_close');
  await tap(page, 'loginBtn');
  await ready(page);
}

/** The main screen takes taps. */
const ready = (page: Page) =>
  expect.poll(() => place(page, 'Btn_Stake'), { ...patience, message: 'main screen' }).not.toBeNull();

it('leads a new player into the game, and back after a reload and a cut connection', async () => {
  const page = await browser.newPage({ viewport: { width: 240, height: 520 } });
  const errors: string[] = [];
  page.on('pageerror', error => errors.push(String(error)));
  page.on('console', message => message.type() === 'error' && errors.push(message.text()));
  await page.goto(site.url);

  await tap(page, 'account');
  await page.keyboard.type('newcomer');
  await page.keyboard.press('Enter');
  await page.keyboard.type('a secret');
  await page.keyboard.press('Enter');
  await enter(page);
  const [session] = server.controls!.online();
  expect(session).toMatchObject({ openId: 'newcomer', connected: true });

  await page.reload();
  await enter(page);
  expect(server.controls!.online()).toMatchObject([{ roleId: session!.roleId, connected: true }]);

  const lastLogin = () => server.controls!.requests().findLast(({ id }) => id === CMD.CS_LOGIN_REQ)?.connection;
  const before = lastLogin();
  server.controls!.cut();
  await expect.poll(lastLogin, { ...patience, message: 'a new connection' }).not.toBe(before);
  await ready(page);
  expect(server.controls!.online()).toMatchObject([{ roleId: session!.roleId, connected: true }]);
  expect(errors).toEqual([]);
});
