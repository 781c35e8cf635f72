import { cpSync, mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { extname, relative } from 'node:path';
import { decode } from 'fast-png';
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { toWebp } from '../../art/build/webp';
import { headlessHost } from '../../src/engine/host/headless';
import { type MemoryFiles, memoryFiles } from '../../src/engine/host/standIn/files';
import { standInShell } from '../../src/engine/host/standIn/shell';
import { ScriptedSimulator } from '../../src/engine/host/standIn/simulator';
import { filesBelow } from '../files';
import { writeManifests } from '../nativePackage';
import { type BuiltGame, openBuiltGame } from './builtGame';

// The built page in a played native shell, which keeps to what docs/publishing.md asks of a real one.

const folder = 'out/browser/native';
const TYPES: Record<string, string> = { '.html': 'text/html; charset=utf-8', '.js': 'text/javascript' };

let built: BuiltGame;
let address: string;
let shellSite: Server;
let disk: MemoryFiles | undefined;

beforeAll(async () => {
  rmSync(folder, { recursive: true, force: true });
  // The page's own address also stands for the content server, which has the versions that were published.
  shellSite = createServer((request, response) => {
    const path = decodeURIComponent(new URL(request.url!, address).pathname);
    const file = path === '/' ? '/index.html' : path;
    const data = path.startsWith('/main/')
      ? filesBelow(`${folder}${path}`).map(found => readFileSync(found))[0]
      : (disk?.read(`/writable/remote-assets${file}`) ?? disk?.read(`/package${file}`));
    response.writeHead(data ? 200 : 404, { 'content-type': TYPES[extname(file)] ?? 'application/octet-stream' });
    response.end(data);
  });
  await new Promise<void>(resolve => shellSite.listen(0, '127.0.0.1', resolve));
  address = `http://127.0.0.1:${(shellSite.address() as AddressInfo).port}`;
  process.env['VITE_PACK_CDN_VERSION_URL'] = `${address}/main`;
  built = await openBuiltGame(`${folder}/installed`);
  delete process.env['VITE_PACK_CDN_VERSION_URL'];
});

afterAll(async () => {
  await built?.close();
  shellSite.closeAllConnections();
  shellSite.close();
});

/** The sky above the title. */
async function sky(page: Page): Promise<number[]> {
  const { data, width, channels } = decode(await page.screenshot());
  const at = (8 * width + width / 2) * channels;
  return [...data.slice(at, at + 3)];
}

it('shows a changed picture after a hot update', async () => {
  const installed = `${folder}/installed`;
  cpSync('out/public', installed, { recursive: true, force: false });
  writeManifests(installed, '1.7.0.6');
  disk = memoryFiles(
    Object.fromEntries(filesBelow(installed).map(file => [relative(installed, file), readFileSync(file)])),
  );

  const page = await built.browser.newPage({ viewport: { width: 240, height: 520 } });
  const shell = standInShell(headlessHost(), new ScriptedSimulator(), 'android', disk);
  await page.exposeFunction('toShell', (message: string) => shell.postMessage(message));
  await page.addInitScript('GameShell = { onmessage: null, postMessage: text => void toShell(text) }');
  shell.onmessage = event =>
    void page.evaluate(`GameShell.onmessage?.(${JSON.stringify(event)})`).catch(() => {
      // The page is just being loaded anew.
    });
  await page.goto(address);
  const drawn = () => page.waitForFunction(() => performance.getEntriesByName('first-picture').length > 0);
  await drawn();
  expect((await sky(page))[0]).toBeLessThan(128);

  const next = `${folder}/main/android/1.7.0.7/remote-assets`;
  cpSync(installed, next, { recursive: true });
  const pixels = {
    width: 8,
    height: 8,
    data: new Uint8Array(256).map((_, i) => (i % 4 === 0 || i % 4 === 3 ? 255 : 0)),
  };
  const red = await toWebp(pixels, false);
  for (const file of filesBelow(`${next}/bundles`)) if (file.includes('/start_scene-')) writeFileSync(file, red);
  writeManifests(next, '1.7.0.7');
  mkdirSync(`${folder}/main/android`, { recursive: true });
  cpSync(`${next}/version.manifest`, `${folder}/main/android/version.manifest`);

  await page.reload();
  await expect.poll(() => sky(page).catch(() => []), { message: 'a red sky' }).toEqual([255, 0, 0]);
  expect(new TextDecoder().decode(disk.read('/writable/remote-assets/version.manifest')!)).toContain('1.7.0.7');

  // A newer installation replaces the update.
  disk.files.set('/package/version.manifest', new TextEncoder().encode('{"version":"1.7.0.8"}'));
  await page.reload();
  await expect.poll(async () => (await sky(page).catch(() => [255]))[0], { message: 'a blue sky' }).toBeLessThan(128);
  await drawn();
  await page.close();
});
