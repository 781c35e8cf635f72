import type { EPAUSEREASON } from '../../core/Enums';

/** Completes when a condition holds, for any number of callers. */
class Gate {
  private readonly waiting: (() => void)[] = [];

  constructor(private readonly isOpen: () => boolean) {}

  wait(): Promise<void> {
    return this.isOpen() ? Promise.resolve() : new Promise(open => this.waiting.push(open));
  }

  /** Lets everybody through if the condition holds now. */
  look(): void {
    if (this.isOpen()) for (const open of this.waiting.splice(0)) open();
  }
}

/** Why the picking of dropped equipment has to wait: something covers the main screen. */
export class PauseList {
  private readonly held: EPAUSEREASON[] = [];
  private fishing = false;
  private readonly gate = new Gate(() => this.held.length === 0);
  private readonly fishGate = new Gate(() => !this.fishing);

  get reasons(): readonly EPAUSEREASON[] {
    return this.held;
  }

  /** Adds a reason or takes it back. Each counts once. */
  change(reason: EPAUSEREASON, on = true): void {
    const place = this.held.indexOf(reason);
    if (on && place < 0) this.held.push(reason);
    if (!on && place >= 0) this.held.splice(place, 1);
    this.gate.look();
  }

  clear(): void {
    this.held.length = 0;
    this.gate.look();
  }

  /** Ends when no reason is left. */
  wait(): Promise<void> {
    return this.gate.wait();
  }

  /** The fishing window is open. */
  get fishPause(): boolean {
    return this.fishing;
  }

  set fishPause(on: boolean) {
    this.fishing = on;
    this.fishGate.look();
  }

  waitFish(): Promise<void> {
    return this.fishGate.wait();
  }

  /** The field is going away: nobody may wait for ever. */
  end(): void {
    this.clear();
    this.fishPause = false;
  }
}
