import { Label, register, Sprite } from '../../engine';
import { item_role_head } from '../../hero/heads/item_role_head';
import { RoleData } from '../../hero/RoleData';
import type { LongLike, serverproto } from '../../net/schema';
import type { ItemEntry } from '../../ui/items/bindItems';
import { InfiniteCell } from '../../ui/lists/InfiniteCell';
import { RewardIcons } from '../../ui/widgets/RewardRow';
import { UIbase } from '../../ui/window/UIbase';
import { GuildFlagItem } from '../guild/flag/GuildFlagItem';

type Brief = serverproto.PlayerBriefInfo;

/** A place of any ranking. `score` may be a text that is formatted already. */
export interface RankPlace {
  rank?: number;
  score?: LongLike;
}

export interface RankEntry extends RankPlace {
  briefInfo?: Brief | null;
}

export interface GuildRankEntry extends RankPlace {
  guildBase?: { guildName: string; banner: number } | null;
}

export interface RankRewardRow {
  config?: { Rank: { start: number; end: number }; Reward: string | readonly ItemEntry[] };
}

export const medalPath = (place: number): string => `UIMainWin/UI_Arena/icon_medal_${place}`;

/** Places 1 to 3 show their medal, the others a number or a text such as "4~10". */
export function showPlace(cell: UIbase, place: number, text = String(place)): void {
  const medal = place >= 1 && place <= 3;
  cell.part('icon_medal').active = medal;
  if (medal) cell.part('icon_medal', Sprite).path = medalPath(place);
  cell.part('root_rank_number').active = !medal;
  cell.part('txt_rank', Label).text = text;
}

export function showHead(head: item_role_head, { uid, headId, headUrl, headFrameId }: Brief): void {
  void head.Show(String(uid), headId, headUrl, headFrameId);
}

/** Fills a `JobBadge`. A stage without a row in the table leaves it out. */
export function showJob(owner: UIbase, { jobId, jobStage }: Pick<Brief, 'jobId' | 'jobStage'>): void {
  const role = RoleData.Instance;
  const name = role.getTransferName(jobStage);
  owner.part('job').active = name !== '';
  if (!name) return;
  owner.part('txt_job', Label).text = name;
  owner.part('sp_job', Sprite).path = role.getJobIcon(jobId, jobStage);
  owner.part('sp_job_frame', Sprite).path = role.getJobIconRowBg(jobId, jobStage);
}

function showGuild(cell: UIbase, guild: GuildRankEntry['guildBase']): void {
  cell.part('txt_name', Label).text = guild?.guildName ?? '';
  cell.part('guild_flag_item').active = Boolean(guild);
  if (guild) void cell.part('guild_flag_item', GuildFlagItem).Show({ configId: guild.banner });
}

/** A player in a ranking. */
export class RankCell extends InfiniteCell {
  static {
    register(RankCell, 'RankCell');
  }

  override UpdateContent(data: RankEntry | null): void {
    if (!data) return;
    const { rank = 0, score = 0, briefInfo } = data;
    showPlace(this, rank);
    this.part('txt_name', Label).text = briefInfo?.nickName ?? '';
    this.part('txt_score', Label).text = String(score);
    this.part('item_role_head').active = this.part('job').active = Boolean(briefInfo);
    if (!briefInfo) return;
    showHead(this.part('item_role_head', item_role_head), briefInfo);
    showJob(this, briefInfo);
  }
}

/** A guild in a ranking. */
export class RankGuildCell extends InfiniteCell {
  static {
    register(RankGuildCell, 'RankGuildCell');
  }

  override UpdateContent(data: GuildRankEntry | null): void {
    if (!data) return;
    showPlace(this, data.rank ?? 0);
    showGuild(this, data.guildBase);
    this.part('txt_score', Label).text = String(data.score ?? 0);
  }
}

/** The player's own place below a ranking. */
export class RankSelfItem extends UIbase {
  static {
    register(RankSelfItem, 'RankSelfItem');
  }

  /** Before the ranking has come, `known` is false: then it says nothing. */
  override async Show(entry?: RankPlace | null, known = true): Promise<void> {
    const rank = entry?.rank ?? 0;
    showPlace(this, rank);
    this.part('root_rank_number').active = rank > 3;
    this.part('txt_rank_none').active = known && rank <= 0;
    this.part('txt_score', Label).text = known ? String(entry?.score ?? 0) : '';
  }
}

/** The place of the player's guild below a ranking. */
export class RankGuildSelfItem extends RankSelfItem {
  static {
    register(RankGuildSelfItem, 'RankGuildSelfItem');
  }

  override async Show(entry?: GuildRankEntry | null, known = true): Promise<void> {
    void super.Show(entry, known);
    showGuild(this, entry?.guildBase);
  }
}

/** What a band of places gets. */
export class RankRewardCell extends InfiniteCell {
  static {
    register(RankRewardCell, 'RankRwardCell');
  }

  override UpdateContent(row: RankRewardRow | null): void {
    if (!row?.config) return;
    const { Rank, Reward } = row.config;
    showPlace(this, Rank.start, `${Rank.start}~${Rank.end}`);
    void this.part('root_reward', RewardIcons).show(Reward);
  }
}
