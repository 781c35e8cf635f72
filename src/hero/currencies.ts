import { G_ActivityLuckData } from '../activity/luck/ActivityLuckData';
import { ArenaData } from '../challenge/arena/ArenaData';
import { G_ActivityPvpArenaData } from '../challenge/cross_arena/ActivityPvpArenaData';
import { G_MineData } from '../challenge/mine/MineData';
import { EItemId } from '../core/Enums';
import { G_GuildData } from '../guild_social/guild/GuildData';
import { TalentData } from '../partner_talent/talent/TalentData';
import { G_PetData } from '../pet/PetData';
import { SeasonPetData } from '../season/crusade/SeasonPetData';
import { TerritoryData } from '../territory/TerritoryData';
import type { RoleData } from './RoleData';

type Count = (role: RoleData) => number | undefined;

function counter(itemId: EItemId): Count {
  return role => role.resource(itemId);
}

function scroll(itemId: EItemId): Count {
  return () => SeasonPetData.getPetSeasonResNum(itemId);
}

/** Who knows how much the player has of each currency. A record that has not come yet counts as 0. */
export const currencies: Readonly<Record<number, Count>> = {
  [EItemId.coin]: role => role.rolebase.coin,
  [EItemId.spar]: role => role.rolebase.spar,
  // Role experience can be gained but not owned.
  [EItemId.exp]: () => 0,
  [EItemId.stone]: role => role.stoneNum,
  [EItemId.ticket]: () => ArenaData.Instance.arenaNtf?.challengeCount,
  [EItemId.runeCard]: role => role.runeCard,
  [EItemId.dust]: counter(EItemId.dust),
  [EItemId.homematerials]: () => TerritoryData.Instance.homematerials,
  [EItemId.petexp]: () => G_PetData.petexp,
  [EItemId.petrune]: () => G_PetData.petrune,
  [EItemId.iron]: counter(EItemId.iron),
  [EItemId.fishingcoin]: counter(EItemId.fishingcoin),
  [EItemId.fishPondExp]: counter(EItemId.fishPondExp),
  [EItemId.heroCoin]: counter(EItemId.heroCoin),
  [EItemId.heroCoinSenior]: counter(EItemId.heroCoinSenior),
  [EItemId.heroDrawTicket]: counter(EItemId.heroDrawTicket),
  [EItemId.roleExp]: counter(EItemId.roleExp),
  [EItemId.guildCoin]: () => G_GuildData.getGuildCoin(),
  [EItemId.luckyCoin]: role => role.roleChest.bossExchangeMoney,
  [EItemId.season1_point]: () => SeasonPetData.score,
  // Badges are kept between two crusades, when no season record carries them.
  [EItemId.season1_badge]: role => SeasonPetData.seasonPet?.funcIcon ?? role.resource(EItemId.season1_badge),
  [EItemId.galacoin]: counter(EItemId.galacoin),
  [EItemId.seasonCardBattle]: counter(EItemId.seasonCardBattle),
  [EItemId.seasonCardBattleScore]: counter(EItemId.seasonCardBattleScore),
  [EItemId.mineBattleScore]: () => G_MineData.battleStormMoney,
  [EItemId.xingkongmoshui]: () => TalentData.roleTalent?.summonItemCount,
  // The activity's dice; the role's own counter of them is another one.
  [EItemId.luckDice]: () => G_ActivityLuckData.diceNum,
  [EItemId.seasonCardBattle2]: counter(EItemId.seasonCardBattle2),
  [EItemId.seasonTalentBattle]: counter(EItemId.seasonTalentBattle),
  [EItemId.crossArenaCost]: () => G_ActivityPvpArenaData.getAttackCount().count,
  [EItemId.item_season1_xx]: scroll(EItemId.item_season1_xx),
  [EItemId.item_season1_bj]: scroll(EItemId.item_season1_bj),
  [EItemId.item_season1_sb]: scroll(EItemId.item_season1_sb),
  [EItemId.item_season1_lj]: scroll(EItemId.item_season1_lj),
  [EItemId.item_season1_fj]: scroll(EItemId.item_season1_fj),
  [EItemId.item_season1_xy]: scroll(EItemId.item_season1_xy),
};
