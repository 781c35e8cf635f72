import type { Skeleton } from '../../engine';
import { SpineHelper } from '../../ui/assets/SpineHelper';
import { BattleData } from '../BattleData';

/** Seconds over which one animation blends into the next. */
const mixTime = 0.1;
/** Seconds that an animation counts for when the skeleton lacks it. */
const missingLength = 0.3;

/** Plays the animations of skeletons. */
export class SpinePlayer {
  /** A looping animation that already plays is not restarted; a missing one leaves the present one playing. */
  static PlayAnimation(skeleton: Skeleton, name: string, loop = false, onComplete?: () => void, mix = false): void {
    if (loop && skeleton.loops && skeleton.animation === name) return;
    skeleton.play(name, loop, mix ? mixTime : 0);
    if (onComplete) SpinePlayer.SetCompleteListener(skeleton, name, onComplete);
  }

  /** Calls back at every end of the named animation. A skeleton has one such listener: the last one counts. */
  static SetCompleteListener(skeleton: Skeleton, name: string, onComplete: () => void): void {
    SpineHelper.setCompleteListener(skeleton, animation => animation === name && onComplete());
  }

  /** The length of an animation in seconds, divided by the battle speed. */
  static getAnimationDura(skeleton: Skeleton, name: string): number {
    return (skeleton.has(name) ? skeleton.length(name) : missingLength) / BattleData.Instance.battleSpeed;
  }
}
