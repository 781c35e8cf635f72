import { neighbour } from '../../core/neighbour';
import { Utility } from '../../core/Utility';
import { game } from '../../engine';
import type { UIbase } from '../window/UIbase';
import { PageConfigs } from './PageConfigs';
import type { PageName } from './pageTable';
import { UIFramework } from './UIFramework';

/** The window of each page, by its name. `npm run assets` writes the list. */
// biome-ignore lint/suspicious/noEmptyInterface: filled by declaration merging
export interface PageWindows {}

type WindowOf<Name> = Name extends keyof PageWindows ? PageWindows[Name] : UIbase;

/** What the window's `init` takes. What may be missing can be passed on: a table may lack a row. */
type ArgumentsOf<Name> =
  WindowOf<Name> extends { init(...args: infer Taken): unknown }
    ? { [Place in keyof Taken]: Taken[Place] | undefined }
    : unknown[];

/** The usual way to open a page. Gives its window; nothing when it could not be opened or waits for its turn. */
export async function openUI<Name extends PageName>(
  page: Name,
  ...args: ArgumentsOf<Name>
): Promise<WindowOf<Name> | null> {
  const start = game.time;
  const window = await UIFramework.push<WindowOf<Name>>(page, ...args);
  Utility.logOpenUITime(page, start);
  return window;
}

/** Opens the page at once, even when it waited for its turn before. */
export async function openUINoTeam<Name extends PageName>(page: Name, ...args: ArgumentsOf<Name>): Promise<void> {
  setTurn(page, { team: false });
  await openUI(page, ...args);
}

/** Opens the page when all popups that wait have been closed. Ends when it has opened. */
export async function openUITeam<Name extends PageName>(page: Name, ...args: ArgumentsOf<Name>): Promise<void> {
  setTurn(page, { team: true, isFirst: false });
  await openUI(page, ...args);
}

/** Opens the page as soon as the present popup has been closed. */
export async function openUITeamFirst<Name extends PageName>(page: Name, ...args: ArgumentsOf<Name>): Promise<void> {
  setTurn(page, { team: true, isFirst: true });
  await openUI(page, ...args);
}

/**
 * Ends when none of these popups shows any more and none follows, or when nobody waits. For what must go on after a
 * popup: another one can take its place, and its own callback is not called then.
 */
export async function popupsGone(pages: readonly PageName[], waiting: () => boolean): Promise<void> {
  const showing = () => pages.some(page => UIFramework.instance?.getOpen(page));
  for (let missed = 0; waiting() && missed < 3; missed = showing() ? 0 : missed + 1) await game.wait(1000);
}

/** Opens a page into which steps of the guide point: those wait until it is there. */
export async function guideOpenUI<Name extends PageName>(
  keys: string | readonly string[],
  page: Name,
  ...args: ArgumentsOf<Name>
): Promise<WindowOf<Name> | null> {
  const steps = typeof keys === 'string' ? [keys] : keys;
  for (const key of steps) neighbour('GuideData')?.setDelay(key);
  try {
    return await openUI(page, ...args);
  } finally {
    for (const key of steps) void neighbour('GuideData')?.runDelay(key);
  }
}

/** The choice stays for every later opening of the page. */
function setTurn(page: PageName, turn: { team: boolean; isFirst?: boolean }): void {
  const config = PageConfigs.pages.find(({ name }) => name === page);
  if (config) Object.assign(config, turn);
}
