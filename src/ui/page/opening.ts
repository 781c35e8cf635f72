import { neighbour } from '../../core/neighbour';
import { Utility } from '../../core/Utility';
import { componentName, game } from '../../engine';
import type { UIbase } from '../window/UIbase';
import { PageConfigs } from './PageConfigs';
import { type PageRef, UIFramework } from './UIFramework';

/** The usual way to open a page. Gives its window; nothing when it could not be opened or waits for its turn. */
export async function openUI<T extends UIbase = UIbase>(page: PageRef<T>, ...args: unknown[]): Promise<T | null> {
  const start = game.time;
  const window = await UIFramework.push(page, ...args);
  Utility.logOpenUITime(nameOf(page), start);
  return window;
}

/** Opens the page at once, also when it waited for its turn before. */
export async function openUINoTeam(page: PageRef, ...args: unknown[]): Promise<void> {
  setTurn(page, { team: false });
  await openUI(page, ...args);
}

/** Opens the page when all popups that wait have been closed. Ends when it has opened. */
export async function openUITeam(page: PageRef, ...args: unknown[]): Promise<void> {
  setTurn(page, { team: true, isFirst: false });
  await openUI(page, ...args);
}

/** Opens the page as soon as the present popup has been closed. */
export async function openUITeamFirst(page: PageRef, ...args: unknown[]): Promise<void> {
  setTurn(page, { team: true, isFirst: true });
  await openUI(page, ...args);
}

/** Opens a page into which steps of the guide point: those wait until it is there. */
export async function guideOpenUI<T extends UIbase = UIbase>(
  keys: string | readonly string[],
  page: PageRef<T>,
  ...args: unknown[]
): Promise<T | null> {
  const steps = typeof keys === 'string' ? [keys] : keys;
  for (const key of steps) neighbour('GuideData')?.setDelay(key);
  try {
    return await openUI(page, ...args);
  } finally {
    for (const key of steps) void neighbour('GuideData')?.runDelay(key);
  }
}

function nameOf(page: PageRef): string {
  return typeof page === 'string' ? page : componentName(page);
}

/** The choice stays for every later opening of the page. */
function setTurn(page: PageRef, turn: { team: boolean; isFirst?: boolean }): void {
  const config = PageConfigs.pages.find(({ name }) => name === nameOf(page));
  if (config) Object.assign(config, turn);
}
