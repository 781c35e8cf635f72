/*
 * Runs the hot update from start to finish against a real HTTP server on the local machine and a
 * device held in memory. A test publishes a version, calls `start` to launch the program and let
 * it update, then checks how it ended, which files the game would load and which paths were asked
 * for. The device and the server's content last for one test, so calling `start` again in it plays
 * the next launch on the same device. The program's modules are loaded afresh each time, so only
 * files carry over from one launch to the next.
 */
import { createHash } from 'node:crypto';
import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { ed25519 } from '@noble/curves/ed25519.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { type MemoryFiles, memoryFiles } from '../../engine/host/standIn/files';
import { ScriptedSimulator } from '../../engine/host/standIn/simulator';
import { isNewer, signedText } from './manifest';

const md5 = (text: string) => createHash('md5').update(text).digest('hex');

let device: MemoryFiles;
let server: Server;
/** What the content server answers by path, and how often it was asked. */
let content: Map<string, string>;
/**
 * Counts add up over all starts of one test and include requests answered with 404. The paths
 * contain the version, so the same file of two versions is counted apart.
 */
let asked: Map<string, number>;

/**
 * Sizes are in bytes, not characters. `extra` adds top-level entries beside `assets`, such as a
 * signature.
 */
const manifest = (files: Record<string, string>, extra = {}) =>
  JSON.stringify({
    assets: Object.fromEntries(
      Object.entries(files).map(([path, text]) => [path, { size: Buffer.byteLength(text), md5: md5(text) }]),
    ),
    ...extra,
  });

/**
 * A `project` of one's own may disagree with the files that are served. Files of versions
 * published earlier stay on the server.
 */
function publish(version: string, files: Record<string, string>, project = manifest(files)): void {
  content.set('/main/android/version.manifest', JSON.stringify({ version }));
  const folder = `/main/android/${version}/remote-assets`;
  content.set(`${folder}/project.manifest`, project);
  for (const [path, text] of Object.entries(files)) content.set(`${folder}/${path}`, text);
}

/** Starts the program anew on the same device, runs its update and tells how it ended. */
async function start(settings: Record<string, string> = {}) {
  // Without this, the imports below would return the modules of the previous start, with the state
  // they ended in.
  vi.resetModules();
  const address = `http://127.0.0.1:${(server.address() as AddressInfo).port}/main`;
  vi.stubEnv('VITE_PACK_CDN_VERSION_URL', address);
  // These come after the address so that a test can replace it too.
  for (const [name, value] of Object.entries(settings)) vi.stubEnv(name, value);
  const engine = await import('../../engine');
  const { nativeHost } = await import('../../engine/host/native');
  const { standInShell } = await import('../../engine/host/standIn/shell');
  const page = engine.headlessHost();
  const tips = new Set<string>();
  const files = {
    ...device,
    // The spread above copies the device's functions as they are now, so a test has to replace
    // `remove` or `rename` before it calls `start`. `download` is looked up at each call and can
    // be changed while an update runs. The callback uses `G_Hotfix`, which is declared further
    // down, so no download may report progress before that import is done.
    download: (url: string, path: string, progress?: (received: number, total: number) => void) =>
      device.download(url, path, (received, total) => {
        progress?.(received, total);
        // A set keeps each text once, in the order of first appearance.
        tips.add(G_Hotfix.__progress__.tips);
        expect(G_Hotfix.__progress__.percent).toBeLessThanOrEqual(1);
      }),
  };
  const shell = standInShell(page, new ScriptedSimulator(), 'android', files);
  engine.setHost(await nativeHost(shell, page));
  const { EHotfixStatus, EHotfixStatusFailedCode, G_Hotfix } = await import('./Hotfix');
  await G_Hotfix.start();
  return {
    hotfix: G_Hotfix,
    status: EHotfixStatus[G_Hotfix.__hotfixStatus__],
    code: EHotfixStatusFailedCode[G_Hotfix.__hotfixStatusFailedCode__],
    restarts: page.restarts,
    tips: [...tips],
  };
}

/** The file that the game would load. */
function found(name: string): string | undefined {
  // A downloaded file hides the packaged one of the same name. An empty file still counts as found
  // and gives an empty text; a file in neither place gives undefined.
  const places = ['/writable/remote-assets', '/package'].map(folder => device.read(`${folder}/${name}`));
  const data = places.find(data => data !== null);
  return data && new TextDecoder().decode(data);
}

const installed = { 'src/main.js': 'old main', 'config/item.json': '{}' };
const packaged = {
  ...installed,
  'version.manifest': '{"version":"1.7.0.6"}',
  'project.manifest': manifest(installed),
};

beforeEach(async () => {
  device = memoryFiles(packaged);
  content = new Map();
  asked = new Map();
  server = createServer((request, response) => {
    // The name with the star and the space arrives percent-encoded, and the keys of `content` are
    // plain text.
    const path = decodeURIComponent(request.url!.split('?')[0]!);
    asked.set(path, (asked.get(path) ?? 0) + 1);
    response.statusCode = content.has(path) ? 200 : 404;
    response.end(content.get(path));
  });
  // Port 0 lets the system choose a free port. `start` reads it from the server's address, which
  // exists only once the server listens.
  await new Promise<void>(resolve => server.listen(0, '127.0.0.1', resolve));
});

afterEach(() => {
  // `close` alone would wait for the answer that one test leaves unfinished.
  server.closeAllConnections();
  server.close();
  vi.unstubAllEnvs();
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

describe('hot update', () => {
  const next = { 'src/main.js': 'new main', 'config/item.json': '{}', 'art/星 1.txt': 'x'.repeat(3000) };

  it('downloads what differs from the package, restarts, and then finds itself up to date', async () => {
    publish('1.7.0.7', next);
    const first = await start();
    expect(first).toMatchObject({ status: 'None', code: 'None', restarts: 1 });
    // The files that differ have 8 + 3000 = 3008 bytes, shown as 3KB. The unchanged item.json is
    // neither counted nor asked for.
    expect(first.tips.at(-1)).toBe('(1.7.0.6 - 1.7.0.7) 3/3KB');
    expect([found('src/main.js'), found('art/星 1.txt')?.length]).toEqual(['new main', 3000]);
    expect(asked.get('/main/android/1.7.0.7/remote-assets/config/item.json')).toBeUndefined();
    expect(await start()).toMatchObject({ status: 'NoNeedHotfix', restarts: 0 });
  });

  it('measures a second update against the package again, even one that takes a file back', async () => {
    publish('1.7.0.7', next);
    await start();
    publish('1.7.0.8', { 'src/main.js': 'old main', 'config/item.json': '{"a":1}' });
    expect(await start()).toMatchObject({ restarts: 1 });
    expect([found('src/main.js'), found('config/item.json')]).toEqual(['old main', '{"a":1}']);
  });

  it('takes over a version whose files are those of the package', async () => {
    publish('1.7.0.7', installed);
    expect(await start()).toMatchObject({ restarts: 1, tips: [] });
    expect(found('version.manifest')).toBe('{"version":"1.7.0.7"}');
  });

  it.each(['1.7.0.7', ''])('gives way to a newer package, with the server at version "%s"', async version => {
    publish('1.7.0.7', next);
    await start();
    const newest = { 'src/main.js': 'newest main', 'version.manifest': '{"version":"1.7.0.9"}' };
    for (const [name, text] of Object.entries(newest)) device.files.set(`/package/${name}`, utf8ToBytes(text));
    // With an empty version the server answers 404 to everything, so the old download has to give
    // way without its help.
    if (!version) content.clear();
    expect(await start()).toMatchObject({ status: 'None', restarts: 1 });
    expect([found('src/main.js'), found('art/星 1.txt')]).toEqual(['newest main', undefined]);
    expect(await start()).toMatchObject({ status: 'NoNeedHotfix', restarts: 0 });
  });

  it('starts with what there is when an old download cannot be deleted', async () => {
    publish('1.7.0.7', next);
    await start();
    device.files.set('/package/version.manifest', utf8ToBytes('{"version":"1.7.0.9"}'));
    // A restart would meet the same download again, so the update must not ask for one here.
    device.remove = () => false;
    device.rename = () => false;
    expect(await start()).toMatchObject({ status: 'NoNeedHotfix', restarts: 0 });
  });

  it.each([
    ['the server is away', () => {}],
    ['the server has the installed version', () => publish('1.7.0.6', next)],
    ['the version is unreadable', () => content.set('/main/android/version.manifest', '{"version":7}')],
  ])('lets the game start as it is when %s', async (_case, prepare) => {
    prepare();
    expect(await start()).toMatchObject({ status: 'NoNeedHotfix', restarts: 0 });
  });

  it('asks nobody without HTTPS', async () => {
    const fetch = vi.spyOn(globalThis, 'fetch');
    const settings = { VITE_PACK_CDN_VERSION_URL: 'http://content.example/main' };
    expect(await start(settings)).toMatchObject({ status: 'NoNeedHotfix' });
    expect(fetch).not.toHaveBeenCalled();
  });

  it('passes over a version that did not start here, until the next one', async () => {
    publish('1.7.0.7', next);
    device.files.set('/writable/faulty-assets/version.manifest', utf8ToBytes('{"version":"1.7.0.7"}'));
    expect(await start()).toMatchObject({ status: 'NoNeedHotfix', restarts: 0 });
    publish('1.7.0.8', next);
    expect(await start()).toMatchObject({ restarts: 1 });
  });

  it('survives a second without a network, and fetches nothing twice when it is interrupted', async () => {
    const many = Object.fromEntries(Array.from({ length: 90 }, (_, i) => [`src/${i}.js`, `new ${i}`]));
    publish('1.7.0.7', many);
    const { download } = device;
    let online = true;
    let arrived = 0;
    // Counts finished downloads. After the 40th, every call fails at once for a second; the files
    // that failed are asked for again later, which brings the count to 90.
    device.download = async (...task) => {
      if (!online) return 'no network';
      const error = await download(...task);
      if (++arrived === 40) {
        online = false;
        setTimeout(() => (online = true), 1000);
      }
      return error;
    };
    expect(await start()).toMatchObject({ restarts: 1 });

    // The player closes the app in the middle, and the next start goes on.
    publish('1.7.0.8', many);
    let stopped = 0;
    // Now calls are counted, from 91 on: 50 go through and the later ones never settle. The wait
    // below ends when 30 hang, and the next start has to fetch only the 40 files that are missing.
    device.download = (...task) => (++arrived > 140 ? new Promise(() => stopped++) : download(...task));
    void start();
    await expect.poll(() => stopped).toBe(30);
    device.download = download;
    expect(await start()).toMatchObject({ restarts: 1 });
    expect(found('src/89.js')).toBe('new 89');
    expect([...asked].filter(([path, times]) => path.endsWith('.js') && times > 1)).toEqual([]);
  });

  it('asks again for a file whose connection died without a word', async () => {
    const { setTimeout: later } = globalThis;
    // Makes all waits twenty times shorter. The real timer is taken beforehand, since the
    // replacement would otherwise call itself.
    vi.stubGlobal('setTimeout', (run: () => void, time = 0, ...words: []) => later(run, time / 20, ...words));
    publish('1.7.0.7', next);
    const answer = server.listeners('request')[0] as (...exchange: unknown[]) => void;
    server.removeAllListeners('request');
    let silent = true;
    server.on('request', (request, response) => {
      if (!silent || !request.url!.includes('main.js')) answer(request, response);
      else {
        silent = false;
        // Promises 8 bytes, sends 3 and never ends, so no error is reported and only a time limit
        // can notice it. The next request for the file gets the normal answer.
        response.writeHead(200, { 'content-length': 8 }).write('new');
      }
    });
    expect(await start()).toMatchObject({ restarts: 1 });
    expect(found('src/main.js')).toBe('new main');
  });

  it('runs a whole version when the app was closed while the former one was being deleted', async () => {
    publish('1.7.0.7', next);
    await start();
    publish('1.7.0.8', { ...next, 'src/main.js': 'newest main' });
    const { remove } = device;
    let closed = false;
    // Stops at the first folder that holds the script: the script is gone, the rest remains and
    // the call never settles. The new version must already be in place by then. Deleting the
    // former one where it is used would leave its version.manifest beside the package's main.js.
    device.remove = path => {
      const script = `${path}/src/main.js`;
      if (!device.files.has(script)) return remove(path);
      closed = device.files.delete(script);
      return new Promise(() => {}) as never;
    };
    void start();
    await expect.poll(() => closed).toBe(true);
    expect([found('version.manifest'), found('src/main.js')]).toEqual(['{"version":"1.7.0.8"}', 'newest main']);
  });

  it('tries a file six times and keeps running the version it had', async () => {
    const { setTimeout: later } = globalThis;
    vi.stubGlobal('setTimeout', (run: () => void, time = 0, ...words: []) => later(run, time / 20, ...words));

    publish('1.7.0.7', next);
    await start();
    publish('1.7.0.8', { 'src/main.js': 'newest main', 'src/other.js': 'other' });
    // Neither the size nor the MD5 fits the manifest, so each of the six attempts is rejected.
    // main.js arrived whole and is asked for once, yet it is not put to use without the other
    // file.
    content.set('/main/android/1.7.0.8/remote-assets/src/other.js', 'damaged');
    const { hotfix, ...end } = await start();
    expect(end).toMatchObject({ status: 'Failed', code: 'TryDownloadAssetsCountMax', restarts: 0 });
    expect(asked.get('/main/android/1.7.0.8/remote-assets/src/other.js')).toBe(6);
    expect(asked.get('/main/android/1.7.0.8/remote-assets/src/main.js')).toBe(1);
    expect([found('src/main.js'), found('version.manifest')]).toEqual(['new main', '{"version":"1.7.0.7"}']);
    content.clear();
    expect(await start()).toMatchObject({ status: 'NoNeedHotfix' });
    expect(await hotfix.clearDownloadedAssets()).toBe(true);
    expect(found('src/main.js')).toBe('old main');
  });

  it.each(['../x', 'a/../../x', '/x', 'a//x', 'C:/x', 'a\\..\\x', './x'])(
    'writes nothing when the manifest names "%s"',
    async path => {
      // The bad name stands only in the manifest, beside good ones. The whole manifest is refused,
      // so the good files are not written either.
      publish('1.7.0.7', next, manifest({ ...next, [path]: 'evil' }));
      expect(await start()).toMatchObject({ status: 'Failed', code: 'JsonParseError_remoteAssetsManifest' });
      expect(device.files.size).toBe(Object.keys(packaged).length);
    },
  );

  it.each([
    ['version.manifest', 'JsonParseError_localVersionManifest'],
    ['project.manifest', 'JsonParseError_localAssetsManifest'],
  ])('stops when the installed %s is damaged', async (name, code) => {
    // A damaged file on the device ends the update as failed, whereas an unreadable version from
    // the server lets the game start as usual.
    device = memoryFiles({ ...packaged, [name]: '{' });
    publish('1.7.0.7', next);
    expect(await start()).toMatchObject({ status: 'Failed', code });
  });

  it('installs only what the owner of the key has signed for that version', async () => {
    const { secretKey, publicKey } = ed25519.keygen();
    const sign = (version: string) => {
      const text = utf8ToBytes(signedText(version, JSON.parse(manifest(next)).assets));
      return manifest(next, { signature: bytesToHex(ed25519.sign(text, secretKey)) });
    };
    const settings = { VITE_PACK_UPDATE_KEY: bytesToHex(publicKey) };
    const refused = { status: 'Failed', code: 'JsonParseError_remoteAssetsManifest' };
    publish('1.7.0.7', next);
    expect(await start(settings)).toMatchObject(refused);
    publish('1.7.0.7', next, sign('1.7.0.5'));
    expect(await start(settings)).toMatchObject(refused);
    publish('1.7.0.7', next, sign('1.7.0.7'));
    expect(await start(settings)).toMatchObject({ restarts: 1 });
  });
});

// Parts compare as numbers, so 1.9 is older than 1.10, and the first difference decides, as in 2
// against 1.9.9. A further part alone does not make a version newer: 1.2.1 does not replace 1.2.
it.each([
  ['1.7.0.7', '1.7.0.6', true],
  ['1.7.0.5', '1.7.0.6', false],
  ['1.2.1', '1.2', false],
  ['1.9', '1.10', false],
  ['2', '1.9.9', true],
  ['1.7', '1.7.0.1', false],
])('version %s is newer than %s: %s', (version, installed, newer) => expect(isNewer(version, installed)).toBe(newer));
