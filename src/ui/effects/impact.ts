import type { Skeleton } from '../../engine';

/** The struck one is held where his flinch or fall is under way, in seconds of the animation. */
const flinchMoment = 0.06;

/**
 * A blow lands: both figures stand still for so many seconds. The struck one, who has just begun to flinch or to fall,
 * may light up white.
 */
export function holdImpact(
  attacker: readonly Skeleton[],
  struck: readonly Skeleton[],
  seconds: number,
  white: boolean,
): void {
  // Animations gain less than the fight by its speed, so that a blow lands too early in them: the attacker is seen
  // where his weapon strikes.
  for (const skeleton of attacker) skeleton.hold(seconds, { ahead: skeleton.time * (skeleton.timeScale - 1) });
  for (const skeleton of struck) skeleton.hold(seconds, { ahead: flinchMoment, white });
}
