import type { PageName } from '../../ui/page/pageTable';
import { dismiss, opened, part, pass, tap, texts, until } from './play';

/** Taps an icon of the activity column, in its drawer if the sky has no room for it. */
export async function tapEntrance(id: number): Promise<void> {
  await pass(1.1);
  const icon = `item_activity_${id}/btn_click`;
  // Its data may still be on the way, and others may push it into the drawer.
  await until(() => part('UI_Main', icon) || part('UI_Main', 'btn_all'), `the entrance ${id}`);
  if (!part('UI_Main', icon)) await tap('UI_Main', 'btn_all');
  await tap('UI_Main', icon);
}

/** Taps an icon of the activity column and waits for its window. */
export async function openEntrance(id: number, name: PageName): Promise<void> {
  await tapEntrance(id);
  await opened(name);
  await pass(0.5);
}

/** Waits for the reward popup and puts it away. Gives the counts that it showed. */
export async function takeReward(): Promise<string[]> {
  await opened('UI_GetItem');
  await pass(1);
  const counts = texts('UI_GetItem', 'num');
  await dismiss('UI_GetItem');
  await pass(0.3);
  return counts;
}
