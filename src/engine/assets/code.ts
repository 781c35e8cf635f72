import type { FirstFiles } from '../display/page';
import { game } from '../game';
import { download, persist } from './source';

/** Files of the program that have come, or are on their way, by address. */
const fetched = new Map<string, Promise<void>>([[import.meta.url, Promise.resolve()]]);

function fetchCode(address: string): Promise<void> {
  const known = fetched.get(address);
  if (known) return known;
  const { nextCode } = globalThis as FirstFiles;
  const begun =
    nextCode?.address === address &&
    nextCode.coming.then(
      () => true,
      () => false,
    );
  const coming = persist(async () => {
    if (!(await begun)) await download(address);
  });
  fetched.set(address, coming);
  coming.catch(() => fetched.delete(address));
  return coming;
}

/**
 * The build puts this around every `import()`, with the files that it needs. Browsers remember an import that failed,
 * and never ask for its files again until the page is left. So it begins only when they are in the browser's cache.
 */
export async function importFetched<T>(load: () => Promise<T>, files: string[] = [], importer?: string): Promise<T> {
  try {
    await Promise.all(files.map(file => fetchCode(new URL(file, importer).href)));
    return await load();
  } catch (error) {
    game.events.emit('missing');
    throw error;
  }
}
