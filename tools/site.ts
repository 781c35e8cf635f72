import { execFile } from 'node:child_process';
import { promisify } from 'node:util';
import { build } from 'vite';
import { filesBelow, stampOf } from './files';
import { serveFolder } from './serve';

const PAGES = ['index', 'gallery', 'shots'];

/** Whatever the pages, their assets and the game server are made from. */
const SOURCES = ['src', 'server', 'proto', 'content', 'art', 'tools/build', 'index.html', 'gallery.html', 'shots.html'];

export interface SiteOptions {
  port?: number;
  /** Where the pages are built. */
  folder: string;
  /** The pages that are built; by default all. */
  pages?: string[];
  /** False keeps the pages as they are at the start. */
  renew?: boolean;
  /** Runs before each page is answered, once it is built. */
  beforePage?: () => Promise<void>;
}

export interface Site {
  url: string;
  close(): Promise<void>;
}

/**
 * The game's pages as the production build would have them, with source maps and the development pages.
 * They are built anew when a page is asked for after a change, so that a reload always shows the files as they are.
 */
export async function serveSite(options: SiteOptions): Promise<Site> {
  const { port = 0, folder, pages = PAGES, renew = true, beforePage } = options;
  let built = '';
  let building: Promise<void> | null = null;

  const refresh = async (): Promise<void> => {
    const stamp = stampOf(SOURCES.flatMap(filesBelow));
    if (stamp !== built) {
      await buildAssets();
      await Promise.all(pages.map(page => buildPage(page, `${folder}/${page}`)));
      built = stamp;
    }
    await beforePage?.();
  };
  /** One build at a time; who comes meanwhile waits for it. */
  const fresh = (): Promise<void> => {
    building ??= refresh().finally(() => {
      building = null;
    });
    return building;
  };

  await fresh();
  return serveFolder([...pages.map(page => `${folder}/${page}`), 'out/public'], {
    port,
    beforePage: renew ? fresh : undefined,
  });
}

/** Each page apart, so that the game's files are packed as in production. */
async function buildPage(page: string, outDir: string): Promise<void> {
  const rolldownOptions = { input: `${page}.html` };
  await build({
    logLevel: 'error',
    publicDir: false,
    build: { outDir, emptyOutDir: true, sourcemap: true, rolldownOptions },
  });
}

/** In a process of its own: drawings and tables are code, of which this one would always see the first version. */
async function buildAssets(): Promise<void> {
  const { stdout } = await promisify(execFile)(process.execPath, [...process.execArgv, 'tools/assets.ts']);
  if (stdout.includes('built')) process.stdout.write(stdout);
}
