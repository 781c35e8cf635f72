import { formatRemainingTime } from '../../core/common/durations';
import { i18nLanguage } from '../../core/language';
import { Label, register } from '../../engine';
import { npcOfHero, PlayerFigureView } from '../../guild_social/rank/PlayerFigure';
import { RoleData } from '../../hero/RoleData';
import { showTips } from '../../ui/feedback/tips';
import { openUI } from '../../ui/page/opening';
import { G_ActivityPvpArenaData } from './ActivityPvpArenaData';
import { BattlePhaseWindow } from './BattlePhaseWindow';

/** Faces the player while nobody leads the ranking. */
const posterHero = 110012;

/** The poster of the battle phase: the time left, the servers and the way in. */
export class UI_ActivityPvpArena extends BattlePhaseWindow {
  static {
    register(UI_ActivityPvpArena, 'UI_ActivityPvpArena');
  }

  /** The seconds on show; −1 outside the battle phase. */
  private shownLeft: number | undefined;

  override _onLoad(): void {
    super._onLoad();
    this.__logOpenTime__ = true;
    this.bindTouchEnd('btn_server_list', () => openUI('UI_ActivityPvpArenaServers'));
    this.bindTouchEnd('btn_enter', this.enter);
  }

  override init(): void {
    const [first = '', second = ''] = G_ActivityPvpArenaData.getServiceName();
    this.part('txt_servers', Label).text = `${first}, ${second} ...`;
    const leader = G_ActivityPvpArenaData.getBattleTop3(0)?.briefInfo?.fashionId ?? posterHero;
    this.part('figure_own', PlayerFigureView).show(RoleData.Instance.npcId);
    this.part('figure_rival', PlayerFigureView).show(npcOfHero(leader));
  }

  override update(seconds: number): void {
    super.update(seconds);
    const left = G_ActivityPvpArenaData.isActivityBattleStart() ? G_ActivityPvpArenaData.getStateLeftTime() : -1;
    if (left === this.shownLeft) return;
    this.shownLeft = left;
    this.part('txt_time', Label).text =
      left < 0 ? '' : i18nLanguage('txt_pvp_arena_03', { time: formatRemainingTime(left) });
  }

  private enter(): void {
    if (!G_ActivityPvpArenaData.isActivityBattleStart()) return;
    if (G_ActivityPvpArenaData.isActivityBattleEnable()) void openUI('UI_ActivityPvpArenaBattle');
    else void showTips('txt_pvp_arena_14');
  }
}
