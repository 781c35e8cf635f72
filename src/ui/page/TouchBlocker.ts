import { logger } from '../../core/Logger';
import { BlockInput, game, type Node } from '../../engine';

/** Milliseconds after which a page that has not opened gives the screen back. */
const patience = 10_000;

/** Keeps touches away from everything while pages open. */
export class TouchBlocker {
  /** Counts the openings, so that a page that is late does not shorten the time of a newer one. */
  private latest = 0;
  private cancelRelease: (() => void) | undefined;

  constructor(private readonly node: Node) {
    node.add(BlockInput);
    node.active = false;
  }

  /** Blocks until the returned function has been called and its time, in seconds, has passed. */
  block(page: string): (seconds: number) => void {
    const turn = ++this.latest;
    this.node.active = true;
    this.releaseAfter(patience, () => logger.error(`Page ${page} takes too long to open`));
    return seconds => {
      if (turn === this.latest) this.releaseAfter(seconds * 1000);
    };
  }

  private releaseAfter(milliseconds: number, tell?: () => void): void {
    this.cancelRelease?.();
    this.cancelRelease = game.after(milliseconds, () => {
      this.node.active = false;
      tell?.();
    });
  }
}
