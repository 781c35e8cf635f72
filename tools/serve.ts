import { existsSync, readFileSync, statSync } from 'node:fs';
import { createServer, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { extname, join } from 'node:path';
import { normalize } from 'node:path/posix';
import { gzipSync } from 'node:zlib';

const TYPES: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.map': 'application/json; charset=utf-8',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.webp': 'image/webp',
  '.woff2': 'font/woff2',
  '.wasm': 'application/wasm',
  '.mp3': 'audio/mpeg',
  '.wav': 'audio/wav',
  '.ogg': 'audio/ogg',
};
/** The name changes with what is in the file. */
const NAMED_BY_CONTENT = /-[\w-]{8}\.\w+$/;
const TEXT = new Set(['.html', '.js', '.css', '.json', '.map', '.svg']);

export interface ServeOptions {
  port?: number;
  /** Content security policy of the pages. */
  policy?: string | undefined;
  /** Runs before a page is answered, with its path. When it fails, the page tells why. */
  beforePage?: ((path: string) => Promise<void>) | undefined;
}

/** Serves built folders on loopback the way a web host would: texts compressed, nothing outside the folders. */
export async function serveFolder(
  folders: string | string[],
  { port = 0, policy, beforePage }: ServeOptions = {},
): Promise<{ url: string; close(): Promise<void> }> {
  const packed = new Map<string, { time: number; data: Buffer }>();

  const find = (path: string): string | null => {
    for (const folder of [folders].flat()) {
      const file = join(folder, path.endsWith('/') ? `${path}index.html` : path);
      if (existsSync(file) && statSync(file).isFile()) return file;
    }
    return null;
  };

  const answer = async (address: string, response: ServerResponse): Promise<void> => {
    const path = normalize(decodeURIComponent(new URL(address, 'http://localhost').pathname));
    if (path.split(/[\\/]/).includes('..')) {
      response.writeHead(404).end();
      return;
    }
    if (beforePage && /(\/|\.html)$/.test(path)) await beforePage(path);
    const file = find(path);
    if (!file) {
      response.writeHead(404).end();
      return;
    }
    const kind = extname(file);
    const headers: Record<string, string> = {
      'content-type': TYPES[kind] ?? 'application/octet-stream',
      'cache-control': NAMED_BY_CONTENT.test(file) ? 'max-age=31536000, immutable' : 'no-cache',
    };
    if (policy && kind === '.html') headers['content-security-policy'] = policy;
    if (!TEXT.has(kind)) {
      response.writeHead(200, headers).end(readFileSync(file));
      return;
    }
    const time = statSync(file).mtimeMs;
    let text = packed.get(file);
    if (text?.time !== time) packed.set(file, (text = { time, data: gzipSync(readFileSync(file)) }));
    response.writeHead(200, { ...headers, 'content-encoding': 'gzip' }).end(text.data);
  };

  const server = createServer((request, response) => {
    answer(request.url ?? '/', response).catch(error => {
      const why = error instanceof Error ? error.message : String(error);
      console.error(why);
      response.writeHead(500, { 'content-type': 'text/plain; charset=utf-8' }).end(why);
    });
  });
  await new Promise<void>((resolve, reject) => {
    server.once('error', reject);
    server.listen(port, '127.0.0.1', resolve);
  });
  return {
    url: `http://127.0.0.1:${(server.address() as AddressInfo).port}`,
    close: () =>
      new Promise(resolve => {
        server.closeAllConnections();
        server.close(() => resolve());
      }),
  };
}
