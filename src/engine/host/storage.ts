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
