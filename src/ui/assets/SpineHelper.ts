import type { Skeleton } from '../../engine';

/** One listener of each kind for a skeleton; a further one takes the place of the former. */
export class SpineHelper {
  /** Called with the animation's name at its end, and at the end of each round of one that loops. */
  static setCompleteListener(skeleton: Skeleton, listener: (animation: string) => void): void {
    skeleton.events.off('complete', undefined, SpineHelper);
    skeleton.events.on('complete', listener, SpineHelper);
  }

  /** Called with the name of a marked moment and of its animation. */
  static setEventListener(skeleton: Skeleton, listener: (moment: string, animation: string) => void): void {
    skeleton.events.off('event', undefined, SpineHelper);
    skeleton.events.on('event', listener, SpineHelper);
  }

  static clearListeners(skeleton: Skeleton): void {
    skeleton.events.offTarget(SpineHelper);
  }
}
