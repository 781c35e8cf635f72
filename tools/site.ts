import { statSync } from 'node:fs';
import { build } from 'vite';
import { buildAssets } from './assets';
import { filesBelow } from './files';
import { serveFolder } from './serve';

/** Whatever the pages and their assets are made from. */
const SOURCES = ['src', 'proto', 'content', 'art', 'tools/build', 'index.html', 'gallery.html', 'shots.html'];

export interface Site {
  url: string;
  close(): Promise<void>;
}

/**
 * The game's pages as the production build would have them, with source maps and the pages for the desk.
 * They are built anew when a page is asked for after a change, so that a reload always shows the files as they are.
 */
export async function serveSite(options: { port?: number; folder?: string; renew?: boolean } = {}): Promise<Site> {
  const { port = 0, folder = 'out/site', renew = true } = options;
  let built = '';
  let building: Promise<void> | null = null;

  const refresh = async (): Promise<void> => {
    const stamp = newest();
    if (stamp === built) return;
    await buildAssets();
    await build({
      logLevel: 'error',
      publicDir: false,
      build: {
        outDir: folder,
        emptyOutDir: true,
        sourcemap: true,
        rolldownOptions: { input: ['index.html', 'gallery.html', 'shots.html'] },
      },
    });
    built = stamp;
  };
  /** One build at a time; who comes meanwhile waits for it. */
  const fresh = (): Promise<void> => {
    building ??= refresh().finally(() => {
      building = null;
    });
    return building;
  };

  await fresh();
  return serveFolder([folder, 'out/public'], { port, beforePage: renew ? fresh : undefined });
}

/** Changes with every file that is written, added or taken away. */
function newest(): string {
  let time = 0;
  let count = 0;
  for (const file of SOURCES.flatMap(filesBelow)) {
    if (file.includes('generated')) continue;
    time = Math.max(time, statSync(file).mtimeMs);
    count++;
  }
  return `${time}-${count}`;
}
