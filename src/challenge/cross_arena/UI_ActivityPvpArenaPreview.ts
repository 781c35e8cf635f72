import { CROSS_PVP_ARENA_MSG } from '../../core/Enums';
import { LocalStorage } from '../../core/LocalStorage';
import { G_TimerData } from '../../core/TimerData';
import { register } from '../../engine';
import { openUI } from '../../ui/page/opening';
import { PopWindow } from '../../ui/window/PopWindow';
import { G_ActivityPvpArenaData } from './ActivityPvpArenaData';
import { ActivityPvpArenaBattlePlayer } from './playerCards';

/** The event outside its battle phase: the last champion, or an empty seat. */
export class UI_ActivityPvpArenaPreview extends PopWindow {
  static {
    register(UI_ActivityPvpArenaPreview, 'UI_ActivityPvpArenaPreview');
  }

  override _onLoad(): void {
    this.on(CROSS_PVP_ARENA_MSG.EVENT, this.onEvent);
  }

  override init(): void {
    if (G_ActivityPvpArenaData.isActivityBattleStart()) {
      // In the next frame: while the answer to the login is handled, nothing opens for a player who has gone on.
      this.scheduleOnce(this.showBattle, 0);
      return;
    }
    const champion = G_ActivityPvpArenaData.getActivityLastChampion();
    this.part('root_content_none').active = champion === undefined;
    this.part('root_content').active = champion !== undefined;
    if (champion) void this.part('champion', ActivityPvpArenaBattlePlayer).Show(champion, false);
  }

  private onEvent(kind: CROSS_PVP_ARENA_MSG): void {
    if (kind === CROSS_PVP_ARENA_MSG.ON_ACTIVITY_STATE_UPDATE && !this.isClose) this.init();
  }

  private showBattle(): void {
    const seenToday = G_TimerData.checkSameDay(Number(LocalStorage.get('OPEN_UI/UI_ActivityPvpArena') ?? 0));
    void this.giveWay(openUI(seenToday ? 'UI_ActivityPvpArenaBattle' : 'UI_ActivityPvpArena'));
  }
}
