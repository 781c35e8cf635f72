import { AdventureData } from '../../adventure/chapter/AdventureData';
import { formatNumber } from '../../core/common/numbers';
import { i18nLanguage } from '../../core/language';
import { Label, register, Sprite } from '../../engine';
import { type LongLike, serverproto } from '../../net/schema';
import { openUI } from '../../ui/page/opening';
import { UIbase } from '../../ui/window/UIbase';
import { GuildFlagItem } from '../guild/flag/GuildFlagItem';
import { npcOfHero, PlayerFigureView } from './PlayerFigure';
import { type GuildRankEntry, medalPath, type RankEntry, showJob } from './rankCells';

const { RankType } = serverproto;

export interface BossDamageEntry {
  playerBInfo?: (serverproto.PlayerBriefInfo & { heroId?: number }) | null;
  rankBase?: { damage?: LongLike; score?: LongLike } | null;
}

export interface BossGuildEntry extends Pick<GuildRankEntry, 'guildBase'> {
  rankBase?: { score?: LongLike } | null;
}

const withCaption = (key: string, value: unknown) => `${i18nLanguage(key)} ${formatNumber(Number(value ?? 0))}`;

/** One of the first three of a ranking, on a pedestal. */
export class item_rankTop extends UIbase {
  static {
    register(item_rankTop, 'item_rankTop');
  }

  private uid = '';

  override InitUI(): void {
    this.bindTouchEnd('btn_modle', () => this.uid && openUI('UI_RoleInfo', this.uid));
  }

  /** For the rankings of the rank window. */
  override init(entry: RankEntry | undefined, type: serverproto.RankType): void {
    const value =
      type === RankType.Risk_Battle
        ? AdventureData.Instance.getChapterNameById(Number(entry?.score))
        : withCaption(type === RankType.Tower ? 'txt_rank_towerfloor' : 'txt_score', entry?.score);
    this.showPlayer(entry?.briefInfo, value);
  }

  showWorldBossDamageRank(position: number, entry?: BossDamageEntry): void {
    this.part('rankIcon', Sprite).path = medalPath(position);
    this.showPlayer(entry?.playerBInfo, withCaption('txt_damage', entry?.rankBase?.damage ?? entry?.rankBase?.score));
  }

  showWorldBossGuildRank(position: number, entry?: BossGuildEntry): void {
    this.part('rankIcon', Sprite).path = medalPath(position);
    const guild = entry?.guildBase;
    this.showPlayer(undefined, '');
    if (!guild) return;
    this.showName(guild.guildName, withCaption('txt_score', entry.rankBase?.score));
    this.part('guild_flag_item').active = true;
    void this.part('guild_flag_item', GuildFlagItem).Show({ configId: guild.banner });
  }

  /** Any player, with a line of text below the name. Without a player the place stays empty. */
  showPlayer(brief: BossDamageEntry['playerBInfo'], value: string): void {
    this.uid = brief ? String(brief.uid) : '';
    this.part('guild_flag_item').active = this.part('job').active = false;
    this.showName(brief?.nickName, value);
    const npcId = brief ? npcOfHero(brief.fashionId || brief.heroId || 0) : undefined;
    this.part('figure', PlayerFigureView).show(npcId, brief?.curMountId, brief?.curPetId);
    if (brief) showJob(this, brief);
  }

  private showName(name: string | undefined, value: string): void {
    this.part('empty').active = name === undefined;
    this.part('name').active = name !== undefined;
    this.part('nickname', Label).text = name ?? '';
    this.part('floor', Label).text = value;
  }
}
