import { createHash } from 'node:crypto';
import type { Records, Store } from '../store/Store';
import { hashPassword, isPassword } from './passwords';
import { type TokenCheck, Tokens } from './tokens';

/** Somebody who plays. */
export interface Account {
  openId: string;
  /** Salted hash. Accounts of the platforms have none. */
  password?: string;
  /** Milliseconds since 1970. */
  created: number;
}

export type PasswordLogin = Account | 'name' | 'password' | 'unknown';

/** Letters, digits and some punctuation. Never a colon: that marks the accounts of the platforms. */
const NAME = /^[\p{L}\p{N}_.@-]{1,18}$/u;

/** The accounts of the publisher, and the proofs of who is who. */
export class Accounts {
  readonly tokens: Tokens;
  private readonly records: Records<Account>;

  constructor(
    private readonly store: Store,
    /** Unknown names and codes become new accounts. */
    private readonly debug: boolean,
  ) {
    this.records = store.records('accounts');
    this.tokens = new Tokens(store);
  }

  get(openId: string): Account | undefined {
    return this.records.get(openId);
  }

  /** Checks a name and its password. */
  async byPassword(name: string, password: string): Promise<PasswordLogin> {
    if (!NAME.test(name)) return 'name';
    if (!password || password.length > 200) return 'password';
    const account = this.get(name) ?? (this.debug ? this.create(name, await hashPassword(password)) : undefined);
    if (!account) return 'unknown';
    return account.password && (await isPassword(password, account.password)) ? account : 'password';
  }

  /**
   * The account that belongs to a login code of a platform. Only the platform's player has that code. Nothing here
   * can verify a new one, so it makes an account only on a server that is open for tests.
   */
  byPlatformCode(platform: string, code: string): Account | undefined {
    const openId = `${platform}:${createHash('sha256').update(code).digest('base64url').slice(0, 22)}`;
    return this.debug ? this.create(openId) : this.get(openId);
  }

  /** Whether a game login may use this account. A test login needs no proof for a name that has no account. */
  checkLogin(openId: string, token: string, allowsTestLogin: boolean): 'ok' | Exclude<TokenCheck, object> {
    if (allowsTestLogin && openId && !this.get(openId)) return 'ok';
    const check = this.tokens.check('game', token);
    if (typeof check === 'string') return check;
    return check.openId === openId ? 'ok' : 'invalid';
  }

  /** Makes an account unless somebody has just done so. */
  private create(openId: string, password?: string): Account {
    return this.store.transaction(() => {
      const existing = this.get(openId);
      if (existing) return existing;
      const account: Account = { openId, created: Date.now(), ...(password ? { password } : {}) };
      this.records.set(openId, account);
      return account;
    });
  }
}
