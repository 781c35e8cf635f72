import { COMMON_MSG, EUnlockId, SMALL_PREFEB } from '../../core/Enums';
import { register } from '../../engine';
import { fillNodeFromPool } from '../../ui/items/fillNodeFromPool';
import { PopWindow } from '../../ui/window/PopWindow';
import { openIfUnlocked } from '../window/pageParts';
import { item_season_talent_preview } from './item_season_talent_preview';
import { G_Season6Data } from './Season6Data';

/** The talents from which an attack draws. */
export class UI_Season_Talent_Preview extends PopWindow {
  static {
    register(UI_Season_Talent_Preview, 'UI_Season_Talent_Preview');
  }

  override InitUI(): void {
    super.InitUI();
    this.bindTouchEnd('B_call', () => openIfUnlocked('UI_Talent_Get', EUnlockId.talents));
    // The summon opens above this popup, and its talents join the pool.
    this.on(COMMON_MSG.DATA_CHANGE, this.init);
  }

  override async init(): Promise<void> {
    const talents = G_Season6Data.talentList();
    const list = this.part('list');
    this.part('empty').active = !talents.length;
    if (!(await fillNodeFromPool(SMALL_PREFEB.item_season_talent_preview, list, talents.length))) return;
    for (const [i, talent] of talents.entries()) list.children[i]?.get(item_season_talent_preview)?.init(talent);
  }
}
