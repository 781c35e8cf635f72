import { game } from '../../engine';

/** Thrown at callers that still wait for something on a scope that has ended. */
export class Cancelled extends Error {}

/**
 * The lifetime of one run of the login flow. The player can leave it at any moment, by signing out or by a lost connection;
 * then everything that it still waits for ends at once, and nothing that was under way reaches the next player.
 */
export class CancelScope {
  ended = false;
  private leave = () => {};
  private readonly left = new Promise<void>(resolve => (this.leave = resolve));

  end(): void {
    this.ended = true;
    this.leave();
  }

  /** Waits for the work's result. Throws `Cancelled` when the scope ends first. */
  async until<T>(work: Promise<T>): Promise<T> {
    const left = this.left.then(() => {
      throw new Cancelled();
    });
    const result = await Promise.race([work, left]);
    if (this.ended) throw new Cancelled();
    return result;
  }

  /** Waits until something holds, for at most `limit` milliseconds. Gives whether it does. */
  async untilTrue(holds: () => boolean, limit: number): Promise<boolean> {
    const interval = 100;
    for (const start = game.time; !holds(); ) {
      if (game.time - start >= limit) return false;
      await this.until(game.wait(interval));
    }
    return true;
  }
}
