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
 * What paths into a mini-game's package begin with: nothing, or a slash. The platforms do not agree, nor do their
 * versions. `file` is one of the package.
 */
export function packageRoot(platform: MiniGameAssets, file: string): Promise<string> {
  const read = (root: string) =>
    ask(platform.getFileSystemManager(), 'readFile', { filePath: root + file, encoding: 'utf8' }).then(() => root);
  return read('')
    .catch(() => read('/'))
    .catch(() => '');
}

/**
 * Bundles of a mini-game. The files in `packaged` lie under these names in the folder `packageFolder`, the others on a server.
 * Those stay on the device for the next start: their names tell what is in them.
 */
export function miniGameSource(
  platform: MiniGameAssets,
  packaged: Record<string, string>,
  packageFolder: string,
  server: string,
): AssetSource {
  const disk = platform.getFileSystemManager();
  const files = miniFiles(platform);
  const folder = `${files.userPath}/bundles`;
  const isPackaged = (file: string) => Object.hasOwn(packaged, file);
  const foreign = (file: string) => /^(https?|data):/.test(file);
  const address = (file: string) => {
    if (isPackaged(file)) return packageFolder + packaged[file];
    return foreign(file) ? file : server + published(file);
  };

  /** Files that were fetched once more. */
  const renewed = new Set<string>();

  const keptPath = (file: string) => `${folder}/${published(file)}`;
  const fetchFile = async (file: string): Promise<string> => {
    const filePath = keptPath(file);
    const tempFilePath = await persist(() => files.download(address(file)));
    await ask(disk, 'mkdir', { dirPath: folder, recursive: true }).catch(() => {});
    try {
      await ask(disk, 'saveFile', { tempFilePath, filePath });
      return filePath;
    } catch {
      // No room is left: files of former versions may have taken it.
      await files.removeFolder(folder).catch(() => {});
      return tempFilePath;
    }
  };

  /** Reads a file where it lies. One that was kept may be damaged, and would be missing for ever. */
  const read = async <T>(file: string, use: (path: string) => Promise<T>): Promise<T> => {
    if (isPackaged(file) || foreign(file)) return use(address(file));
    const kept = keptPath(file);
    try {
      return await use((await files.exists(kept)) ? kept : await fetchFile(file));
    } catch (error) {
      if (renewed.has(file) || !(await files.exists(kept))) throw error;
      renewed.add(file);
      return use(await fetchFile(file));
    }
  };

  return {
    address,
    json: file =>
      read(file, async filePath => JSON.parse((await ask(disk, 'readFile', { filePath, encoding: 'utf8' })).data)),
    image: file =>
      read(
        file,
        path =>
          new Promise((resolve, reject) => {
            const image = platform.createImage();
            image.onload = () => resolve(image);
            image.onerror = () => reject(new Error(`The image ${path} cannot be read`));
            image.src = path;
          }),
      ),
  };
}
