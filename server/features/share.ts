import { serverproto } from '../../src/net/schema';
import { daily } from '../game/renewing';
import { refuse } from '../game/requests';
import type { Turn } from '../game/Turn';

/** Free uses made today, by `AdvertisementCfg` id. */
const today = daily('videoUses', () => ({ used: {} as Record<number, number> }));

/** Free uses of a function that are left today, for the feature's own record. Its `newDay` tells the client anew. */
export function videosLeft(turn: Turn, adId: number): number {
  const total = turn.game.tables.row('AdvertisementCfg', adId)?.Count ?? 0;
  return Math.max(0, total - (today(turn).used[adId] ?? 0));
}

/**
 * Takes one of the day's free uses of a function, or refuses. Nobody can prove that a video was watched or a card
 * shared, so the daily count is the only limit.
 */
export function videoUse(turn: Turn, adId: number): void {
  if (!videosLeft(turn, adId)) refuse(serverproto.ErrorCode.ERROR_AD_CONDITION_NOT_ENOUGH);
  const { used } = today(turn);
  used[adId] = (used[adId] ?? 0) + 1;
}
