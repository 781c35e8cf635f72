import { setSpineTimeScale } from '../../core/common/nodes';
import { Skeleton } from '../../engine';
import { showSpine } from '../../ui/heroFigure';

/** What the animations of riders and mounts begin with. */
const RIDE = 'ride_';

/** The name of an animation as it is on foot. */
export const onFootName = (animation: string): string =>
  animation.startsWith(RIDE) ? animation.slice(RIDE.length) : animation;

/** A hero on a mount. Both play the same animations, which are asked for by their names on foot. */
export class Saddle {
  /** The mount's skeletons with the ends of their animations' names: some have a layer in front of the rider. */
  private readonly layers: (readonly [Skeleton, string])[];

  private constructor(
    readonly rider: Skeleton,
    mount: Skeleton,
  ) {
    const front = mount.node.child('frontMount')?.get(Skeleton);
    this.layers = front
      ? [
          [mount, '_b'],
          [front, '_f'],
        ]
      : [[mount, '']];
  }

  /** Makes a skeleton the mount and seats the hero on it. Nothing when one of them cannot be loaded. */
  static async mount(skeleton: Skeleton, npcId: number, mountId: number): Promise<Saddle | undefined> {
    let saddle: Saddle | undefined;
    await showSpine(skeleton, npcId, mountId, rider => {
      saddle = new Saddle(rider, skeleton);
    });
    return saddle;
  }

  /** False when the rider has no such animation. */
  play(animation: string, loop: boolean, mix: number): boolean {
    const name = RIDE + animation;
    for (const [layer, end] of this.layers) if (layer.has(name + end)) layer.play(name + end, loop, mix);
    return this.rider.play(name, loop, mix);
  }

  setSpeed(speed: number): void {
    for (const [layer] of this.layers) setSpineTimeScale(layer, speed);
  }
}
