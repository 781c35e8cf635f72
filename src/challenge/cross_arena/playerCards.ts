import { showChance } from '../../battle/ui/showChance';
import { powerText } from '../../core/common/numbers';
import { i18nLanguage } from '../../core/language';
import { Label, register, Sprite } from '../../engine';
import { npcOfHero, PlayerFigureView } from '../../guild_social/rank/PlayerFigure';
import { RankCell, type RankEntry, showHead } from '../../guild_social/rank/rankCells';
import { openDetail } from '../../hero/detail/openDetail';
import { item_role_head } from '../../hero/heads/item_role_head';
import { showReady } from '../../ui/kit';
import { UIbase } from '../../ui/window/UIbase';
import { type CrossPlayer, G_ActivityPvpArenaData } from './ActivityPvpArenaData';

type KnownPlayer = Partial<Pick<CrossPlayer, 'briefInfo' | 'detailInfo'>>;

/** The details of a player of any server come by the event's own request. `owner` is the part that was tapped. */
async function showDetail(owner: UIbase, player?: KnownPlayer): Promise<void> {
  if (!player?.briefInfo) return;
  const uid = String(player.briefInfo.uid);
  const load = async () => player.detailInfo ?? (await G_ActivityPvpArenaData.requestPlayerInfo(uid))?.detailInfo;
  await openDetail(owner, uid, load);
}

/** The frames of the first three places. */
const frames = ['bidouchang_02', 'bidouchang_01', 'bidouchang_03'];

/** The plate of one of the first three. */
export class ActivityPvpArenaTop3 extends UIbase {
  static {
    register(ActivityPvpArenaTop3, 'ActivityPvpArenaTop3');
  }

  override async Show(rank = 1, player?: CrossPlayer): Promise<void> {
    const brief = player?.briefInfo;
    const head = this.part('item_role_head', item_role_head);
    this.part('sp_frame', Sprite).path = `UIMainWin/UI_ActivityPvpArena/${frames[rank - 1]}`;
    this.part('txt_name', Label).text = brief?.nickName ?? '虚位以待';
    this.part('txt_server', Label).text = brief ? player.serviceName : '';
    this.part('txt_power', Label).text = String(brief?.curFightPower ?? 0);
    this.part('txt_score', Label).text = `${i18nLanguage('txt_score')}:${player?.fightScore ?? 0}`;
    head.node.active = Boolean(brief);
    head.CallBack = () => showDetail(this, player);
    if (brief) showHead(head, brief);
  }
}

/** The card of an opponent, or of the champion. `CallBack` hears a challenge, with the opponent. */
export class ActivityPvpArenaBattlePlayer extends UIbase {
  static {
    register(ActivityPvpArenaBattlePlayer, 'ActivityPvpArenaBattlePlayer');
  }

  private player: CrossPlayer | undefined;

  override InitUI(): void {
    this.bindTouchEnd('btn_player_detail', () => showDetail(this, this.player));
    this.bindTouchEnd('btn_challenge', () => this.CallBack(this.player));
  }

  override async Show(player?: CrossPlayer, showChallenge = true, winScore = 0): Promise<void> {
    const brief = player?.briefInfo;
    this.player = player;
    this.part('btn_challenge').active = this.part('txt_win_score').active = showChallenge && Boolean(brief);
    showChance(this.part('btn_challenge'), String(brief?.uid));
    showReady(this.part('btn_challenge'), G_ActivityPvpArenaData.getAttackCount().count > 0, brief?.uid);
    this.part('root_power').active = Boolean(brief);
    this.part('figure', PlayerFigureView).show(brief ? npcOfHero(brief.fashionId) : undefined);
    this.part('txt_name', Label).text = brief?.nickName ?? '';
    this.part('txt_server', Label).text = player?.serviceName ?? '';
    this.part('txt_power', Label).text = powerText(Number(brief?.curFightPower ?? 0));
    this.part('txt_win_score', Label).text = i18nLanguage('txt_pvp_arena_15', { score: winScore });
  }
}

/** A row of the event's ranking. */
export class ActivityPvpArenaRankCell extends RankCell {
  static {
    register(ActivityPvpArenaRankCell, 'ActivityPvpArenaRankCell');
  }

  override UpdateContent(entry: RankEntry): void {
    super.UpdateContent(entry);
    this.part('item_role_head', item_role_head).CallBack = () => showDetail(this, entry);
  }
}
