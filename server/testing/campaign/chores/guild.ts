import { EItemId, EUnlockId } from '../../../../src/core/Enums';
import type { Chore } from '../Player';
import { Seconds } from '../pace';

/** Crystals up to which the bargain shop's pack is worth its price. */
const BARGAIN = 200;
/** Seconds between two visits. */
const VISIT_EVERY = 2400;

/** Joins any open guild, cuts the bargain's price and opens the activity boxes. */
export const guild: Chore = async player => {
  if (!player.isOpen(EUnlockId.guild) || !player.isDue('guild', VISIT_EVERY)) return;
  if ((await player.attempt('GET_SELF_GUILD_INFO')).error) await player.ask('GUILD_APPLY', {}, Seconds.claim);
  player.diary.hasGuild = true;
  if (player.isDue('bargain')) await player.ask('GUILD_DRUID_SHOP_CUT', {}, Seconds.claim);
  const { activePoint, roleGuild, druidShop } = await player.ask('GET_SELF_GUILD_INFO');
  const box = player.tables.row('GuildActiveCfg', roleGuild!.guildActive!.rewardLevel + 1);
  if (box && Number(activePoint) >= box.GuildActive) await player.ask('GUILD_ACTIVE_REWARD', {}, Seconds.claim);
  if (druidShop && druidShop.price <= Math.min(BARGAIN, player.owned(EItemId.spar)) && player.isDue('bargain pack')) {
    await player.ask('GUILD_DRUID_SHOP_BUY', {}, Seconds.claim);
  }
};
