import { once } from 'node:events';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import type { Browser, Page, Route } from 'playwright-core';
import { build } from 'vite';
import { afterAll, beforeAll, expect, it } from 'vitest';
import type { EditBox, game as Game } from '../../src/engine';
import { launchChromium } from '../chromium';
import { filesBelow } from '../files';
import { serveFolder } from '../serve';

// The page as players get it, up to the login form: what they do there, and what the page says when something fails.

const folder = 'out/browser/page';

let site: { url: string; close(): Promise<void> };
let browser: Browser;

beforeAll(async () => {
  await build({ logLevel: 'error', build: { outDir: folder, emptyOutDir: true } });
  site = await serveFolder(folder);
  browser = await launchChromium();
});

afterAll(async () => {
  await browser?.close();
  await site?.close();
});

it('has no file whose name stays while its content changes, but the page itself, the credits and the licences', () => {
  const lasting = filesBelow(folder).filter(file => !/-[\w-]{8}\.\w+$/.test(file));
  expect(lasting).toEqual(['credits.json', 'index.html', 'licences.json'].map(file => `${folder}/${file}`));
});

type Place = Record<'x' | 'y', number>;

/** The form as the player sees it: what has the focus, what is written there, and how large the game is shown. */
function look(page: Page) {
  return page.evaluate(() => {
    const { game } = globalThis as unknown as { game?: typeof Game };
    const box = (name: string) => game?.root.find(name)?.get<EditBox>('EditBox');
    const [account, password] = [box('account'), box('password')];
    if (!game || !account?.node.activeInHierarchy || !password) return null;
    const field = document.querySelector<HTMLInputElement>('input:not([hidden])')?.getBoundingClientRect();
    const focus = [account, password].find(box => box.focused)?.node.name;
    const scale = innerWidth / game.visibleSize.width;
    // The picture may have moved up behind a keyboard.
    const { bottom } = document.querySelector('canvas')!.getBoundingClientRect();
    const [place, next] = [account, password].map(box => {
      const { x, y, width, height } = box.node.worldRect();
      return { x: (x + width / 2) * scale, y: bottom - (y + height / 2) * scale };
    }) as [Place, Place];
    const texts = [account.text, password.text];
    return { focus, texts, place, next, seen: game.visibleSize, field: field?.toJSON() };
  });
}

/** The game has heard of the page's new size. */
const sized = (page: Page) =>
  page.evaluate(() => new Promise(resolve => requestAnimationFrame(() => setTimeout(resolve))));

/** From now on the game goes on only as told, so that no wait runs out while a busy machine is slow. */
const holdClock = (page: Page) =>
  page.evaluateHandle(() => {
    const { game } = globalThis as unknown as { game: typeof Game };
    const step = game.step.bind(game);
    let time = game.time;
    Object.defineProperty(game, 'time', { get: () => time, configurable: true });
    Object.defineProperty(game, 'step', { value: () => {}, configurable: true });
    return {
      advance(seconds: number) {
        time += seconds * 1000;
        step(seconds);
      },
      release() {
        for (const name of ['time', 'step']) Reflect.deleteProperty(game, name);
      },
    };
  });

it('takes the keys of the login form as the player means them, and keeps its size behind the keyboard', async () => {
  const page = await browser.newPage({ viewport: { width: 375, height: 667 } });
  await page.goto(site.url);
  await expect.poll(() => look(page)).not.toBeNull();
  const { place, seen } = (await look(page))!;
  const open = async () => {
    await page.mouse.click(place.x, place.y);
    return (await look(page))!.focus;
  };
  // The loading screen may still lie over it.
  await expect.poll(open).toBe('account');
  // A capital letter that the phone puts first would make another account of it.
  expect(await page.evaluate(() => (document.activeElement as HTMLInputElement).autocapitalize)).toBe('none');
  await page.keyboard.type('xingye');
  // Keys that choose, keep or drop the characters of an input method, as Safari tells them.
  for (const key of ['Enter', 'Tab', 'Escape']) {
    await page.evaluate(
      key => document.activeElement!.dispatchEvent(new KeyboardEvent('keydown', { key, keyCode: 229, bubbles: true })),
      key,
    );
    expect(await look(page)).toMatchObject({ focus: 'account', texts: ['xingye', ''] });
  }
  await page.keyboard.press('Tab');
  await page.keyboard.type('secret');
  expect(await look(page)).toMatchObject({ focus: 'password', texts: ['xingye', 'secret'] });

  await page.setViewportSize({ width: 375, height: 300 });
  await expect.poll(async () => (await look(page))!.field!.bottom).toBeCloseTo(244);
  const lifted = (await look(page))!;
  expect(lifted).toMatchObject({ focus: 'password', seen });
  expect(lifted.place.y).toBeLessThan(place.y);
  // The picture goes down under the finger, which still means what it touched.
  await page.mouse.click(lifted.place.x, lifted.place.y);
  expect(await look(page)).toMatchObject({ focus: 'account', seen });
  // Characters that are still being composed stay when the player leaves the field.
  const compose = () =>
    page.evaluate(() => {
      const field = document.querySelector<HTMLInputElement>('input:not([hidden])')!;
      field.dispatchEvent(new CompositionEvent('compositionstart'));
      field.value += 'ni';
      field.dispatchEvent(new InputEvent('input', { isComposing: true }));
    });
  await compose();
  const clock = await holdClock(page);
  await page.evaluate(() => document.querySelector<HTMLInputElement>('input:not([hidden])')!.blur());
  expect(await look(page)).toMatchObject({ focus: undefined, texts: ['xingyeni', 'secret'] });
  // The keyboard leaves in steps, on a slow phone over seconds.
  for (const height of [350, 420, 667]) {
    await page.setViewportSize({ width: 375, height });
    await sized(page);
    await clock.evaluate(({ advance }) => advance(0.8));
    expect(await look(page)).toMatchObject({ focus: undefined, seen });
  }
  await clock.evaluate(({ release }) => release());
  await expect.poll(open).toBe('account');
  expect(await look(page)).toMatchObject({ seen });
  // Other keyboards lie over the page, which keeps its height.
  await page.evaluate(() => Object.defineProperty(visualViewport, 'height', { value: 300 }));
  await expect.poll(async () => (await look(page))!.field!.bottom).toBeCloseTo(244);
  // They also stay when the game itself ends the writing.
  await compose();
  await page.evaluate(() => {
    const { game } = globalThis as unknown as { game: typeof Game };
    game.root.find('account')!.get<EditBox>('EditBox')!.blur();
  });
  expect(await look(page)).toMatchObject({ focus: undefined, texts: ['xingyenini', 'secret'] });
  await page.close();
});

it('goes from field to field under a finger while the picture moves up with the keyboard, and leaves beside them', async () => {
  const page = await browser.newPage({ viewport: { width: 375, height: 667 }, hasTouch: true, isMobile: true });
  await page.goto(site.url);
  await expect.poll(() => look(page)).not.toBeNull();
  const tap = async (choose: (form: Record<'place' | 'next', Place>) => Place) => {
    const { x, y } = choose((await look(page))!);
    await page.touchscreen.tap(x, y);
    return (await look(page))!.focus;
  };
  await expect.poll(() => tap(form => form.place)).toBe('account');
  await page.setViewportSize({ width: 375, height: 335 });
  // The picture has moved up.
  await expect.poll(async () => (await look(page))!.field!.bottom).toBeCloseTo(279);
  expect(await tap(form => form.next)).toBe('password');
  expect(await tap(form => form.place)).toBe('account');
  expect(await tap(() => ({ x: 4, y: 4 }))).toBeUndefined();
  await page.close();
});

it('keeps its picture while the window changes its size', async () => {
  const page = await browser.newPage({ viewport: { width: 375, height: 667 } });
  await page.goto(site.url);
  const isShowing = () =>
    page.evaluate(() => Boolean((globalThis as unknown as { game?: typeof Game }).game?.display?.showing));
  await expect.poll(isShowing).toBe(true);
  // Hears of the new size after the game, when the page is about to show what the canvas holds.
  const seen = page.evaluate(
    () =>
      new Promise<number>(resolve => {
        new ResizeObserver(() => {
          if (innerWidth !== 600) return;
          const pixel = new OffscreenCanvas(1, 1).getContext('2d')!;
          pixel.drawImage(document.querySelector('canvas')!, 0, 0, 1, 1);
          resolve(Math.max(...pixel.getImageData(0, 0, 1, 1).data.slice(0, 3)));
        }).observe(document.body);
      }),
  );
  await page.setViewportSize({ width: 600, height: 667 });
  expect(await seen, 'brightness').toBeGreaterThan(0);
  await page.close();
});

it('scrolls as far as the wheel says, and is as sharp as the monitor that the window was moved to', async () => {
  const size = { width: 600, height: 600 };
  const page = await browser.newPage({ viewport: size });
  await page.goto(site.url);
  await expect.poll(() => look(page)).not.toBeNull();
  const points = page.evaluate(
    () =>
      new Promise<number>(resolve => {
        const { game } = globalThis as unknown as { game: typeof Game };
        game.events.on('wheel', ({ dy }) => resolve((dy * innerWidth) / game.visibleSize.width));
      }),
  );
  await page.mouse.move(300, 300);
  await page.mouse.wheel(0, 240);
  expect(await points).toBeCloseTo(240);

  const devTools = await page.context().newCDPSession(page);
  const sharpness = () => page.evaluate(() => document.querySelector('canvas')!.width / innerWidth);
  for (const deviceScaleFactor of [2, 1.5, 1]) {
    await devTools.send('Emulation.setDeviceMetricsOverride', { ...size, deviceScaleFactor, mobile: false });
    await expect.poll(sharpness).toBe(deviceScaleFactor);
  }
  await page.close();
});

it('asks to turn a phone that is held sideways, and goes on as it was, also with the keyboard open', async () => {
  const page = await browser.newPage({ viewport: { width: 375, height: 667 }, hasTouch: true, isMobile: true });
  await page.goto(site.url);
  await expect.poll(() => look(page)).not.toBeNull();
  const { place, seen } = (await look(page))!;
  await expect
    .poll(async () => {
      await page.touchscreen.tap(place.x, place.y);
      return (await look(page))!.focus;
    })
    .toBe('account');
  await page.keyboard.type('xingye');
  const sign = page.getByText('请竖屏游玩');
  expect(await sign.isVisible()).toBe(false);
  await page.setViewportSize({ width: 667, height: 375 });
  await sign.waitFor();
  // Nothing of the game lies over it, or takes a tap.
  const onTop = () => page.evaluate(() => document.elementFromPoint(innerWidth / 2, innerHeight / 2)!.className);
  expect(await onTop()).toBe('turn');
  expect(await look(page)).toMatchObject({ seen, texts: ['xingye', ''] });
  // It comes back with its keyboard.
  await page.setViewportSize({ width: 375, height: 300 });
  await sign.waitFor({ state: 'hidden' });
  await expect.poll(async () => (await look(page))!.field!.bottom).toBeCloseTo(244);
  expect(await look(page)).toMatchObject({ focus: 'account', seen });
  await page.close();
});

it.each<[string, string, (route: Route) => Promise<void>]>([
  ['cannot be had', '加载失败，点此重试', route => route.abort()],
  ['fails', '加载失败，点此重试', route => route.fulfill({ contentType: 'text/javascript', body: 'await null; x()' })],
  [
    'cannot be read',
    '浏览器版本过低，请更新后重试',
    route => route.fulfill({ contentType: 'text/javascript', body: '@' }),
  ],
])('a program that %s is told, and a tap tries again', async (_, words, answer) => {
  const page = await browser.newPage({ viewport: { width: 375, height: 667 } });
  await page.route('**/assets/index-*.js', answer, { times: 1 });
  await page.goto(site.url);
  await page.getByRole('button', { name: words }).click();
  await expect.poll(() => look(page)).not.toBeNull();
  await page.close();
});

it('a host that answers with its page while the program is being uploaded keeps nobody out afterwards', async () => {
  let isThere = false;
  const host = createServer(async ({ url = '' }, response) => {
    const answer = await fetch(site.url + (isThere || !url.endsWith('.js') ? url : '/'));
    const type = answer.headers.get('content-type') ?? '';
    response.writeHead(answer.status, { 'content-type': type, 'cache-control': 'max-age=31536000' });
    response.end(new Uint8Array(await answer.arrayBuffer()));
  });
  await once(host.listen(0, '127.0.0.1'), 'listening');
  const page = await browser.newPage({ viewport: { width: 375, height: 667 } });
  await page.goto(`http://127.0.0.1:${(host.address() as AddressInfo).port}`);
  const button = page.getByRole('button', { name: '加载失败，点此重试' });
  await button.waitFor();
  isThere = true;
  await button.click();
  await expect.poll(() => look(page)).not.toBeNull();
  await page.close();
  host.closeAllConnections();
  host.close();
});
