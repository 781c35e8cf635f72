import { BattleMode } from '../../battle/BattleMode';
import { CROSS_PVP_ARENA_MSG } from '../../core/Enums';
import { openUI } from '../../ui/page/opening';
import { E_FUNCTION } from '../../ui/page/PageConfigs';
import { UIFramework } from '../../ui/page/UIFramework';
import { PopWindow } from '../../ui/window/PopWindow';
import { G_ActivityPvpArenaData } from './ActivityPvpArenaData';

/** The base of the two windows of the battle phase. When that ends, the preview replaces all windows of the event. */
export abstract class BattlePhaseWindow extends PopWindow {
  override _onLoad(): void {
    this.on(CROSS_PVP_ARENA_MSG.EVENT, (kind: CROSS_PVP_ARENA_MSG) => this.isClose || this.onEvent(kind));
    this.bindTouchEnd('btn_rank', () => openUI('UI_ActivityPvpArenaRank'));
    this.bindTouchEnd('btn_gift', () => openUI('UI_ActivityPvpArenaGift'));
  }

  protected onEvent(kind: CROSS_PVP_ARENA_MSG): void {
    if (kind !== CROSS_PVP_ARENA_MSG.ON_ACTIVITY_STATE_UPDATE || G_ActivityPvpArenaData.isActivityBattleStart()) return;
    void UIFramework.popGroup(E_FUNCTION.CROSS_PVP_ARENA);
    // It must not open over a replay.
    if (!BattleMode.manager) void openUI('UI_ActivityPvpArenaPreview');
  }
}
