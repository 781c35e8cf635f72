import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';

/** Imports the files below `content` whose path matches, and gives them by that path in alphabetical order. */
export async function findModules<Exports>(pattern: RegExp): Promise<[path: string, exports: Exports][]> {
  const folder = import.meta.dirname;
  const paths = readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .map(path => path.replaceAll('\\', '/'))
    .filter(path => pattern.test(path))
    .sort();
  const load = (path: string) => import(/* @vite-ignore */ pathToFileURL(join(folder, path)).href);
  return Promise.all(paths.map(async path => [path, await load(path)]));
}
