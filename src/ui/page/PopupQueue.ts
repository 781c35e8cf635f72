import { logger } from '../../core/Logger';

/** A popup or a step that waits for its turn. */
interface Entry {
  /** Steps have a name, by which a second one like it is recognised. */
  name?: string;
  /** Starts at once, beside whatever is running. */
  urgent?: boolean;
  /** Ends when the next one may start. */
  run(): Promise<unknown>;
  /** Tells those that wait for the entry that it is over or will never run. */
  settle(): void;
}

/**
 * Lets popups and other steps that must not overlap have their turn one after another.
 * Whatever becomes of an entry, the next one follows.
 */
export class PopupQueue {
  /** Entries that have not started. */
  readonly waiting: Entry[] = [];
  /** While set, nothing starts. Call `next` after unsetting it. */
  paused = false;
  /** The entry whose turn it is. */
  private current: Entry | undefined;
  private readonly urgent = new Set<Entry>();

  get running(): boolean {
    return this.current !== undefined;
  }

  /** Names of the steps that wait or run. */
  get names(): string[] {
    const entries = [...this.urgent, ...(this.current ? [this.current] : []), ...this.waiting];
    return entries.flatMap(entry => entry.name ?? []);
  }

  add(entry: Entry, first = false): void {
    if (first) this.waiting.unshift(entry);
    else this.waiting.push(entry);
    this.next();
  }

  /** Queues a step. One like it that waits or runs already makes the second superfluous. Ends in any case. */
  addStep(name: string, step: () => Promise<unknown>, first = false): Promise<void> {
    if (this.names.includes(name)) return Promise.resolve();
    return new Promise(settle => this.add({ name, urgent: first, run: step, settle }, first));
  }

  /** Starts what may start now. */
  next(): void {
    while (!this.paused && this.waiting.length) {
      const urgent = this.waiting.findIndex(entry => entry.urgent);
      if (urgent >= 0) {
        const [entry] = this.waiting.splice(urgent, 1);
        this.urgent.add(entry!);
        void this.run(entry!);
      } else if (this.current) {
        return;
      } else {
        this.current = this.waiting.shift()!;
        void this.run(this.current);
      }
    }
  }

  private async run(entry: Entry): Promise<void> {
    try {
      await entry.run();
    } catch (error) {
      logger.error(`Step ${entry.name ?? 'of a popup'} of the queue failed`, error);
    }
    this.urgent.delete(entry);
    if (this.current === entry) this.current = undefined;
    entry.settle();
    this.next();
  }

  /** Forgets everything. What is running goes on but holds nobody up. */
  clear(): void {
    const dropped = this.waiting.splice(0);
    this.current = undefined;
    this.urgent.clear();
    this.paused = false;
    for (const entry of dropped) entry.settle();
  }
}
