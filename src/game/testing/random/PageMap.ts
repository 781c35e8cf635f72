/** What a player has learnt of the game's pages: which controls each has, and which page a control has opened. */
export class PageMap {
  /** By page: the paths of its buttons. */
  readonly buttons = new Map<string, Set<string>>();
  /** By page and by the key of a control on it: the page that it opened. */
  private readonly doors = new Map<string, Map<string, string>>();

  see(page: string, paths: readonly string[]): void {
    this.buttons.set(page, new Set([...(this.buttons.get(page) ?? []), ...paths]));
  }

  /** A tap has opened a page, or none. */
  learn(page: string, key: string, opened: string | undefined): void {
    const doors = this.doors.get(page) ?? new Map<string, string>();
    this.doors.set(page, doors);
    if (opened) doors.set(key, opened);
    else doors.delete(key);
  }

  behind(page: string, key: string): string | undefined {
    return this.doors.get(page)?.get(key);
  }

  /** For every page from which a way to the goal is known: its length in taps. */
  distancesTo(goal: string): Map<string, number> {
    const distances = new Map([[goal, 0]]);
    for (const [near, distance] of distances) {
      for (const [page, doors] of this.doors) {
        if (!distances.has(page) && [...doors.values()].includes(near)) distances.set(page, distance + 1);
      }
    }
    return distances;
  }
}
