import { G_FunUnlockMgr } from '../../adventure/FunUnlockMgr';
import type { EUnlockId } from '../../core/Enums';
import { type Node, Sprite } from '../../engine';
import { openUI } from '../../ui/page/opening';
import type { PageName } from '../../ui/page/pageTable';
import { SeasonCFGUtils } from '../core/SeasonCFGUtils';

export const seasonPicture = (name: string): string => `UIMainWin/UI_Season/${name}`;

/** Fills those sprites "bg_image_N" of a page for which the season has a picture. */
export function showBackground(page: Node, seasonId: number): void {
  for (const { Id, image } of SeasonCFGUtils.getCFGActivityBGImage(seasonId)) {
    const sprite = page.find(`bg_image_${Id}`)?.get(Sprite);
    if (sprite) sprite.path = seasonPicture(image);
  }
}

/** Opens a page, or shows the unlock tip of the first of the functions that is still closed. */
export function openIfUnlocked(page: PageName, ...functions: EUnlockId[]): void {
  if (functions.every(id => G_FunUnlockMgr.checkUnlockAndTip(id))) void openUI(page);
}
