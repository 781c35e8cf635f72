import { reportLeftFights } from '../battle/fightReport';
import { G_ActivityPvpArenaData } from '../challenge/cross_arena/ActivityPvpArenaData';
import { AutoTowerMgr } from '../challenge/tower/AutoTowerMgr';
import { G_WorldBossData } from '../challenge/world_boss/WorldBossData';
import { EChatChannel, EShopId } from '../core/Enums';
import { logger } from '../core/Logger';
import { game } from '../engine';
import { G_ChatData } from '../guild_social/chat/ChatData';
import { G_GuildData } from '../guild_social/guild/GuildData';
import { G_HerosCanyonData } from '../guild_social/guild_war/HerosCanyonData';
import { MailData } from '../guild_social/mail/MailData';
import { ShopData } from '../shop/items/ShopData';
import { TerritoryData } from '../territory/TerritoryData';
import { showTips } from '../ui/feedback/tips';
import { UserData } from './UserData';

/** Shops whose red points show on the main screen. */
const shops = [EShopId.guild, EShopId.boss, EShopId.storm];

/**
 * What the features ask the server for once the player is in the game, one after the other. None of them is needed
 * for the main screen, and one that fails keeps none of the others from being asked.
 */
const requests: readonly (() => unknown)[] = [
  () => MailData.Instance.initMail(),
  () => TerritoryData.Instance.getOwnInfo(UserData.Instance.id!),
  // It tells whether there is a guild.
  () => G_GuildData.requestSelfGuildInfo().then(() => {}),
  () => G_WorldBossData.requestBossInfo(),
  () => G_HerosCanyonData.requestBattleInfo(),
  () => G_ActivityPvpArenaData.requestCrossArenaInfo(),
  ...shops.map(shop => () => ShopData.Instance.sendShopInfoReq(shop)),
  () => G_ChatData.requestChatMessages(EChatChannel.WORLD),
  () => G_ChatData.requestChatMessages(EChatChannel.GUILD),
];

/** How often a request is tried, and the milliseconds between two tries. */
const tries = 3;
const pause = 5000;

/** Ends early when the player has left the game. What fails is asked for again: counters and red points depend on it. */
export async function requestFeatureData(left: () => boolean): Promise<void> {
  AutoTowerMgr.init();
  const fightCounts = reportLeftFights();
  let due = requests;
  for (let round = 0; round < tries && due.length; round++) {
    if (round) await game.wait(pause);
    const failed: (() => unknown)[] = [];
    for (const request of due) {
      if (left()) return;
      try {
        // Some tell by their result that no answer came.
        if ((await request()) !== false) continue;
      } catch (reason) {
        logger.warn('A request after the login failed', reason);
      }
      failed.push(request);
    }
    due = failed;
  }
  // By now the player sees the main screen.
  if ((await fightCounts) && !left()) void showTips('txt_battle_left');
}
