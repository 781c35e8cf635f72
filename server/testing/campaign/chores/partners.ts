import { EGlobalId, EUnlockId } from '../../../../src/core/Enums';
import { feastSeats } from '../../../../src/partner_talent/partner/feastRules';
import type { Chore, Player } from '../Player';
import { Seconds } from '../pace';

async function feast(player: Player): Promise<void> {
  const team = () => player.records.rolePartner;
  if (team().feastEnd && !team().feastStart) await player.ask('TEAM_FEAST_REWARD', {}, Seconds.summon);
  const guests = Object.values(team().partner).sort((a, b) => a.level - b.level);
  if (team().feastEnd || !team().feastCount || !guests.length) return;
  const host = { level: player.level, lifeCard: false, teamLevel: team().teamLevel };
  const seats = feastSeats(player.tables.global(EGlobalId.feastSeatConditions), host).filter(({ open }) => open).length;
  await player.ask('TEAM_FEAST_LINEUP', { partnerId: guests.slice(0, seats).map(({ configId }) => configId) });
  await player.ask('TEAM_FEAST_START');
}

/** Invites everybody, gives every gift, and holds the day's feasts. */
export const partners: Chore = async player => {
  if (!player.isOpen(EUnlockId.partners)) return;
  const { tables } = player;
  const team = () => player.records.rolePartner;
  for (let partnerId = 101; tables.find('TeamMemberCfg', { PartnerID: partnerId }); partnerId++) {
    const partner = () => team().partner[partnerId];
    const row = () => tables.find('TeamMemberCfg', { PartnerID: partnerId, Level: partner()?.level ?? 0 })!;
    if (!partner()) {
      if (row().UnlockCondition > player.records.roleBase.jobStage) continue;
      await player.ask('PARTNER_UNLOCK', { partnerId }, Seconds.claim);
    }
    while (row().NeedExp && player.owned(row().CostItem) >= row().NeedExp - partner()!.exp) {
      await player.ask('PARTNER_LEVEL_UP', { partnerId, count: row().NeedExp - partner()!.exp });
    }
    if (partner()!.giftReward.length) await player.ask('PARTNER_GIFT_REWARD', { partnerId }, Seconds.claim);
    if (partner()!.levelExtra.length) await player.ask('PARTNER_LV_EXTRA_REWARD', { partnerId }, Seconds.claim);
  }
  const total = Object.values(team().partner).reduce((sum, { level }) => sum + level, 0);
  while (total >= (tables.row('TeamLvCfg', team().teamLevel + 1)?.Condition ?? Number.POSITIVE_INFINITY)) {
    await player.ask('TEAM_LEVEL_UP');
  }
  if (player.isOpen(EUnlockId.partnerFeast)) await feast(player);
};
