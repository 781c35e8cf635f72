import { EUnlockId } from '../../../src/core/Enums';
import { serverproto } from '../../../src/net/schema';
import { refuse } from '../../game/requests';
import { eventGifts } from '../eventGifts';
import { isUnlocked } from '../unlocks';
import { ACTIVITY_ID, battleRound } from './rounds';

/** The event's packs, on sale while it is fought. */
export const { gifts, giftRecord } = eventGifts('crossArenaGifts', {
  activityId: ACTIVITY_ID,
  soldOut: serverproto.ErrorCode.ERROR_ARENA_No_By_Count,
  requireOnSale(turn) {
    battleRound(turn);
    if (!isUnlocked(turn.role, EUnlockId.crossArena)) refuse();
  },
});
