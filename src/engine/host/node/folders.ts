import { readdirSync } from 'node:fs';
import { readFile } from 'node:fs/promises';
import { resolve } from 'node:path';
import { pathToFileURL } from 'node:url';
import type { AssetSource } from '../../assets/source';

/**
 * Bundles from a folder of this machine, for bots and tests that play with the real pictures and tables:
 * `assets.source = folderSource()`. Nothing is drawn, so images are not read.
 */
export function folderSource(folder = 'out/public/bundles'): AssetSource {
  const address = (file: string) => resolve(folder, file);
  return {
    address,
    json: async file => JSON.parse(await readFile(address(file), 'utf8')) as unknown,
    image: async () => null,
  };
}

/** Loaders for all layouts below a folder, where no bundler finds them: `prefabs.add(layoutsBelow())`. */
export function layoutsBelow(folder = 'src'): Record<string, () => Promise<unknown>> {
  const files = readdirSync(folder, { recursive: true, encoding: 'utf8' }).filter(file => file.endsWith('.prefab.tsx'));
  return Object.fromEntries(
    files.map(file => [file, () => import(pathToFileURL(resolve(folder, file)).href) as Promise<unknown>]),
  );
}
