import { afterEach, expect, it, vi } from 'vitest';
import { abandonDownloads, fetchFile, keepLine, lineAtRest, webSource } from './source';

afterEach(() => {
  vi.unstubAllGlobals();
  vi.useRealTimers();
});

const page = () => new Response('<!doctype html>', { headers: { 'Content-Type': 'text/html; charset=utf-8' } });

it('a host that answers with its page has no such file, or had none when the browser kept that', async () => {
  let isThere = true;
  vi.stubGlobal('fetch', async (_: string, options?: RequestInit) =>
    isThere && options?.cache === 'reload' ? new Response('file') : page(),
  );
  expect(await (await fetchFile('mail.js')).text()).toBe('file');
  isThere = false;
  await expect(fetchFile('mail.js')).rejects.toThrow('mail.js: status 404');
});

it('a slow line brings what the player waits for, then what is content with a short pause, and the rest last', async () => {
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

it('a file whose connection has died without a word is asked for again, and at once when the line is back', async () => {
  vi.useFakeTimers();
  const silence = (_?: string, options?: RequestInit) =>
    new Promise<Response>((_, fail) => {
      const { signal } = options!;
      signal!.addEventListener('abort', () => fail(signal!.reason));
    });
  const fetch = vi
    .fn(async () => Response.json('file'))
    .mockImplementationOnce(silence)
    .mockImplementationOnce(silence);
  vi.stubGlobal('fetch', fetch);
  const file = webSource().json('https://host/window.json');
  await vi.advanceTimersByTimeAsync(14_000);
  expect(fetch).toHaveBeenCalledTimes(1);
  await vi.advanceTimersByTimeAsync(2000);
  expect(fetch).toHaveBeenCalledTimes(2);
  abandonDownloads();
  await vi.advanceTimersByTimeAsync(1000);
  expect(await file).toBe('file');
});
