import { logger } from '../../core/Logger';
import { BlockInput, build, game, type Node } from '../../engine';
import { WaitingStars } from '../feedback/waitingStars';

/** Milliseconds after which a page that has not opened gives the screen back. */
const patience = 10_000;

/** Waits are counted in steps of this many milliseconds, so that a sleep of the device uses up only one. */
const step = 400;

/** Milliseconds after which the player sees that something is on its way. */
const signAfter = 700;

/** Milliseconds in which nobody can have seen yet that a page has gone. */
const reaction = 250;

/** Keeps touches away from everything while pages open, and right after one has closed. */
export class TouchBlocker {
  /** Counts the openings, so that a page that is late does not shorten the time of a newer one. */
  private latest = 0;
  private opening = false;
  private cancelRelease: (() => void) | undefined;
  private cancelSign: (() => void) | undefined;
  private sign: Node | undefined;

  constructor(readonly node: Node) {
    node.add(BlockInput);
    node.active = false;
  }

  /** Blocks until the returned function has been called and its time, in seconds, has passed. */
  block(page: string): (seconds: number) => void {
    // Fingers that are down already would open further pages when they leave.
    game.touch.cancelAll();
    const turn = ++this.latest;
    this.opening = true;
    this.node.active = true;
    this.cancelSign ??= game.after(signAfter, () => this.showSign());
    this.releaseAfter(patience, () => logger.error(`Page ${page} takes too long to open`));
    return seconds => {
      if (turn !== this.latest) return;
      this.hideSign();
      this.releaseAfter(seconds * 1000);
    };
  }

  /** A page has gone. A tap that comes now still means that page, not the button that it covered. */
  pageLeft(): void {
    // An opening gives the screen back itself, and later.
    if (this.opening) return;
    this.node.active = true;
    this.releaseAfter(reaction);
  }

  private showSign(): void {
    this.sign = this.node.addChild(build(WaitingStars({ name: 'sign', text: '星光赶来中...' })));
  }

  private hideSign(): void {
    this.cancelSign?.();
    this.cancelSign = undefined;
    this.sign?.destroy();
  }

  private releaseAfter(milliseconds: number, tell?: () => void): void {
    this.cancelRelease?.();
    this.cancelRelease = game.after(Math.min(milliseconds, step), () => {
      if (milliseconds > step) {
        this.releaseAfter(milliseconds - step, tell);
        return;
      }
      this.opening = false;
      this.hideSign();
      this.node.active = false;
      tell?.();
    });
  }
}
