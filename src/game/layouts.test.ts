import { expect, it, vi } from 'vitest';
import { headlessHost, prefabs, setHost } from '../engine';
import './layouts';

vi.mock('../login/terms/UI_CadpaAge.prefab', () => {
  throw new Error('status 404');
});

it('a player whose program has been replaced is led to the new one; other failures end with the message', async () => {
  const host = headlessHost();
  setHost(host);
  await expect(prefabs.load('UI_CadpaAge')).rejects.toThrow();
  expect(host.restarts).toBe(0);
  setHost(Object.assign(host, { isReplaced: async () => true }));
  await expect(prefabs.load('UI_CadpaAge')).rejects.toThrow();
  await expect.poll(() => host.restarts).toBe(1);
});
