import { type CMD, serverproto } from '../../src/net/schema';
import { encode } from '../net/Connection';
import type { Records } from '../store/Store';
import type { Game } from './Game';
import { turnCalendar } from './renewing';
import { refuse } from './requests';
import { Turn } from './Turn';

interface Message {
  id: CMD;
  message: object;
}

/** What one client is to be sent, in this order. */
export interface Notices {
  states: Map<string, { id: CMD; make: () => object }>;
  events: Message[];
  reply?: Message;
  last: Message[];
  /** The sequence number of the client's request; 0 when it has not asked. */
  sequence: number;
}

interface Copy {
  value: unknown;
  /** The record as it is stored. */
  json: string;
}

/**
 * All that one request or job changes. It has one copy of each role and record that it touches, writes those that
 * have changed at its end, and only then hands the notices to the connections.
 */
export class UnitOfWork {
  private readonly copies = new Map<Records<unknown>, Map<string, Copy>>();
  private readonly turns = new Map<string, Turn>();
  private readonly notices = new Map<string, Notices>();
  private readonly successes: (() => void)[] = [];

  constructor(
    readonly game: Game,
    readonly now: number,
  ) {}

  /** This unit's copy of a record. Changes to it are stored. */
  load<T>(records: Records<T>, key: string): T | undefined {
    const copies = this.copiesOf(records);
    let copy = copies.get(key);
    if (!copy) {
      const json = records.json(key);
      if (json === undefined) return undefined;
      copy = { json, value: JSON.parse(json) };
      copies.set(key, copy);
    }
    return copy.value as T;
  }

  /** The copy of a record if this unit has one. */
  loaded<T>(records: Records<T>, key: string): T | undefined {
    return this.copies.get(records)?.get(key)?.value as T | undefined;
  }

  /** Stores a new record. `value` is this unit's copy of it from now on. */
  create<T>(records: Records<T>, key: string, value: T): T {
    const json = JSON.stringify(value);
    records.setJson(key, json);
    this.copiesOf(records).set(key, { json, value });
    return value;
  }

  remove(records: Records<unknown>, key: string): void {
    records.delete(key);
    this.copies.get(records)?.delete(key);
  }

  /** The one turn of a role. Time does its work on the role when it is first asked for. */
  turnOf(roleId: string): Turn {
    let turn = this.turns.get(roleId);
    if (turn) return turn;
    turn = new Turn(this, this.load(this.game.roles, roleId) ?? refuse(serverproto.ErrorCode.ERROR_ROLE_NOT_FOUND));
    this.turns.set(roleId, turn);
    turnCalendar(turn);
    for (const feature of this.game.features) feature.settle?.(turn);
    return turn;
  }

  noticesOf(uid: string): Notices {
    let notices = this.notices.get(uid);
    if (!notices) {
      notices = { states: new Map(), events: [], last: [], sequence: 0 };
      this.notices.set(uid, notices);
    }
    return notices;
  }

  /** For changes outside the store, which a refusal could not undo. */
  onSuccess(work: () => void): void {
    this.successes.push(work);
  }

  /** Concludes, stores and sends. Everything that can fail happens before the first notice is handed over. */
  finish(): void {
    for (const turn of this.turns.values()) this.game.conclude(turn);
    const outgoing = [];
    for (const [uid, { states, events, reply, last, sequence }] of this.notices) {
      const connection = this.game.sessions.ofRole(uid)?.connection;
      if (!connection || connection.awaitsRole) continue;
      const messages: Message[] = [];
      for (const { id, make } of states.values()) messages.push({ id, message: make() });
      messages.push(...events, ...(reply ? [reply] : []), ...last);
      outgoing.push({ connection, frames: messages.map(({ id, message }) => encode(id, message, sequence)) });
    }
    for (const [records, copies] of this.copies) {
      for (const [key, copy] of copies) {
        const json = JSON.stringify(copy.value);
        if (json !== copy.json) records.setJson(key, json);
      }
    }
    for (const { connection, frames } of outgoing) connection.queue(frames);
    for (const work of this.successes) work();
  }

  private copiesOf(records: Records<unknown>): Map<string, Copy> {
    let copies = this.copies.get(records);
    if (!copies) {
      copies = new Map();
      this.copies.set(records, copies);
    }
    return copies;
  }
}
