import { reportError } from '../log';
import type { HostStorage } from './Host';

/** Keeps texts as long as the program runs. */
export function memoryStorage(texts: Record<string, string> = {}): HostStorage {
  const map = new Map(Object.entries(texts));
  return {
    get: key => map.get(key) ?? null,
    set: (key, value) => void map.set(key, value),
    remove: key => void map.delete(key),
  };
}

/**
 * A device's own storage. What it refuses (private windows, a full disk) lasts as long as the program: nobody is kept
 * from signing in or paying by it.
 */
export function patientStorage(device: HostStorage): HostStorage {
  const spare = memoryStorage();
  let refused = false;
  const refuse = (error: unknown) => {
    if (!refused) reportError('the device stores nothing; settings are lost when the game ends', error);
    refused = true;
  };
  return {
    get(key) {
      try {
        return spare.get(key) ?? device.get(key);
      } catch (error) {
        refuse(error);
        return null;
      }
    },
    set(key, value) {
      try {
        device.set(key, value);
        spare.remove(key);
      } catch (error) {
        spare.set(key, value);
        refuse(error);
      }
    },
    remove(key) {
      spare.remove(key);
      try {
        device.remove(key);
      } catch (error) {
        refuse(error);
      }
    },
  };
}

/** A device without room: it only reads and removes. */
export function fullStorage(device = memoryStorage()): HostStorage {
  const set = () => {
    throw new Error('The storage is full');
  };
  return { ...device, set };
}
