import { host } from '../host/Host';
import { ask, miniFiles } from '../host/mini/parts';
import type { Ask, FileManager, MiniPlatform } from '../host/mini/platform';
import { published } from './published';
import { type AssetSource, persist } from './source';

interface Files extends FileManager {
  readFile: Ask<{ data: string }, { filePath: string; encoding: 'utf8' }>;
  mkdir: Ask<unknown, { dirPath: string; recursive: true }>;
  saveFile: Ask<unknown, { tempFilePath: string; filePath: string }>;
}

/** What the global objects of both chat platforms have for files and images, as far as we call it. */
export interface MiniGameAssets extends MiniPlatform {
  createImage(): HTMLImageElement;
  getFileSystemManager(): Files;
}

/**
 * Bundles of a mini-game. The files named in `packaged` are in its package, the others lie on a server.
 * Images from there stay on the device for the next start: their names tell what is in them.
 */
export function miniGameSource(platform: MiniGameAssets, packaged: ReadonlySet<string>, server: string): AssetSource {
  const disk = platform.getFileSystemManager();
  const files = miniFiles(platform);
  const folder = `${files.userPath}/bundles`;
  const foreign = (file: string) => /^(https?|data):/.test(file);
  const address = (file: string) => {
    if (packaged.has(file)) return `bundles/${file}`;
    return foreign(file) ? file : server + published(file);
  };

  const keep = async (file: string): Promise<string> => {
    const kept = `${folder}/${file}`;
    if (await files.exists(kept)) return kept;
    const tempFilePath = await persist(() => files.download(server + file));
    await ask(disk, 'mkdir', { dirPath: folder, recursive: true }).catch(() => {});
    try {
      await ask(disk, 'saveFile', { tempFilePath, filePath: kept });
      return kept;
    } catch {
      // No room is left: images of former versions may have taken it.
      await files.removeFolder(folder).catch(() => {});
      return tempFilePath;
    }
  };

  return {
    address,
    async json(file) {
      const place = address(file);
      if (packaged.has(file))
        return JSON.parse((await ask(disk, 'readFile', { filePath: place, encoding: 'utf8' })).data);
      return persist(async () => {
        const { status, text } = await host().http(place);
        if (status !== 200) throw new Error(`${place}: status ${status}`);
        return JSON.parse(text) as unknown;
      });
    },
    async image(file) {
      const place = packaged.has(file) || foreign(file) ? address(file) : await keep(file);
      return new Promise((resolve, reject) => {
        const image = platform.createImage();
        image.onload = () => resolve(image);
        image.onerror = () => reject(new Error(`The image ${place} cannot be read`));
        image.src = place;
      });
    },
  };
}
