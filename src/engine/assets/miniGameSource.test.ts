import { beforeEach, expect, it } from 'vitest';
import { setHost } from '../host/Host';
import { headlessHost } from '../host/headless';
import type { Callbacks } from '../host/mini/platform';
import { type MiniGameAssets, miniGameSource } from './miniGameSource';

const server = 'https://files/bundles/';

/** Files of the device by path. What is written stays for the next start. */
let disk: Map<string, string>;
let downloads: string[];
let full: boolean;

beforeEach(() => {
  disk = new Map([['bundles/start.json', '{"sprites":{}}']]);
  downloads = [];
  full = false;
  setHost({
    ...headlessHost(),
    http: async url => ({ status: url.endsWith('config.json') ? 200 : 404, text: '{"json":{}}' }),
  });
});

function source() {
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
        queueMicrotask(() => (disk.has(path) ? this.onload() : this.onerror()));
        Object.assign(this, { path });
      },
      onload() {},
      onerror() {},
    }),
    downloadFile(options: { url: string }) {
      downloads.push(options.url);
      const tempFilePath = `temporary/${downloads.length}`;
      const found = !options.url.includes('missing');
      if (found) disk.set(tempFilePath, options.url);
      answer(options, () => ({ tempFilePath, statusCode: found ? 200 : 404 }));
    },
    getFileSystemManager: () => ({
      access: (options: { path: string }) => answer(options, () => (disk.has(options.path) ? {} : undefined)),
      readFile: (options: { filePath: string }) => answer(options, () => ({ data: disk.get(options.filePath)! })),
      mkdir: (options: object) => answer(options, () => ({})),
      rmdir: (options: { dirPath: string }) =>
        answer(options, () => {
          for (const path of disk.keys()) if (path.startsWith(options.dirPath)) disk.delete(path);
          return {};
        }),
      saveFile: (options: { tempFilePath: string; filePath: string }) =>
        answer(options, () => (full ? undefined : disk.set(options.filePath, disk.get(options.tempFilePath)!))),
    }),
  };
  return miniGameSource(platform as unknown as MiniGameAssets, new Set(['start.json']), server);
}

it('reads lists from the package and from the server', async () => {
  const { json } = source();
  expect(await json('start.json')).toEqual({ sprites: {} });
  expect(await json('config.json')).toEqual({ json: {} });
  await expect(json('other.json')).rejects.toThrow('https://files/bundles/other.json: status 404');
});

it('fetches an image once for all starts', async () => {
  await source().image('icons-1.webp');
  await source().image('icons-1.webp');
  expect(downloads).toEqual([`${server}icons-1.webp`]);
});

it('makes room when the device keeps no more, and shows the image all the same', async () => {
  disk.set('user/bundles/old.webp', 'old');
  full = true;
  await source().image('icons-1.webp');
  expect([...disk.keys()]).toEqual(['bundles/start.json', 'temporary/1']);
});

it('takes no error page of the server for an image', async () => {
  await expect(source().image('missing.webp')).rejects.toThrow('status 404');
  expect(downloads).toHaveLength(1);
});
