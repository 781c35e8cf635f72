import { game } from '../../engine';
import { openWindow } from '../../ui/neighbours';
import { openUI } from '../../ui/page/opening';
import type { PageName } from '../../ui/page/pageTable';
import { UIFramework } from '../../ui/page/UIFramework';
import { BattleMode } from '../BattleMode';
import type { KeyValue } from '../sim';

/** Milliseconds between two looks at what lies over the battle, and how many must find nothing. */
const Look = { every: 150, clear: 4 } as const;

/**
 * What the player has opened over the battle, such as the offer of more speed, stays on top until it is closed. What
 * was bought there is shown a moment later.
 */
async function untilUncovered(waiting: () => boolean): Promise<void> {
  const screen = (openWindow('UI_Battle') ?? openWindow('UI_Tower'))?.page;
  const covered = () => Boolean(screen?.stack) && UIFramework.getTop() !== screen;
  let clear = covered() ? 0 : Look.clear;
  while (clear < Look.clear && waiting()) {
    await game.wait(Look.every);
    clear = covered() ? 0 : clear + 1;
  }
}

/** Opens a window whose closing leaves the battle. If it cannot be opened, the battle is left at once. */
export async function openResult(page: PageName, ...args: unknown[]): Promise<void> {
  const { manager } = BattleMode;
  await untilUncovered(() => BattleMode.manager === manager);
  if (BattleMode.manager !== manager) return;
  if (!(await openUI(page, ...args)) && manager?.isRunning) BattleMode.leave(page.startsWith('UI_Win'));
}

/** Also without rewards: the window is the way out. */
export function openWin(rewards: readonly KeyValue[]): Promise<void> {
  return openResult('UI_Win', 'init', rewards);
}

export function openLost(): Promise<void> {
  return openResult('UI_Lost');
}
