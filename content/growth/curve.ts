import { ADVENTURE_LEVELS, expectedPlayer, GROWTH } from '../battle/strength';

/**
 * How role levels, job stages and equipment share the strength that a player is expected to have.
 *
 * A player who neither hurries nor dawdles gains eight levels for every five steps of the adventure, so step 100 is
 * reached at level 160. From there on growth slows down. Equipment carries three fifths of the strength, through its
 * level and its quality; role level and job stage start with the rest and leave ever more room to heroes, pets,
 * mounts and cards.
 */
export const LEVELS = 520;

/** Each quality is this much better than the one before. */
export const QUALITY_GROWTH = 1.09;

/** The quality that players of a level usually wear. */
function usualQuality(level: number): number {
  return 3 + 17 * Math.min(1, level / ADVENTURE_LEVELS);
}

/** Strength at a role level, as a multiple of that at level 1, without what better qualities add. */
export function levelFactor(level: number): number {
  const steps = (Math.min(level, ADVENTURE_LEVELS) - 1) / 1.6;
  const late = Math.max(0, level - ADVENTURE_LEVELS);
  return (GROWTH ** steps * 1.012 ** late) / QUALITY_GROWTH ** (usualQuality(level) - usualQuality(1));
}

export const EQUIPMENT_SHARE = 0.6;
export const LEVEL_SHARE = 0.32;
export const STAGE_SHARE = 0.08;

/** The strength of a first-level player, to be shared out. */
export const start = expectedPlayer(1);
