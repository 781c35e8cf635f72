import { createHmac, randomBytes, timingSafeEqual } from 'node:crypto';
import type { Store } from '../store/Store';

/** What a token is good for, and for how many seconds. */
const lifetimes = {
  /** Requests to the account service. */
  access: 2 * 3600,
  /** A new pair of tokens. */
  refresh: 30 * 86_400,
  /** The login at a game server, also after each lost connection: pages stay open for months. */
  game: 365 * 86_400,
};

export type TokenKind = keyof typeof lifetimes;
export type TokenCheck = { openId: string } | 'expired' | 'invalid';

/** Signed notes that say who somebody is. The server keeps no list of them, only the key that it signs with. */
export class Tokens {
  private readonly key: Buffer;

  constructor(
    store: Store,
    /** Milliseconds since 1970 on the machine's own clock: moving the game's clock logs nobody out. */
    private readonly now: () => number = Date.now,
  ) {
    const secrets = store.records<string>('secrets');
    this.key = store.transaction(() => {
      const stored = secrets.get('tokens');
      if (stored) return Buffer.from(stored, 'base64url');
      const made = randomBytes(32);
      secrets.set('tokens', made.toString('base64url'));
      return made;
    });
  }

  issue(kind: TokenKind, openId: string): string {
    const ends = Math.floor(this.now() / 1000) + lifetimes[kind];
    const claim = Buffer.from(JSON.stringify([kind, openId, ends])).toString('base64url');
    return `${claim}.${this.sign(claim).toString('base64url')}`;
  }

  check(kind: TokenKind, token: string): TokenCheck {
    const [claim = '', signature = ''] = token.split('.');
    const given = Buffer.from(signature, 'base64url');
    const expected = this.sign(claim);
    if (given.length !== expected.length || !timingSafeEqual(given, expected)) return 'invalid';
    const [issued, openId, ends] = JSON.parse(Buffer.from(claim, 'base64url').toString()) as [
      TokenKind,
      string,
      number,
    ];
    if (issued !== kind) return 'invalid';
    return ends * 1000 > this.now() ? { openId } : 'expired';
  }

  private sign(claim: string): Buffer {
    return createHmac('sha256', this.key).update(claim).digest();
  }
}
