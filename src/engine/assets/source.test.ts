import { afterEach, expect, it, vi } from 'vitest';
import { fetchFile } from './source';

afterEach(() => vi.unstubAllGlobals());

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
