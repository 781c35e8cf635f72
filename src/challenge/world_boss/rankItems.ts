import { formatNumber } from '../../core/common/numbers';
import { register } from '../../engine';
import { G_GuildData } from '../../guild_social/guild/GuildData';
import { RankCell, RankGuildCell } from '../../guild_social/rank/rankCells';
import { UserData } from '../../login/UserData';
import type { serverproto } from '../../net/schema';
import { type DamageEntry, G_WorldBossData, type GuildEntry } from './WorldBossData';

/** An entry's place as the shared rows take it. Scores from a million on have a unit. */
export function placeOf(base: serverproto.WBossRankBase | null | undefined): { rank: number; score: string } {
  const rank = base?.rank ?? 0;
  return { rank, score: rank ? formatNumber(Number(base!.score), 7, 2, true) : '' };
}

export class WorldBossRankDamageItem extends RankCell {
  static {
    register(WorldBossRankDamageItem, 'WorldBossRankDamageItem');
  }

  override UpdateContent(entry: object | null): void {
    const { rankBase, playerBInfo } = entry as DamageEntry;
    super.UpdateContent({ ...placeOf(rankBase), briefInfo: playerBInfo });
    this.part('sp_self').active = String(playerBInfo?.uid) === UserData.Instance.id;
  }
}

export class WorldBossRankAngerItem extends RankGuildCell {
  static {
    register(WorldBossRankAngerItem, 'WorldBossRankAngerItem');
  }

  override UpdateContent(entry: object | null): void {
    const { rankBase, guildBase } = entry as GuildEntry;
    const id = String(guildBase?.guildId);
    super.UpdateContent({ ...placeOf(rankBase), guildBase });
    this.part('sp_self').active = id === G_GuildData.__selfGuildId__;
    this.part('root_defend').active = id === G_WorldBossData.getCurrentGuildBossId();
    this.part('root_defend_next').active = entry === G_WorldBossData.getNextGuildBoss();
  }
}
