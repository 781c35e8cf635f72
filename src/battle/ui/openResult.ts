import { Helper } from '../../ui/Helper';
import type { PageName } from '../../ui/page/pageTable';
import { BattleMode } from '../BattleMode';
import type { KeyValue } from '../sim';

/** Opens a window whose closing leaves the battle. If it cannot be opened, the battle is left at once. */
export async function openResult(page: PageName, ...args: unknown[]): Promise<void> {
  const { manager } = BattleMode;
  if (!(await Helper.openUI(page, ...args)) && manager?.isRunning) BattleMode.leave(page.startsWith('UI_Win'));
}

/** Also without rewards: the window is the way out. */
export function openWin(rewards: readonly KeyValue[]): Promise<void> {
  return openResult('UI_Win', 'init', rewards);
}

export function openLost(): Promise<void> {
  return openResult('UI_Lost');
}
