import { appendFileSync, cpSync, readdirSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import { decode } from 'fast-png';
import type { Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, beforeEach, expect, it } from 'vitest';
import { toWebp } from '../../art/build/webp';
import { filesBelow } from '../files';
import { writeManifests } from '../nativePackage';
import { type BuiltGame, openBuiltGame } from './builtGame';
import { DeskShell } from './deskShell';

// The built page in a native shell, with the hot updates that a publisher makes, faulty ones among them.

const folder = 'out/browser/native';
const installed = `${folder}/installed`;

let built: BuiltGame;
let shell: DeskShell;
let page: Page;

beforeAll(async () => {
  rmSync(folder, { recursive: true, force: true });
  shell = new DeskShell(path => filesBelow(folder + path).map(file => readFileSync(file))[0]);
  await shell.open();
  process.env['VITE_PACK_CDN_VERSION_URL'] = `${shell.address}/main`;
  built = await openBuiltGame(installed);
  delete process.env['VITE_PACK_CDN_VERSION_URL'];
  cpSync('out/public', installed, { recursive: true, force: false });
  writeManifests(installed, '1.7.0.6');
});

afterAll(async () => {
  await built?.close();
  shell.close();
});

beforeEach(() => {
  rmSync(`${folder}/main`, { recursive: true, force: true });
  shell.erase();
  shell.install(installed);
});

afterEach(() => page?.close());

/** Makes a version that differs from the installed one. */
function build(version: string, to: string, change: (folder: string) => void): void {
  cpSync(installed, to, { recursive: true });
  change(to);
  writeManifests(to, version);
}

/** Offers a version to everybody. */
function publish(version: string, change: (folder: string) => void = () => {}): void {
  const files = `${folder}/main/android/${version}/remote-assets`;
  build(version, files, change);
  cpSync(`${files}/version.manifest`, `${folder}/main/android/version.manifest`);
}

/** The file of the program whose name begins so. */
const script = (folder: string, name: string) =>
  readdirSync(`${folder}/assets`).find(file => file.startsWith(`${name}-`))!;

/** The player starts the app again, however far it has come. */
const load = () => page.goto(shell.address, { waitUntil: 'commit' });

/** The colour of the sky above the title. The news may lie over it as a shadow, or the page just be loaded anew. */
async function sky(): Promise<'red' | 'blue' | undefined> {
  const picture = await page.screenshot().catch(() => undefined);
  if (!picture) return undefined;
  const { data, width, channels } = decode(picture);
  const at = (8 * width + width / 2) * channels;
  return data[at]! > data[at + 2]! ? 'red' : 'blue';
}

it('shows a changed picture after a hot update, also on an installation that comes later', async () => {
  page = await shell.start(built.browser);
  await page.waitForFunction(() => performance.getEntriesByName('first-picture').length > 0);
  await expect.poll(sky).toBe('blue');

  const pixels = {
    width: 8,
    height: 8,
    data: new Uint8Array(256).map((_, i) => (i % 4 === 0 || i % 4 === 3 ? 255 : 0)),
  };
  const red = await toWebp(pixels, false);
  publish('1.7.0.8', next => {
    for (const file of filesBelow(`${next}/bundles`)) if (file.includes('/start_scene-')) writeFileSync(file, red);
    appendFileSync(`${next}/assets/${script(next, 'index')}`, '\n');
  });
  await load();
  await expect.poll(sky).toBe('red');
  expect(shell.updated).toBe('1.7.0.8');

  // The store has another build of the same version. In its program a file has another name, so the update would not
  // find it.
  build('1.7.0.6', `${folder}/store`, store => {
    const old = script(store, 'native');
    renameSync(`${store}/assets/${old}`, `${store}/assets/native-another.js`);
    for (const file of filesBelow(store).filter(file => /\.(js|html)$/.test(file))) {
      writeFileSync(file, readFileSync(file, 'utf8').replaceAll(old, 'native-another.js'));
    }
  });
  shell.install(`${folder}/store`);
  await load();
  expect(shell.updated).toBeNull();
  const { logins } = shell;
  await expect.poll(() => shell.logins, { message: 'a login' }).toBe(logins + 1);
  expect(shell.updated).toBe('1.7.0.8');
  await expect.poll(sky).toBe('red');
});

it('gives faulty updates up after five loads, and fetches only the repaired one', async () => {
  const faults = [
    ['1.7.0.7', 'index', 'throw new Error("faulty");'],
    ['1.7.0.8', 'main', 'await new Promise(() => {});'],
  ] as const;
  page = await shell.start(built.browser);
  for (const [i, [version, name, fault]] of faults.entries()) {
    await expect.poll(() => shell.logins, { message: 'a login' }).toBe(i + 1);
    publish(version, next => {
      const file = `${next}/assets/${script(next, name)}`;
      writeFileSync(file, fault + readFileSync(file, 'utf8'));
    });
    await load();
    // The game starts anew by itself when it has the update.
    await page.waitForEvent('framenavigated', { timeout: 90_000 });
    for (const loads of [1, 2, 3, 4, 5]) {
      expect([shell.updated, shell.loads]).toEqual([version, loads]);
      await load();
    }
    expect(shell.updated).toBeNull();
  }
  await expect.poll(() => shell.logins, { message: 'a login' }).toBe(faults.length + 1);
  publish('1.7.0.9');
  await load();
  await expect.poll(() => shell.logins, { message: 'a login' }).toBe(faults.length + 2);
  expect([shell.updated, shell.loads]).toEqual(['1.7.0.9', 0]);
});

it('keeps an update whose players do not wait, or cannot download the next one', async () => {
  publish('1.7.0.7');
  page = await shell.start(built.browser);
  await expect.poll(() => shell.logins, { message: 'a login', timeout: 90_000 }).toBe(1);
  for (let starts = 0; starts < 4; starts++) {
    await page.close();
    page = await shell.start(built.browser);
  }
  expect(shell.loads).toBe(4);
  publish('1.7.0.8', next => appendFileSync(`${next}/assets/${script(next, 'main')}`, '\n'));
  rmSync(`${folder}/main/android/1.7.0.8/remote-assets/assets`, { recursive: true });
  await load();
  await expect.poll(() => shell.loads, { message: 'loads that count' }).toBe(0);
  expect(shell.updated).toBe('1.7.0.7');
});
