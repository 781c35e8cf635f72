import { game, host } from '../engine';

/** Milliseconds until another missing file is a reason to look again. */
const lookInterval = 60_000;

let nextLook = 0;

/**
 * A page that stood open while a new version came misses what it has not fetched yet, for ever. Called when something
 * is missing; the player then is led to the new version, if there is one.
 */
export async function offerNewVersion(): Promise<void> {
  if (game.time < nextLook) return;
  nextLook = game.time + lookInterval;
  try {
    if (!(await host().isReplaced?.())) return;
  } catch {
    // The network is gone, or the new version still on its way.
    nextLook = 0;
    return;
  }
  nextLook = Number.POSITIVE_INFINITY;
  const content = '游戏已更新，请重新进入';
  await host().showModal({ title: '提示', content, showCancel: false, confirmText: '重新进入' });
  host().restart();
}
