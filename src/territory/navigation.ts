import { hasNavigatedAway } from '../core/pendingRequests';
import { GameMgr } from '../ui/GameMgr';
import { openUI } from '../ui/page/opening';
import type { PageName } from '../ui/page/pageTable';
import { UIFramework } from '../ui/page/UIFramework';
import type { UIbase } from '../ui/window/UIbase';
import type { UI_Territory } from './home/UI_Territory';
import type { HomeId, HomeInfo } from './records';
import { TerritoryData } from './TerritoryData';

/** Closes those of the pages that are open, without the page that each would open next. */
export function closeQuietly(...pages: PageName[]): void {
  const data = TerritoryData.Instance;
  data.autoClose = true;
  try {
    for (const page of pages) UIFramework.instance.getOpen(page)?.close();
  } finally {
    data.autoClose = false;
  }
}

/** Whether a window that has just closed leads on to the one that the player came from. */
export const leadsBack = (): boolean => !TerritoryData.Instance.autoClose && !UIFramework.instance.closingAll;

/** Shows a home, by default the player's own, in place of the territory windows that are open. */
export function showHome(home?: HomeInfo): Promise<UI_Territory | null> {
  closeQuietly('UI_Territory_explore', 'UI_Territory_peon', 'UI_Territory_log', 'UI_Territory');
  return openUI('UI_Territory', home);
}

/** Goes from a page to a home, and there to the cart in a slot. A failed request leaves the page as it is,
 * and so does one that is answered when the player has gone on. */
export async function visit(from: PageName, homeId: HomeId, slot?: number): Promise<void> {
  const owner = UIFramework.instance.getOpen(from);
  const home = await owner?.ask(() => TerritoryData.Instance.getInfo(homeId), { refused: 'quiet', reads: true });
  if (!home || hasNavigatedAway()) return;
  const shown = await showHome(home);
  if (slot !== undefined) shown?.openIndex(slot);
}

/**
 * News of the player's workers. While the foreman sends them, what they bring waits for the next opening of the
 * territory: a popup every half minute would be in the way.
 */
export function collectNews(owner: UIbase): void {
  if (!TerritoryData.Instance.autoModeStart) void collect(owner);
}

let collecting = false;

/** Takes what the workers have brought and shows it. All windows together have one such request under way. */
export async function collect(owner: UIbase): Promise<void> {
  const data = TerritoryData.Instance;
  if (collecting || owner.isClose || !data.canGetItem()) return;
  collecting = true;
  const take = async () => {
    const { gatherItem } = await data.getRes();
    const rewards = Object.entries(gatherItem).map(([key, value]) => ({ key: Number(key), value }));
    if (rewards.length) GameMgr.Instance.showReward(rewards);
    return true;
  };
  const taken = await owner.ask(take, { refused: 'quiet', key: 'collect' });
  collecting = false;
  // Another cart may have arrived meanwhile.
  if (taken) await collect(owner);
}
