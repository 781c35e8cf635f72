import { logger } from '../core/Logger';

/**
 * The animations that the player chose to skip. The server keeps them as one text,
 * so a choice is only written once the text has been read: it would replace all others.
 */
export class SkipList {
  list: number[] = [];
  /** Choices that the server's text may not have yet. */
  private readonly changes = new Map<number, boolean>();
  private known = false;
  /** Replaced for each login, so that no late answer reaches the next player. */
  private login = {};

  constructor(
    /** Reads (1) or writes (2) the text on the server; gives the text. */
    private readonly transmit: (value: string, opt: 1 | 2) => Promise<string>,
  ) {}

  /** For the next player. */
  clear(): void {
    this.list = [];
    this.changes.clear();
    this.known = false;
    this.login = {};
  }

  /** Ends in any case; after a failure the list holds only what was chosen since the login. */
  async read(): Promise<void> {
    const { login } = this;
    try {
      const text = await this.transmit('', 1);
      if (login !== this.login) return;
      this.list = text
        .split(',')
        .map(Number)
        .filter(id => id > 0);
      this.known = true;
      for (const [id, on] of this.changes) this.apply(id, on);
    } catch (code) {
      logger.warn('The skipped animations could not be read', code);
    }
  }

  /** Takes a choice at once and stores it when it can. */
  async set(id: number, on: boolean): Promise<void> {
    const { login } = this;
    this.apply(id, on);
    this.changes.set(id, on);
    if (!this.known) await this.read();
    if (!this.known || login !== this.login) return;
    try {
      await this.transmit(this.list.join(','), 2);
      if (login === this.login) this.changes.clear();
    } catch (code) {
      logger.warn('The skipped animations could not be stored', code);
    }
  }

  private apply(id: number, on: boolean): void {
    const others = this.list.filter(other => other !== id);
    this.list = on ? [...others, id] : others;
  }
}
