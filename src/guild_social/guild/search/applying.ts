import { i18nLanguage } from '../../../core/language';
import { RoleData } from '../../../hero/RoleData';
import { Tip } from '../../../ui/feedback/Tip';
import { G_GuildData } from '../GuildData';

export function meetsJoinLevel(guildId: string): boolean {
  return RoleData.Instance.rolebase.baseLevel >= G_GuildData.getGuildJoinLevel(guildId);
}

/** Applies to a cached guild. Rejects with a `Tip` when it is full or asks for a higher level. */
export async function applyTo(guildId: string): Promise<void> {
  const { num, limit } = G_GuildData.getGuildMemberCount(guildId);
  if (num >= limit) throw new Tip('Guild_Tips02');
  if (!meetsJoinLevel(guildId)) {
    throw new Tip(i18nLanguage('txt_guild_apply_level_not_enough', { level: G_GuildData.getGuildJoinLevel(guildId) }));
  }
  await G_GuildData.requestGuildJoinApply(guildId);
}
