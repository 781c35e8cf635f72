import type { Host, NativeFiles, NativeHost } from './Host';

/** Plain file work on absolute paths. Failures answer false, null or an error text. */
export interface ShellFiles {
  /** Where the game may write, ending with a separator. */
  readonly writablePath: string;
  /** The files that came with the installation. */
  readonly packagePath: string;
  exists(path: string): boolean;
  read(path: string): Uint8Array | null;
  write(path: string, data: Uint8Array): boolean;
  makeDirectory(path: string): boolean;
  /** Removes a file, or a folder with all that is in it. */
  remove(path: string): boolean;
  /** Moves a file, or a folder with all that is in it. */
  rename(from: string, to: string): boolean;
  download(url: string, path: string, progress?: (received: number, total: number) => void): Promise<string | null>;
}

/** What the native shell puts under the global name `GameShell` before it opens the page. */
export interface NativeShell {
  readonly platform: 'android' | 'ios';
  readonly model: string;
  readonly files: ShellFiles;
  callStatic(className: string, method: string, signature: string | null, args: string[]): void;
  onResume(handler: () => void): void;
  onPause(handler: () => void): void;
  exit(): void;
}

/** The client in the native shell: a page with the shell's files and services beside it. */
export function nativeHost(shell: NativeShell, page: Host): Host {
  const native: NativeHost = {
    files: shellFiles(shell.files),
    call: (className, method, signature, ...args) => shell.callStatic(className, method, signature, args),
    expose(name, object) {
      (globalThis as Record<string, unknown>)[name] = object;
    },
  };
  const launch = page.launchOptions();
  return {
    ...page,
    platform: shell.platform,
    device: async () => ({ system: shell.platform, model: shell.model }),
    onShow: handler => shell.onResume(() => handler(launch)),
    onHide: handler => shell.onPause(handler),
    end: () => shell.exit(),
    native,
  };
}

function shellFiles(shell: ShellFiles): NativeFiles {
  const find = (path: string) => {
    if (path.startsWith('/')) return path;
    const places = [...files.searchPaths, shell.packagePath].map(folder => `${folder.replace(/\/$/, '')}/${path}`);
    return places.find(place => shell.exists(place)) ?? places.at(-1)!;
  };
  const files: NativeFiles = {
    writablePath: shell.writablePath,
    searchPaths: [],
    exists: path => shell.exists(find(path)),
    readText(path) {
      const bytes = shell.read(find(path));
      return bytes && new TextDecoder().decode(bytes);
    },
    readBytes: path => shell.read(find(path)),
    write: (path, data) => shell.write(path, typeof data === 'string' ? new TextEncoder().encode(data) : data),
    makeDirectory: path => shell.makeDirectory(path),
    remove: path => shell.remove(path),
    rename: (from, to) => shell.rename(from, to),
    async download(url, path, progress) {
      shell.makeDirectory(path.slice(0, path.lastIndexOf('/')));
      const unfinished = `${path}.tmp`;
      const error = await shell.download(url, unfinished, progress);
      if (error !== null) shell.remove(unfinished);
      else if (!shell.rename(unfinished, path)) return `cannot write ${path}`;
      return error;
    },
  };
  return files;
}
