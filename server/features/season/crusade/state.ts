import { ESeasonType } from '../../../../src/core/Enums';
import { dailyUses } from '../../../game/limits';
import type { Role } from '../../../game/Role';
import type { Turn } from '../../../game/Turn';
import type { Season } from '../calendar';
import { firstSettlement } from '../petIncome';
import { participationOf, requireSeason, seasonState } from '../progress';

export interface Crusade {
  /** The time of the last settlement. */
  settled: number;
  /** The open seats of every unlocked boss. */
  seats: Record<number, number[]>;
  expedition: { bossId: number; position: number; petId: number }[];
  /** Supplies by item id: settled and not claimed, and held. */
  pending: Record<number, number>;
  supplies: Record<number, number>;
  /** Points spent on draws. The points earned are the season's score. */
  usedScore: number;
  drawData: { item: Record<number, number>; pityCount: number; totalCount: number };
}

export const crusadeOf = seasonState<Crusade>('crusade', turn => ({
  settled: firstSettlement(turn),
  seats: {},
  expedition: [],
  pending: {},
  supplies: {},
  usedScore: 0,
  drawData: { item: {}, pityCount: 0, totalCount: 0 },
}));

/** Nothing unless the role is in a pet crusade. */
export function currentCrusade(role: Role): Crusade | undefined {
  return participationOf(role).progress?.states.crusade as Crusade | undefined;
}

export function pointsOf(role: Role): number {
  const crusade = currentCrusade(role);
  return crusade ? participationOf(role).progress!.score - crusade.usedScore : 0;
}

export const requireCrusade = (turn: Turn): Season => requireSeason(turn, ESeasonType.PET_BATTLE);

export const priceRefreshes = dailyUses('crusadePriceRefreshes');
