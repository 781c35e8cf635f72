import { serverproto } from '../../src/net/schema';
import { type Purchases, usedToday, useToday } from '../game/limits';
import { part } from '../game/Role';
import { refuse } from '../game/requests';
import type { Turn } from '../game/Turn';

/** Free uses by `AdvertisementCfg` id. */
const usesOf = part<Purchases>('videos', () => ({}));

const usesADay = ({ game }: Turn, adId: number) => game.tables.row('AdvertisementCfg', adId)?.Count ?? 0;

/** Free uses of a function that are left today, for the feature's own record. Its `newDay` tells the client anew. */
export function videosLeft(turn: Turn, adId: number): number {
  return Math.max(0, usesADay(turn, adId) - usedToday(usesOf(turn.role), adId, turn.now));
}

/**
 * Takes one of the day's free uses of a function, or refuses. Nobody can prove that a video was watched or a card
 * shared, so the daily count is the only limit.
 */
export function videoUse(turn: Turn, adId: number): void {
  if (!useToday(usesOf(turn.role), adId, usesADay(turn, adId), turn.now)) {
    refuse(serverproto.ErrorCode.ERROR_AD_CONDITION_NOT_ENOUGH);
  }
}
