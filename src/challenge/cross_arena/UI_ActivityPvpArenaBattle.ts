import { CROSS_PVP_ARENA_MSG, EGlobalId, EItemId } from '../../core/Enums';
import { i18nLanguage } from '../../core/language';
import { TableHelper } from '../../core/TableHelper';
import { TimeMgr } from '../../core/TimeMgr';
import { Label, register } from '../../engine';
import { GameMgr } from '../../ui/GameMgr';
import { item_cost } from '../../ui/items/item_cost';
import { openUI } from '../../ui/page/opening';
import { UIFramework } from '../../ui/page/UIFramework';
import { type CrossPlayer, G_ActivityPvpArenaData } from './ActivityPvpArenaData';
import { BattlePhaseWindow } from './BattlePhaseWindow';
import { ActivityPvpArenaBattlePlayer, ActivityPvpArenaTop3 } from './playerCards';

/** Where the win scores of the strong, the normal and the weak opponent are kept. */
const scoreIndex = [0, 2, 1];
const retrySeconds = 10;

/** The first three, the player's standing and the three opponents. */
export class UI_ActivityPvpArenaBattle extends BattlePhaseWindow {
  static {
    register(UI_ActivityPvpArenaBattle, 'UI_ActivityPvpArenaBattle');
  }

  /** The time stamp of the attacks whose refill has been asked for. */
  private checkedStamp = 0;

  override _onLoad(): void {
    super._onLoad();
    this.bindTouchEnd('btn_battle_log', () => openUI('UI_ActivityPvpArenaBattleLog'));
    this.bindTouchEnd('btn_rewards', () => openUI('UI_ActivityPvpArenaRewards'));
    this.bindTouchEnd('btn_battle_cost_buy', () => openUI('UI_ActivityPvpArenaGift'));
    this.bindTouchEnd('btn_refresh_players', this.refreshPlayers);
    this.schedule(() => this.catchUp(), retrySeconds);
  }

  /** Bought attacks come in no notice: after a failed request the count would stay wrong. */
  private catchUp(): void {
    const data = G_ActivityPvpArenaData;
    if (data.fightInfoStale && data.isActivityBattleEnable()) void data.requestCrossArenaFightInfo();
  }

  override init(): void {
    this.showContent();
    if (G_ActivityPvpArenaData.isActivityBattleEnable()) void G_ActivityPvpArenaData.requestCrossArenaFightInfo();
  }

  /** The server does not tell of an attack that has come back. */
  override update(seconds: number): void {
    super.update(seconds);
    const stamp = G_ActivityPvpArenaData.getAttackCountTimer();
    if (!stamp || stamp === this.checkedStamp) return;
    if (
      TimeMgr.Instance.serverTimeSec - stamp <=
      Number(TableHelper.getGlobalValue(EGlobalId.crossArenaAttackRecoverySeconds))
    )
      return;
    this.checkedStamp = stamp;
    void G_ActivityPvpArenaData.requestCrossArenaFightInfo();
  }

  protected override onEvent(kind: CROSS_PVP_ARENA_MSG): void {
    if (kind === CROSS_PVP_ARENA_MSG.ON_BATTLE_INFO_UPDATE) this.showContent();
    else if (kind === CROSS_PVP_ARENA_MSG.ON_BATTLE_SCORE_UPDATE) this.showOwn();
    else super.onEvent(kind);
  }

  private showContent(): void {
    const data = G_ActivityPvpArenaData;
    for (const [i, scoreAt] of scoreIndex.entries()) {
      void this.part(`activity_pvpArena_top3_0${i + 1}`, ActivityPvpArenaTop3).Show(i + 1, data.getBattleTop3(i));
      const card = this.part(`activity_pvpArena_battle_player_0${i + 1}`, ActivityPvpArenaBattlePlayer);
      card.CallBack = opponent => this.challenge(opponent as CrossPlayer | undefined);
      void card.Show(data.getBattlePlayer(i), true, data.getBattlePlayerWinScore(scoreAt));
    }
    const { count, total } = data.getAttackCount();
    void this.part('item_battle_cost', item_cost).Show({ Id: EItemId.crossArenaCost });
    void this.part('item_refresh_cost', item_cost).Show(data.getRefreshBattlePlayersCost());
    this.part('txt_battle_cost', Label).text = `${count}/${total}`;
    this.showOwn();
  }

  private showOwn(): void {
    this.part('txt_self_rank', Label).text = String(
      G_ActivityPvpArenaData.getMyRank() || i18nLanguage('txt_rank_none'),
    );
    this.part('txt_self_score', Label).text = String(G_ActivityPvpArenaData.getMyScore());
  }

  private challenge(opponent: CrossPlayer | undefined): void {
    if (G_ActivityPvpArenaData.isActivityBattleEnable())
      void this.ask(() => G_ActivityPvpArenaData.startChallenge(opponent));
  }

  private async refreshPlayers(): Promise<void> {
    const { Id, num } = G_ActivityPvpArenaData.getRefreshBattlePlayersCost();
    if (!GameMgr.Instance.checkItemEnough(Id, num, true)) return;
    if (await this.ask(() => G_ActivityPvpArenaData.requestRefreshBattlePlayers())) UIFramework.renew();
  }
}
