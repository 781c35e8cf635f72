import { ScrollView } from '../../engine';
import type { PageName } from '../../ui/page/pageTable';
import { dismiss, opened, page, pass, tap, texts } from './play';

/** Scrolls the activity column to an entrance, taps it and waits for its window. */
export async function openEntrance(id: number, name: PageName): Promise<void> {
  await pass(1.1);
  const column = page('UI_Main')!.find('UI_MainActivity')!;
  column.first(ScrollView)!.reveal(column.find(`item_activity_${id}`)!);
  await tap('UI_Main', `item_activity_${id}/btn_click`);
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
