import { type MemoryFiles, memoryFiles } from './files';

const STORE = 'files';

/**
 * The page's stand-in for a phone's disk: files in memory, written through to the browser's database so that
 * they outlive a restart. `saved` resolves when everything has arrived there.
 */
export async function keptFiles(
  packaged: Record<string, string>,
): Promise<{ files: MemoryFiles; saved: () => Promise<unknown> }> {
  const database = await new Promise<IDBDatabase>((resolve, reject) => {
    const request = indexedDB.open('native-shell', 1);
    request.onupgradeneeded = () => request.result.createObjectStore(STORE);
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });
  const change = (run: (store: IDBObjectStore) => void) =>
    new Promise<void>((resolve, reject) => {
      const transaction = database.transaction(STORE, 'readwrite');
      run(transaction.objectStore(STORE));
      transaction.oncomplete = () => resolve();
      transaction.onerror = () => reject(transaction.error);
    });

  let last: Promise<unknown> = Promise.resolve();
  const files = memoryFiles(packaged, path => {
    const data = files.files.get(path);
    last = change(store => (data ? store.put(data, path) : store.delete(path)));
  });
  await change(store => {
    store.openCursor().onsuccess = event => {
      const cursor = (event.target as IDBRequest<IDBCursorWithValue | null>).result;
      if (!cursor) return;
      const path = String(cursor.key);
      files.makeDirectory(path.slice(0, path.lastIndexOf('/')));
      files.files.set(path, cursor.value as Uint8Array);
      cursor.continue();
    };
  });
  return { files, saved: () => last };
}
