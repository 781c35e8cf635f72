import { Component, register, Skeleton } from '../../engine';
import { FishData } from '../FishData';
import type { RodView } from '../views';

/** Plays the rod's animations at the speed of fishing. */
export class item_fish_rodNode extends Component implements RodView {
  static {
    register(item_fish_rodNode, 'item_fish_rodNode');
  }

  private promiseCb: ((animation: string) => void) | undefined;
  private customCb: ((event: string) => void) | undefined;

  private get ske(): Skeleton {
    return this.node.get(Skeleton)!;
  }

  override onLoad(): void {
    this.ske.events.on('event', event => this.customCb?.(event));
    this.ske.events.on('complete', animation => {
      this.promiseCb?.(animation);
      this.promiseCb = undefined;
    });
  }

  playLoop(animation: string): void {
    if (this.ske.animation !== animation) this.ske.play(animation, true, 0.1);
    this.setSpeed();
  }

  playOnce(animation: string): void {
    this.ske.play(animation);
    this.setSpeed();
  }

  /** Only the latest call is answered, so callers race it against a timer. */
  playOnceAsync(animation: string, onEvent: (event: string) => void): Promise<string> {
    this.customCb = onEvent;
    this.playOnce(animation);
    return new Promise(resolve => {
      this.promiseCb = resolve;
    });
  }

  setSpeed(): void {
    this.ske.timeScale = Math.sqrt(FishData.Instance.fishSpeed);
  }
}
