/** Milliseconds without a byte after which a download has failed. */
const longestSilence = 20_000;

/** A device's disk. Paths are absolute; failures answer false, null or an error text. */
export interface ShellFiles {
  readonly writablePath: string;
  readonly packagePath: string;
  exists(path: string): boolean;
  read(path: string): Uint8Array | null;
  write(path: string, data: Uint8Array): boolean;
  makeDirectory(path: string): boolean;
  remove(path: string): boolean;
  rename(from: string, to: string): boolean;
  download(url: string, path: string, progress?: (received: number, total: number) => void): Promise<string | null>;
}

export interface MemoryFiles extends ShellFiles {
  /** Every file by its path. */
  readonly files: Map<string, Uint8Array>;
}

/** A shell's files kept in memory. `packaged` are those of the installation, by their path inside it. */
export function memoryFiles(
  packaged: Record<string, string | Uint8Array> = {},
  changed: (path: string) => void = () => {},
): MemoryFiles {
  const packagePath = '/package';
  const files = new Map<string, Uint8Array>();
  const folders = new Set<string>(['/writable', packagePath]);
  for (const [path, data] of Object.entries(packaged)) {
    files.set(`${packagePath}/${path}`, typeof data === 'string' ? new TextEncoder().encode(data) : data);
  }
  const clean = (path: string) => path.replace(/\/+$/, '');
  const hasFolder = (path: string) => folders.has(path) || [...files.keys()].some(file => file.startsWith(`${path}/`));
  const put = (path: string, data: Uint8Array) => {
    if (path.startsWith(packagePath) || !hasFolder(path.slice(0, path.lastIndexOf('/')))) return false;
    files.set(path, data);
    changed(path);
    return true;
  };
  return {
    files,
    writablePath: '/writable/',
    packagePath,
    exists: path => files.has(path) || hasFolder(clean(path)),
    read: path => files.get(path) ?? null,
    write: put,
    makeDirectory(path) {
      const parts = clean(path).split('/');
      for (let end = 2; end <= parts.length; end++) folders.add(parts.slice(0, end).join('/'));
      return true;
    },
    remove(path) {
      const root = clean(path);
      const gone = [...files.keys()].filter(file => file === root || file.startsWith(`${root}/`));
      for (const file of gone) {
        files.delete(file);
        changed(file);
      }
      const empty = [...folders].filter(folder => folder === root || folder.startsWith(`${root}/`));
      for (const folder of empty) folders.delete(folder);
      return gone.length + empty.length > 0;
    },
    rename(from, to) {
      // A folder moves with all that is in it.
      const moved = [...files].filter(([path]) => path === from || path.startsWith(`${from}/`));
      for (const folder of [...folders].filter(path => path === from || path.startsWith(`${from}/`))) {
        folders.delete(folder);
        folders.add(to + folder.slice(from.length));
      }
      for (const [path, data] of moved) {
        if (!put(to + path.slice(from.length), data)) return false;
        files.delete(path);
        changed(path);
      }
      return moved.length > 0;
    },
    async download(url, path, progress) {
      // A connection may die without a word.
      const line = new AbortController();
      let patience: ReturnType<typeof setTimeout> | undefined;
      const listen = () => {
        clearTimeout(patience);
        patience = setTimeout(() => line.abort(), longestSilence);
      };
      listen();
      try {
        const response = await fetch(url, { signal: line.signal });
        if (!response.ok) return `HTTP status ${response.status}`;
        const total = Number(response.headers.get('content-length') ?? 0);
        const parts: Uint8Array<ArrayBuffer>[] = [];
        const reader = response.body!.getReader();
        let received = 0;
        for (let part = await reader.read(); !part.done; part = await reader.read()) {
          listen();
          parts.push(part.value);
          received += part.value.length;
          progress?.(received, total);
        }
        const data = new Uint8Array(await new Blob(parts).arrayBuffer());
        return put(path, data) ? null : `cannot write ${path}`;
      } catch (error) {
        return (error as Error).message;
      } finally {
        clearTimeout(patience);
      }
    },
  };
}
