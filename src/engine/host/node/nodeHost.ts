import { existsSync, mkdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';
import { WebSocket } from 'ws';
import type { HostStorage } from '../Host';
import { type HeadlessHost, type HeadlessOptions, headlessHost } from '../headless';
import { type SocketFactory, type StandardSocket, wrapSocket } from '../sockets';

/** Sockets of the `ws` package. */
export const nodeSockets: SocketFactory = url => wrapSocket(new WebSocket(url) as unknown as StandardSocket);

/** Texts in one JSON file, written whole at every change. A missing file is an empty storage. */
function fileStorage(file: string): HostStorage {
  const texts = read(file);
  const save = () => {
    mkdirSync(dirname(file), { recursive: true });
    writeFileSync(`${file}.tmp`, JSON.stringify(Object.fromEntries(texts), null, 1));
    renameSync(`${file}.tmp`, file);
  };
  return {
    get: key => texts.get(key) ?? null,
    set: (key, value) => {
      texts.set(key, value);
      save();
    },
    remove: key => {
      if (texts.delete(key)) save();
    },
  };
}

function read(file: string): Map<string, string> {
  if (!existsSync(file)) return new Map();
  try {
    return new Map(Object.entries(JSON.parse(readFileSync(file, 'utf8')) as Record<string, string>));
  } catch (error) {
    throw new Error(`${file} holds no record of texts: ${(error as Error).message}`);
  }
}

/** The client's host on Node.js: the headless one with working sockets and, given a file, lasting storage. */
export function nodeHost({ storageFile, ...options }: HeadlessOptions & { storageFile?: string } = {}): HeadlessHost {
  return headlessHost({
    sockets: nodeSockets,
    ...(storageFile ? { storage: fileStorage(storageFile) } : {}),
    ...options,
  });
}
