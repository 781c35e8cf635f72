import type { CMD } from '../../src/net/schema';
import { type Encoded, encode } from '../net/Connection';
import type { Records, Store } from '../store/Store';
import type { Session } from './Sessions';

/** Replies that are kept for each player. A client has a handful of requests under way at most. */
const KEPT = 30;

interface Kept {
  /** The program that numbers the requests. Another one of the same account begins anew. */
  client: string;
  /** `frame` is missing for a request that nobody answers. */
  last: { sequence: number; id?: CMD; frame?: string }[];
}

/**
 * The replies to requests that changed something, stored together with the changes. A client whose connection broke
 * sends again what it saw no reply to, and must not pay twice.
 */
export class Replies {
  private readonly records: Records<Kept>;

  constructor(store: Store) {
    this.records = store.records('replies');
  }

  /** A program logs in. Tells whether it is the one whose replies are kept. */
  welcome(session: Session, client: string): boolean {
    const isKnown = Boolean(client) && this.records.get(keyOf(session))?.client === client;
    if (!isKnown) this.records.set(keyOf(session), { client, last: [] });
    return isKnown;
  }

  keep(session: Session, sequence: number, id?: CMD, message?: object): void {
    const frame = id === undefined ? undefined : Buffer.from(encode(id, message, sequence).frame).toString('base64');
    this.records.change(keyOf(session), kept => {
      kept.last = [...kept.last, { sequence, id, frame }].slice(-KEPT);
    });
  }

  /** The answer to a request that was served before: no frame where none is expected. */
  find(session: Session, sequence: number): Encoded[] | undefined {
    const kept = this.records.get(keyOf(session))?.last.find(last => last.sequence === sequence);
    return kept && (kept.id && kept.frame ? [{ id: kept.id, frame: Buffer.from(kept.frame, 'base64') }] : []);
  }
}

const keyOf = ({ zone, openId }: Session) => `${zone}/${openId}`;
