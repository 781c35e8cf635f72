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
  /** The page that is built at the start, by default the game. */
  first?: string;
  /** False keeps that page as it is at the start, and builds no other. */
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
 * Each is built when it is asked for, and anew after a change, so that a reload always shows the files as they are.
 */
export async function serveSite(options: SiteOptions): Promise<Site> {
  const { port = 0, folder, first = 'index', renew = true, beforePage } = options;
  /** The state of the sources from which each page was built. */
  const built = new Map<string, string>();
  let last: Promise<unknown> = Promise.resolve();

  const refresh = async (page: string): Promise<void> => {
    const stamp = stampOf(SOURCES.flatMap(filesBelow));
    if (built.get(page) !== stamp) {
      await buildAssets();
      await buildPage(page, `${folder}/${page}`);
      built.set(page, stamp);
    }
    await beforePage?.();
  };
  /** One build at a time; requests that come meanwhile wait for it. */
  const fresh = (page: string): Promise<void> => {
    const ready = last.then(() => refresh(page));
    last = ready.catch(() => {});
    return ready;
  };

  await fresh(first);
  return serveFolder([...PAGES.map(page => `${folder}/${page}`), 'out/public'], {
    port,
    beforePage: renew ? path => fresh(PAGES.find(page => path === `/${page}.html`) ?? 'index') : undefined,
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
  const run = promisify(execFile)(process.execPath, [...process.execArgv, 'tools/assets.ts']);
  run.child.stdout?.pipe(process.stdout);
  await run;
}
