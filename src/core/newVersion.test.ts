import { expect, it, vi } from 'vitest';
import { assets, game, headlessHost, setHost } from '../engine';
import { offerNewVersion } from './newVersion';

it('a missing file leads the player to the new version; while there is none, the search for it goes on', async () => {
  let replaced = false;
  const isReplaced = vi.fn(async () => replaced);
  const host = Object.assign(headlessHost(), { isReplaced });
  setHost(host);
  game.events.on('missing', () => void offerNewVersion());
  const json = async () => Promise.reject(new Error('status 404'));
  assets.source = { json, image: json, address: String };
  const miss = () => assets.open('Heads').catch(() => {});

  // What is not known yet does not hold up the next look.
  isReplaced.mockRejectedValueOnce(new Error('status 404'));
  for (let i = 0; i < 3; i++) await miss();
  expect([isReplaced.mock.calls.length, host.restarts]).toEqual([2, 0]);
  replaced = true;
  game.step(60);
  await miss();
  await expect.poll(() => host.restarts).toBe(1);
});

it.each(['', 'own'])('a return to a server with prices "%s" leads the player to a new page', async tables => {
  vi.resetModules();
  const { game, headlessHost, setHost } = await import('../engine');
  const { followServer } = await import('./newVersion');
  const host = Object.assign(headlessHost(), { isReplaced: vi.fn(async () => true) });
  setHost(host);
  // It has only just started.
  followServer(tables, 'own');
  expect(host.isReplaced).not.toHaveBeenCalled();
  game.step(61);
  followServer(tables, 'own');
  await expect.poll(() => host.restarts).toBe(1);
});
