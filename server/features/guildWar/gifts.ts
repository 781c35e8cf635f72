import { EUnlockId } from '../../../src/core/Enums';
import { CMD, serverproto } from '../../../src/net/schema';
import { refuse } from '../../game/requests';
import type { Turn } from '../../game/Turn';
import { eventGifts } from '../eventGifts';
import { isUnlocked } from '../unlocks';
import { ACTIVITY_ID, requireState } from './schedule';

const { CGBS_Prepare, CGBS_Fight } = serverproto.CrossGuildBattleState;

export function showGifts(turn: Turn): void {
  turn.changed(CMD.SC_PAY_GUILD_BATTLE_SHOP_CHANGE_NTF, () => ({ shopData: giftRecord(turn) }));
}

/** The war's packs, on sale from the sign-up to the end of the fight. */
export const { gifts, giftRecord } = eventGifts('guildWarGifts', {
  activityId: ACTIVITY_ID,
  soldOut: serverproto.ErrorCode.ERROR_SHOP_MAX_BUY_NUM,
  show: showGifts,
  requireOnSale(turn) {
    requireState(turn, CGBS_Prepare, CGBS_Fight);
    if (!isUnlocked(turn.role, EUnlockId.guildWar)) refuse();
  },
});
