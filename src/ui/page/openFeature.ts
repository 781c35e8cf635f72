import { prefabs } from '../../engine';
import { GameMgr } from '../GameMgr';
import type { UIbase } from '../window/UIbase';
import { guideOpenUI } from './opening';
import type { PageName } from './pageTable';

/**
 * Opens the page behind a button of the main screen. A page that is not part of the program yet is announced by its
 * name, so that no button is dead. `steps` are the steps of the guide that wait for the page.
 */
export async function openFeature<T extends UIbase = UIbase>(
  page: PageName,
  name: string,
  steps: readonly string[] = [],
  ...args: unknown[]
): Promise<T | null> {
  if (prefabs.has(page)) return (await guideOpenUI(steps, page, ...args)) as T | null;
  await GameMgr.Instance.showTips('txt_feature_soon', { name });
  return null;
}
