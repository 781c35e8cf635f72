import { host } from '../engine';
import { logger } from './Logger';
import { seal, unseal } from './sealedText';

/** Lists and records are kept as JSON texts of the feature's own. */
export type StoredValue = string | number | boolean;

type StoredRecord = Record<string, StoredValue | Record<string, StoredValue> | undefined>;

const itemKey = 'idle-client-record';
/** Where a record goes that cannot be read, in case someone can rescue it. */
const damagedKey = 'idle-client-record-damaged';
/** Names the role that signed in last on this device. */
const roleKey = 'cur_user_uid';

/**
 * What the client remembers on the device: one encrypted record with values of the device (`global`)
 * and values of each role. All access is synchronous, and every change is written at once.
 */
export class LocalStorage {
  private static ready = false;
  /** The item as last read or written, so that an unchanged one need not be decrypted again. */
  private static text = '';
  private static record: StoredRecord = {};
  /** The role that signed in to this very program: another tab of the browser may play another one. */
  private static role: StoredValue | undefined;
  /** The device refused the last change, so that only the record here is up to date. */
  private static unsaved = false;

  /** Makes an empty record where there is none. Every first access does it too. */
  static initStorage(): void {
    LocalStorage.ready = true;
    LocalStorage.unsaved = false;
    LocalStorage.role = undefined;
    if (!host().storage.get(itemKey)) LocalStorage.write({});
  }

  static get(key: string, global = false): StoredValue | undefined {
    const record = LocalStorage._getStorageGlobal();
    if (global) return member(record, key) as StoredValue | undefined;
    const role = LocalStorage.role ?? record[roleKey];
    if (!role) {
      logger.log(`LocalStorage get key: ${key} - uid is not exist`);
      return undefined;
    }
    return member((member(record, String(role)) ?? {}) as StoredRecord, key) as StoredValue | undefined;
  }

  /** An absent value removes the key. Without a role its values go nowhere, since nobody could read them again. */
  static set(key: string, value: StoredValue | undefined, global = false): void {
    const record = LocalStorage._getStorageGlobal();
    if (global) {
      if (key === roleKey) LocalStorage.role = value;
      LocalStorage.write({ ...record, [key]: value });
      return;
    }
    const role = LocalStorage.role ?? record[roleKey];
    if (!role) {
      logger.log(`LocalStorage set key: ${key} data: ${value} - uid is not exist`);
      return;
    }
    const values = (member(record, String(role)) ?? {}) as Record<string, StoredValue>;
    LocalStorage.write({ ...record, [String(role)]: { ...values, [key]: value } as Record<string, StoredValue> });
  }

  /** The whole record. Players may clear the browser's data while the game runs: it then begins anew. */
  private static _getStorageGlobal(): StoredRecord {
    if (!LocalStorage.ready) LocalStorage.initStorage();
    if (LocalStorage.unsaved) return LocalStorage.record;
    const text = host().storage.get(itemKey);
    if (!text) return {};
    if (text !== LocalStorage.text) {
      try {
        LocalStorage.record = parseRecord(unseal(text));
        LocalStorage.text = text;
      } catch (error) {
        logger.error('The local record cannot be read; an empty one takes its place', error);
        LocalStorage.write({}, text);
      }
    }
    return LocalStorage.record;
  }

  /** A device that is full must not stop the player: the values then last as long as the program. */
  private static write(record: StoredRecord, damaged?: string): void {
    LocalStorage.record = record;
    try {
      if (damaged) host().storage.set(damagedKey, damaged);
      const text = seal(JSON.stringify(record));
      host().storage.set(itemKey, text);
      LocalStorage.text = text;
      LocalStorage.unsaved = false;
    } catch (error) {
      if (!LocalStorage.unsaved) logger.error('The device does not keep the local record', error);
      LocalStorage.unsaved = true;
    }
  }
}

/** Own members only: a key may be any text. */
function member(record: StoredRecord, key: string): StoredRecord[string] {
  return Object.hasOwn(record, key) ? record[key] : undefined;
}

function parseRecord(text: string): StoredRecord {
  const record: unknown = JSON.parse(text);
  if (typeof record !== 'object' || record === null || Array.isArray(record)) {
    throw new Error(`Expected a JSON object, but the record begins with "${text.slice(0, 20)}"`);
  }
  return record as StoredRecord;
}
