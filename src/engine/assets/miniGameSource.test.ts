import { beforeEach, expect, it } from 'vitest';
import type { Callbacks } from '../host/mini/platform';
import { type MiniGameAssets, miniGameSource, packageRoot } from './miniGameSource';

const server = 'https://files/bundles/';
const packaged = { 'start.json': 'start.json', 'start-1.webp': 'start-1.png' };

/** Files of the device by path. What is written stays for the next start. An empty one cannot be read. */
let disk: Map<string, string>;
let downloads: string[];
let full: boolean;

beforeEach(() => {
  disk = new Map([
    ['/bundles/start.json', '{"sprites":{}}'],
    ['/bundles/start-1.png', 'title'],
  ]);
  downloads = [];
  full = false;
});

const answer = (options: object, work: () => object | undefined) => {
  const { success, fail } = options as Callbacks<object>;
  const result = work();
  if (result === undefined) fail?.({ errMsg: 'refused' });
  else success?.(result);
};

const platform = {
  env: { USER_DATA_PATH: 'user' },
  createImage: () => ({
    set src(path: string) {
      queueMicrotask(() => (disk.get(path) ? this.onload() : this.onerror()));
      Object.assign(this, { path });
    },
    onload() {},
    onerror() {},
  }),
  downloadFile(options: { url: string }) {
    downloads.push(options.url);
    const tempFilePath = `temporary/${downloads.length}`;
    const found = !options.url.includes('missing');
    const content = options.url.includes('unknown') ? '' : options.url;
    if (found) disk.set(tempFilePath, options.url.endsWith('.json') ? '{"json":{}}' : content);
    answer(options, () => ({ tempFilePath, statusCode: found ? 200 : 404 }));
  },
  getFileSystemManager: () => ({
    access: (options: { path: string }) => answer(options, () => (disk.has(options.path) ? {} : undefined)),
    readFile: (options: { filePath: string }) =>
      answer(options, () => (disk.has(options.filePath) ? { data: disk.get(options.filePath)! } : undefined)),
    mkdir: (options: object) => answer(options, () => ({})),
    rmdir: (options: { dirPath: string }) =>
      answer(options, () => {
        for (const path of disk.keys()) if (path.startsWith(options.dirPath)) disk.delete(path);
        return {};
      }),
    saveFile: (options: { tempFilePath: string; filePath: string }) =>
      answer(options, () => (full ? undefined : disk.set(options.filePath, disk.get(options.tempFilePath)!))),
  }),
} as unknown as MiniGameAssets;

const source = () => miniGameSource(platform, packaged, '/bundles/', server);

it('finds out how paths into the package begin', async () => {
  expect(await packageRoot(platform, 'bundles/start.json')).toBe('/');
  disk.set('bundles/start.json', '{}');
  expect(await packageRoot(platform, 'bundles/start.json')).toBe('');
});

it('takes what is in the package from there, by its name there', async () => {
  expect(await source().json('start.json')).toEqual({ sprites: {} });
  expect(await source().image('start-1.webp')).toMatchObject({ path: '/bundles/start-1.png' });
  expect(downloads).toEqual([]);
});

it('fetches other lists and images once for all starts', async () => {
  for (let start = 0; start < 2; start++) {
    expect(await source().json('config.json')).toEqual({ json: {} });
    await source().image('icons-1.webp');
  }
  expect(downloads).toEqual([`${server}config.json`, `${server}icons-1.webp`]);
});

it('makes room when the device keeps no more, and shows the image all the same', async () => {
  disk.set('user/bundles/old.webp', 'old');
  full = true;
  expect(await source().image('icons-1.webp')).toMatchObject({ path: 'temporary/1' });
  expect(disk.has('user/bundles/old.webp')).toBe(false);
});

it('fetches once more what was kept and cannot be read', async () => {
  disk.set('user/bundles/config.json', '{"js');
  disk.set('user/bundles/icons-1.webp', '');
  for (let start = 0; start < 2; start++) {
    expect(await source().json('config.json')).toEqual({ json: {} });
    await source().image('icons-1.webp');
  }
  expect(downloads).toEqual([`${server}config.json`, `${server}icons-1.webp`]);

  // Not again and again on a device that does not know the format.
  const here = source();
  for (let i = 0; i < 3; i++) await expect(here.image('unknown-1.webp')).rejects.toThrow('cannot be read');
  expect(downloads).toHaveLength(4);
});

it('takes no error page of the server for a file', async () => {
  await expect(source().image('missing.webp')).rejects.toThrow('status 404');
  await expect(source().json('missing.json')).rejects.toThrow('status 404');
  expect(downloads).toHaveLength(2);
});
