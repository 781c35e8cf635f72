import { spawnSync } from 'node:child_process';
import { chmodSync, existsSync, mkdirSync, mkdtempSync, rmSync, statfsSync, statSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join, resolve } from 'node:path';
import { type Database, open, type RootDatabase } from 'lmdb';

/** Kinds of records that the store has room for. The kinds of `shared` count as one. */
const KIND_LIMIT = 128;
/** Bytes that a new store needs on the disk. With less, the system may end the process without a word. */
const FIRST_ROOM = 8 << 20;
const CUT_SHORT = 'data.mdb was cut short';

/** Otherwise a dot in the folder's name makes it a file. */
const AS_FOLDER = { noSubdir: false };

/** Nobody else may read a store: it holds the key that signs logins. */
const OWN_FOLDER = 0o700;
const OWN_FILE = 0o600;

/** The folder cannot be used. */
export class StoreProblem extends Error {}

function hasRoom(folder: string): boolean {
  const { bavail, bsize } = statfsSync(folder);
  return bavail * bsize >= FIRST_ROOM;
}

/** The members of `getStats` that its type leaves out. */
interface Stats {
  root: { pageSize: number };
  lastPageNumber: number;
}

/**
 * Whether a store was cut short. Free pages at its end may never have been written, so a short file alone proves nothing.
 * The system ends any process that reads a missing page, so a separate one reads all that are in use, by making a copy.
 */
function isCutShort(folder: string, file: string, { root, lastPageNumber }: Stats): boolean {
  if (statSync(file).size >= (lastPageNumber + 1) * root.pageSize) return false;
  const copy = mkdtempSync(join(tmpdir(), 'game-copy-'));
  const script = `
    const [, folder, copy] = process.argv;
    const done = error => process.exit(!error || /No space/.test(error) ? 0 : 1);
    require('lmdb').open({ path: folder, noSubdir: false, readOnly: true }).backup(copy, true).then(() => done(), done);`;
  const { status } = spawnSync(process.execPath, ['-e', script, resolve(folder), copy], { cwd: import.meta.dirname });
  rmSync(copy, { recursive: true, force: true });
  return status !== 0;
}

/** Copies what a store holds at this moment into a new folder, even while others write to it. */
export async function backUp(folder: string, copy: string): Promise<void> {
  if (!existsSync(join(folder, 'data.mdb'))) throw new StoreProblem(`There are no games in ${resolve(folder)}`);
  mkdirSync(copy, { mode: OWN_FOLDER });
  await open({ ...AS_FOLDER, path: folder, readOnly: true }).backup(copy, true);
}

/**
 * Accounts and roles on the disk. What `transaction` has written when it returns survives the death of the process
 * and, unless `noSync` is set, of the machine.
 */
export class Store {
  /** Counts what was written. */
  writes = 0;
  private readonly root: RootDatabase<string, string>;

  constructor(folder: string, noSync = false) {
    try {
      mkdirSync(folder, { recursive: true, mode: OWN_FOLDER });
      const file = join(folder, 'data.mdb');
      if (!existsSync(file)) {
        if (!hasRoom(folder)) throw new Error('the disk is full');
      } else if (!statSync(file).size) throw new Error(CUT_SHORT);
      this.root = open<string, string>({ ...AS_FOLDER, path: folder, encoding: 'string', maxDbs: KIND_LIMIT, noSync });
      if (isCutShort(folder, file, this.root.getStats() as Stats)) throw new Error(CUT_SHORT);
      // Others may need the folder, if it was there before.
      if (statSync(file).uid === process.getuid?.()) chmodSync(file, OWN_FILE);
    } catch (error) {
      throw new StoreProblem(`The games in ${resolve(folder)} cannot be opened: ${(error as Error).message}`);
    }
  }

  /** Records of one kind. */
  records<T>(kind: string): Records<T> {
    return new Records<T>(this.root.openDB<string, string>({ name: kind, encoding: 'string' }), this);
  }

  /** All writes of `work` take effect together, or none when it throws. */
  transaction<T>(work: () => T): T {
    return this.root.transactionSync(work);
  }

  close(): Promise<void> {
    return this.root.close();
  }
}

/** Letters of the longest key. Nothing is ever stored under a longer one. */
const KEY_LIMIT = 200;

/** Plain data by a text key, kept as JSON. */
export class Records<T> {
  constructor(
    private readonly db: Database<string, string>,
    private readonly store: { writes: number },
  ) {}

  /** A copy of the record that the caller may change. */
  get(key: string): T | undefined {
    const json = this.json(key);
    return json === undefined ? undefined : JSON.parse(json);
  }

  /** The record as it is stored. */
  json(key: string): string | undefined {
    return key.length > KEY_LIMIT ? undefined : this.db.get(key);
  }

  set(key: string, value: T): void {
    this.setJson(key, JSON.stringify(value));
  }

  setJson(key: string, json: string): void {
    if (key.length > KEY_LIMIT) throw new RangeError(`A key has at most ${KEY_LIMIT} characters, not ${key.length}`);
    this.store.writes++;
    this.db.putSync(key, json);
  }

  delete(key: string): void {
    this.store.writes++;
    this.db.removeSync(key);
  }

  /**
   * Hands out the record and writes it afterwards if it has become another one.
   * When `work` throws, nothing is written.
   */
  change<R>(key: string, work: (record: T) => R): R {
    const before = this.db.get(key);
    if (before === undefined) throw new Error(`There is no record ${key}`);
    const record: T = JSON.parse(before);
    const result = work(record);
    const after = JSON.stringify(record);
    if (after !== before) this.setJson(key, after);
    return result;
  }

  firstKey(): string | undefined {
    return [...this.db.getKeys({ limit: 1 })][0];
  }

  /** Keys that begin with a text, in order. */
  keys(prefix = ''): string[] {
    return [...this.db.getKeys({ start: prefix, end: `${prefix}\uffff` })];
  }
}
