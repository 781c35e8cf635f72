import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, expect, it, vi } from 'vitest';
import { serveFolder } from './serve';

// On Windows "/" is "\" once it has been through this.
vi.mock('node:path', async original => {
  const path = await original<typeof import('node:path')>();
  return { ...path, normalize: path.win32.normalize };
});

const folder = mkdtempSync(join(tmpdir(), 'served-'));
afterAll(() => rmSync(folder, { recursive: true }));

it('serves the page of a folder, built before, on every system, and nothing outside', async () => {
  const beforePage = vi.fn(async () => writeFileSync(join(folder, 'index.html'), 'the page'));
  const site = await serveFolder(folder, { beforePage });
  expect(await (await fetch(`${site.url}/`)).text()).toBe('the page');
  expect(beforePage).toHaveBeenCalledOnce();
  expect((await fetch(`${site.url}/a%5C..%5C..%5C..%5Cetc%5Cpasswd`)).status).toBe(404);
  expect((await fetch(`${site.url}/..%2F..%2Fetc%2Fpasswd`)).status).toBe(404);
  await site.close();
});
