import type { Atlas } from './Atlas';

/** The images that a component shows. It keeps them in memory while it runs, and only then. */
export class HeldImages {
  private held: readonly Atlas[] = [];

  /** Holds these from now on, and no others. */
  keep(wanted: readonly Atlas[]): void {
    const before = this.held;
    this.held = wanted;
    for (const atlas of wanted) atlas.hold();
    for (const atlas of before) atlas.drop();
  }
}
