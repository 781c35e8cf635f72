import { afterEach, expect, it, vi } from 'vitest';
import { beginLine, fetchFile, keepLine, lineAtRest, webSource } from './source';

afterEach(() => {
  vi.unstubAllGlobals();
  vi.useRealTimers();
  beginLine();
});

const page = () => new Response('<!doctype html>', { headers: { 'Content-Type': 'text/html; charset=utf-8' } });

it('a page in place of a file may come from the cache; otherwise the file is missing', async () => {
  let isThere = true;
  vi.stubGlobal('fetch', async (_: string, options?: RequestInit) =>
    isThere && options?.cache === 'reload' ? new Response('file') : page(),
  );
  expect(await (await fetchFile('mail.js')).text()).toBe('file');
  isThere = false;
  await expect(fetchFile('mail.js')).rejects.toThrow('mail.js: status 404');
});

it('a slow line brings what the player waits for, then what needs only a short pause, and the rest last', async () => {
  vi.useFakeTimers();
  const order: string[] = [];
  const load = (name: string) =>
    new Promise<void>(resolve => setTimeout(resolve, 9000)).then(() => void order.push(name));
  void keepLine(load('window'));
  void lineAtRest().then(() => order.push('music'));
  void lineAtRest(150).then(() => keepLine(load('characters')));
  await vi.advanceTimersByTimeAsync(20_000);
  expect(order).toEqual(['window', 'characters', 'music']);
});

it.each([
  ['a slow line brings another file', 'once that is there', () => {}, 2],
  ['the phone has changed its network', 'while the new one brings others', beginLine, 3],
])('a file that stays silent is asked for again: %s, %s', async (_, _when, meanwhile, askedSoon) => {
  vi.useFakeTimers();
  const silence = (_?: string, options?: RequestInit) =>
    new Promise<Response>((_, fail) => {
      const { signal } = options!;
      signal!.addEventListener('abort', () => fail(signal!.reason));
    });
  const slow = new TransformStream<Uint8Array>();
  const writer = slow.writable.getWriter();
  const fetch = vi
    .fn(async () => Response.json('file'))
    .mockImplementationOnce(silence)
    .mockImplementationOnce(async () => new Response(slow.readable));
  vi.stubGlobal('fetch', fetch);
  const load = (name: string) => webSource().json(`https://host/${name}.json`);
  const silent = load('silent');
  meanwhile();
  const large = load('large');
  for (const part of ['"a', 'b', 'c"']) {
    await vi.advanceTimersByTimeAsync(10_000);
    void writer.write(new TextEncoder().encode(part));
  }
  void writer.close();
  expect([await large, fetch.mock.calls.length]).toEqual(['abc', askedSoon]);
  await vi.advanceTimersByTimeAsync(17_000);
  expect(await silent).toBe('file');
});
