import { mkdtempSync, rmSync, statSync, truncateSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, it } from 'vitest';
import { backUp, Store, StoreProblem } from './Store';

it('a store that was cut short is refused, and one whose last pages are free is not', {
  timeout: 60_000,
}, async () => {
  const folder = mkdtempSync(join(tmpdir(), 'game-store-'));
  const file = join(folder, 'data.mdb');
  const reopened = async (work: (store: Store) => unknown) => {
    const store = new Store(folder, true);
    const result = await work(store);
    await store.close();
    return result;
  };
  await reopened(store => {
    const records = store.records<string>('roles');
    for (let i = 0; i < 30; i++) records.set(`${i}`, String(i).repeat(5000));
    store.transaction(() => {
      records.set('brief', 'x'.repeat(60_000));
      records.delete('brief');
    });
  });
  expect(await reopened(store => store.records<string>('roles').keys().length)).toBe(30);
  const whole = statSync(file).size;
  for (const size of [whole - 20_480, 8192, 0]) {
    truncateSync(file, Math.floor(size / 4096) * 4096);
    expect(() => new Store(folder, true), `${size} of ${whole} bytes`).toThrow(StoreProblem);
  }
  rmSync(folder, { recursive: true });
});

it('a copy made while the store is written can be opened, and only by its owner', {
  timeout: 60_000,
}, async () => {
  const folder = mkdtempSync(join(tmpdir(), 'game-store-'));
  const store = new Store(join(folder, 'data'), true);
  const records = store.records<string>('roles');
  const write = () => {
    for (let i = 0; i < 40; i++) records.set(`${i}`, String(i).repeat(5000 * Math.random()));
  };
  write();
  const copied = backUp(join(folder, 'data'), join(folder, 'copy.1'));
  write();
  await copied;
  await store.close();
  const copy = new Store(join(folder, 'copy.1'), true);
  expect(copy.records<string>('roles').keys().length).toBe(40);
  await copy.close();
  const file = join(folder, 'copy.1', 'data.mdb');
  const rights = [statSync(join(folder, 'data')), statSync(file)].map(({ mode }) => mode & 0o77);
  // Windows keeps none.
  if (process.platform !== 'win32') expect(rights).toEqual([0, 0]);
  rmSync(folder, { recursive: true });
});
