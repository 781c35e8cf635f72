import type { Host, NativeFiles, NativeHost } from './Host';

/**
 * What the native shell puts under the global name `GameShell` before the page's first script runs. It only passes
 * texts, as the web views of both systems do: a message port in everything but its name.
 */
export interface NativeShell {
  /** Takes the JSON text of a `ShellRequest`. */
  postMessage(message: string): void;
  /** Set by the game. The shell calls it with the JSON text of a `ShellMessage`. */
  onmessage: ((event: { data: string }) => void) | null;
}

/**
 * What the game asks of the shell, by name, with the answers. Paths are absolute.
 * A failure is an answer, too: false, null or an error text.
 */
export interface ShellCalls {
  /** Asked first, before anything else. */
  start(): ShellFacts;
  /** Whether there is such a file or folder. */
  exists(path: string): boolean;
  /** The file's bytes as Base64. */
  read(path: string): string | null;
  /** Makes or replaces a text file in UTF-8. */
  write(path: string, text: string): boolean;
  /** Makes a folder and those above it that are missing. */
  makeDirectory(path: string): boolean;
  /** Removes a file, or a folder with all that is in it. */
  remove(path: string): boolean;
  /** Moves a file, or a folder with all that is in it. */
  rename(from: string, to: string): boolean;
  /**
   * Saves what lies at an address, and tells of the progress meanwhile. Null when done, else what went wrong; also when
   * nothing has arrived for 20 seconds.
   */
  download(url: string, path: string): string | null;
  /** Calls a static method of the shell. On Android `signature` is its type signature, on iOS the name is the selector. */
  callStatic(className: string, method: string, signature: string | null, args: string[]): void;
  /** Ends the program. */
  exit(): void;
}

export interface ShellFacts {
  platform: 'android' | 'ios';
  model: string;
  /** Where the game may write, ending with a separator. */
  writablePath: string;
  /** The files that came with the installation. */
  packagePath: string;
}

export interface ShellRequest {
  /** Comes back with the answer. */
  id: number;
  call: keyof ShellCalls;
  args: unknown[];
}

export type ShellMessage =
  | { id: number; result: unknown }
  /** Bytes of a download: those that have arrived, and all of them (0 when unknown). */
  | { id: number; progress: [received: number, total: number] }
  /** The player came back to the game, or left it. */
  | { event: 'resume' | 'pause' };

type Progress = (received: number, total: number) => void;

/** The client in the native shell: a page with the shell's files and services beside it. */
export async function nativeHost(shell: NativeShell, page: Host): Promise<Host> {
  const events: Record<'resume' | 'pause', (() => void)[]> = { resume: [], pause: [] };
  const ask = talkTo(shell, event => {
    for (const handler of events[event] ?? []) handler();
  });
  const facts = await ask('start', []);
  const native: NativeHost = {
    files: shellFiles(ask, facts),
    call: (className, method, signature, ...args) => void ask('callStatic', [className, method, signature, args]),
    expose(name, object) {
      (globalThis as Record<string, unknown>)[name] = object;
    },
  };
  const launch = page.launchOptions();
  return {
    ...page,
    platform: facts.platform,
    device: async () => ({ system: facts.platform, model: facts.model }),
    onShow: handler => void events.resume.push(() => handler(launch)),
    onHide: handler => void events.pause.push(handler),
    // Its files change with a restart only. To the shell, asking for the page would be one.
    isReplaced: undefined,
    end: () => void ask('exit', []),
    native,
  };
}

type AskShell = <Name extends keyof ShellCalls>(
  call: Name,
  args: Parameters<ShellCalls[Name]>,
  progress?: Progress,
) => Promise<ReturnType<ShellCalls[Name]>>;

/** Matches the shell's answers to what was asked. */
function talkTo(shell: NativeShell, happened: (event: 'resume' | 'pause') => void): AskShell {
  const open = new Map<number, { answer(result: unknown): void; progress: Progress | undefined }>();
  let last = 0;
  shell.onmessage = ({ data }) => {
    const message = JSON.parse(data) as ShellMessage;
    if ('event' in message) {
      happened(message.event);
      return;
    }
    if ('progress' in message) {
      open.get(message.id)?.progress?.(...message.progress);
      return;
    }
    open.get(message.id)?.answer(message.result);
    open.delete(message.id);
  };
  return (call, args, progress) =>
    new Promise(resolve => {
      const id = ++last;
      open.set(id, { answer: resolve as (result: unknown) => void, progress });
      shell.postMessage(JSON.stringify({ id, call, args } satisfies ShellRequest));
    });
}

function shellFiles(ask: AskShell, { writablePath, packagePath }: ShellFacts): NativeFiles {
  const find = async (path: string) => {
    if (path.startsWith('/')) return path;
    const places = [...files.searchPaths, packagePath].map(folder => `${folder.replace(/\/$/, '')}/${path}`);
    for (const place of places) if (await ask('exists', [place])) return place;
    return places.at(-1)!;
  };
  const files: NativeFiles = {
    writablePath,
    searchPaths: [],
    exists: async path => ask('exists', [await find(path)]),
    async readText(path) {
      const bytes = await files.readBytes(path);
      return bytes && new TextDecoder().decode(bytes);
    },
    async readBytes(path) {
      const text = await ask('read', [await find(path)]);
      return text === null ? null : Uint8Array.from(atob(text), letter => letter.charCodeAt(0));
    },
    write: (path, text) => ask('write', [path, text]),
    makeDirectory: path => ask('makeDirectory', [path]),
    remove: path => ask('remove', [path]),
    rename: (from, to) => ask('rename', [from, to]),
    async download(url, path, progress) {
      await ask('makeDirectory', [path.slice(0, path.lastIndexOf('/'))]);
      const unfinished = `${path}.tmp`;
      const error = await ask('download', [url, unfinished], progress);
      if (error !== null) await ask('remove', [unfinished]);
      else if (!(await ask('rename', [unfinished, path]))) return `cannot write ${path}`;
      return error;
    },
  };
  return files;
}
