import type { Skeleton } from '../../engine';

/** The figure that is struck is held where its flinch or fall is under way, in seconds of the animation. */
const flinchMoment = 0.06;

/**
 * A blow lands: both figures stand still for `seconds`. The one that is struck, which has just begun to flinch or to
 * fall, may light up white.
 */
export function holdImpact(
  attacker: readonly Skeleton[],
  struck: readonly Skeleton[],
  seconds: number,
  white: boolean,
): void {
  // Animations speed up less than the fight does, so that a blow lands too early in them: the attacker is seen where
  // the weapon strikes.
  for (const skeleton of attacker) skeleton.hold(seconds, { ahead: skeleton.time * (skeleton.timeScale - 1) });
  for (const skeleton of struck) skeleton.hold(seconds, { ahead: flinchMoment, white });
}
