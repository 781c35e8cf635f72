/** Waits for several things at once and can be ended early. One that fails counts as over. */
export class StopablePromise {
  proms: Promise<unknown>[] = [];
  /** Ends the wait in progress; absent until one begins. */
  resolve: (() => void) | undefined;

  addPromise(promise: Promise<unknown>): void {
    this.proms.push(promise);
  }

  /** Waits until all members are over, or `quit`. */
  run(): Promise<void> {
    return this.until(Promise.allSettled(this.proms));
  }

  /** Waits until the first member is over, or `quit`. */
  race(): Promise<void> {
    return this.until(Promise.race(this.proms));
  }

  /** Ends the wait. A `race` that begins later ends at once, too. */
  quit(): void {
    this.addPromise(Promise.resolve());
    this.resolve?.();
  }

  private until(over: Promise<unknown>): Promise<void> {
    if (this.proms.length === 0) return Promise.resolve();
    return new Promise(resolve => {
      this.resolve = resolve;
      over.then(
        () => resolve(),
        () => resolve(),
      );
    });
  }
}
