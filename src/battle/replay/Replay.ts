import { BattleHelper } from '../BattleHelper';
import { type BattleContext, hitPointsAfter, type JsonBattle, type JsonFuncResult, recordedResults } from '../sim';

/** One playing of a record: its actors, what has been shown of it, and the signal that breaks it off. */
export class Replay {
  /** Skipped, left or played to its end: nothing more is shown. */
  over = false;
  /** Results that have been put into effect. */
  readonly played = new Set<JsonFuncResult>();
  /** The simulated hit points after each hit and heal. */
  readonly hitPoints: ReadonlyMap<JsonFuncResult, number>;
  private readonly places = new Map<JsonFuncResult, number>();
  /** For each value on the screen, the place in the record of the result that set it last. */
  private readonly latest = new Map<string, number>();
  private readonly waiting = new Set<() => void>();

  constructor(
    readonly record: JsonBattle,
    readonly context: BattleContext,
    hitPoints: readonly number[],
  ) {
    this.hitPoints = hitPointsAfter(record, hitPoints);
    for (const entry of recordedResults(record)) this.places.set(entry, this.places.size);
  }

  /**
   * Whether a result may set a value, such as a hero's hit points. Results play alongside each other, and one that
   * comes late must not take back what a later one of the record has shown.
   */
  mayChange(value: string, entry: JsonFuncResult): boolean {
    const place = this.places.get(entry) ?? 0;
    if (place < (this.latest.get(value) ?? 0)) return false;
    this.latest.set(value, place);
    return true;
  }

  /** Waits for something, but no longer than the replay lasts. */
  race(work: Promise<unknown> | undefined): Promise<void> {
    return new Promise((resolve, reject) => {
      if (this.over) resolve();
      else this.waiting.add(resolve);
      Promise.resolve(work)
        .then(() => resolve(), reject)
        .finally(() => this.waiting.delete(resolve));
    });
  }

  /** Runs an action after `seconds` at speed 1, unless the replay is over by then, and waits for it. */
  after(seconds: number, action?: () => unknown): Promise<void> {
    return this.race(BattleHelper.delayCall(seconds * 1000, () => !this.over && action?.()));
  }

  /** Ends every wait. */
  stop(): void {
    this.over = true;
    for (const resolve of this.waiting) resolve();
    this.waiting.clear();
  }
}
