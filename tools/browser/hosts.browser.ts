import type { Browser, Page } from 'playwright-core';
import { build } from 'vite';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { launchChromium } from '../chromium';
import { serveFolder } from '../serve';

// The stand-ins for platforms as a developer meets them: real dialogs, a real disk, real sound.

let site: { url: string; close(): Promise<void> };
let browser: Browser;

beforeAll(async () => {
  const outDir = 'out/browser/gallery';
  await build({ logLevel: 'error', build: { outDir, emptyOutDir: true, rolldownOptions: { input: 'gallery.html' } } });
  site = await serveFolder(outDir);
  browser = await launchChromium();
});

afterAll(async () => {
  await browser?.close();
  await site?.close();
});

async function open(query = ''): Promise<Page> {
  const page = await browser.newPage();
  await page.goto(`${site.url}/gallery.html?page=host${query}`);
  await ready(page);
  return page;
}

function ready(page: Page): Promise<unknown> {
  return page.waitForFunction(() => (window as { ready?: string }).ready === 'host');
}

/** Runs code in the page, which offers its `host` and `assets`. */
function ask<T>(page: Page, code: string): Promise<T> {
  return page.evaluate(code) as Promise<T>;
}

it('lets a person decide about a payment, and the address about a video', async () => {
  for (const platform of ['wechat', 'alipay']) {
    const page = await open(`&host=${platform}&showRewardedVideo=left%20early`);
    expect(await ask(page, 'host.platform')).toBe(platform);
    expect(await ask(page, `host.miniGame.showRewardedVideo('unit')`)).toEqual({ finished: false });
    const paid = ask(page, `host.miniGame.pay({ customId: '12', buyQuantity: 6 })`);
    await page.getByText('cancelled').click();
    expect(await paid).toMatchObject({ ok: false });
    await page.close();
  }
});

it('keeps the files of the native shell over a restart', async () => {
  const page = await open('&host=native');
  const file = `host.native.files.writablePath + 'notes'`;
  expect(await ask(page, `host.native.files.write(${file}, 'kept')`)).toBe(true);
  await Promise.all([page.waitForEvent('load'), ask(page, 'void host.restart()')]);
  await ready(page);
  expect(await ask(page, `(async () => [host.platform, await host.native.files.readText(${file})])()`)).toEqual([
    'android',
    'kept',
  ]);
  await page.close();
});

it('knows which part of the page a notch and bars cover', async () => {
  const page = await open();
  const devtools = await page.context().newCDPSession(page);
  const insets = { top: 47, bottom: 34 };
  await devtools.send('Emulation.setSafeAreaInsetsOverride', { insets });
  const { width, height } = page.viewportSize()!;
  expect(await ask(page, 'host.safeArea()')).toEqual({
    area: { x: 0, y: 47, width, height: height - 47 - 34 },
    screen: { width, height },
  });
  await page.close();
});

it('does not take a page that is missing for a moment for the one that is open', async () => {
  const page = await open();
  const isReplaced = () => ask(page, `host.isReplaced().catch(() => 'unknown')`);
  expect(await isReplaced()).toBe(false);
  let answer = { status: 404, body: '' };
  await page.route(page.url(), route => route.fulfill(answer));
  expect(await isReplaced()).toBe('unknown');
  answer = { status: 200, body: '<script type="module" src="assets/next.js"></script>' };
  expect(await isReplaced()).toBe(true);
  await page.close();
});

it('a tap that opens a dialog does not press the button that comes to lie under the finger', async () => {
  const page = await browser.newPage({ hasTouch: true });
  await page.goto(`${site.url}/gallery.html?page=host`);
  await ready(page);
  await ask(
    page,
    `void (question = () => void host.showModal({ title: '', content: '' }).then(yes => answers.push(yes)), answers = [])`,
  );
  const answers = () => ask(page, 'answers');
  await ask(page, 'question()');
  const { x, y } = (await page.locator('dialog button').last().boundingBox())!;
  const tap = () => page.touchscreen.tap(x + 5, y + 5);
  await tap();
  await expect.poll(answers).toEqual([true]);
  await ask(page, `addEventListener('pointerup', question, { once: true })`);
  await tap();
  await page.waitForTimeout(500);
  expect(await answers()).toEqual([true]);
  await tap();
  await expect.poll(answers).toEqual([true, true]);
  await page.close();
});

it('plays sounds of the bundle to their end', async () => {
  const page = await open();
  await page.mouse.click(5, 5);
  const states = await ask(
    page,
    `(async () => {
      const voice = host.audio.createVoice();
      await voice.play(await assets.findSound('Sound/Effect/UI/ui_click'), false);
      const begun = voice.state;
      for (let i = 0; i < 50 && voice.state === 'playing'; i++) await new Promise(done => setTimeout(done, 100));
      const missing = await voice.play('bundles/none.mp3', false).catch(() => 'refused');
      return [begun, voice.state, missing];
    })()`,
  );
  expect(states).toEqual(['playing', 'stopped', 'refused']);
  await page.close();
});
