import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Browser } from 'playwright-core';
import { build } from 'vite';
import { type RunningServer, startServer } from '../../server';
import { launchChromium } from '../chromium';
import { serveFolder } from '../serve';

/** The built page and the game server that it plays against. */
export interface ServedGame {
  server: RunningServer;
  /** The address of the page. */
  url: string;
  close(): Promise<void>;
}

export interface BuiltGame extends ServedGame {
  browser: Browser;
}

interface Hosting {
  /** The host allows pages no more than `docs/publishing.md` asks for. */
  strict?: boolean;
}

const policyFor = (server: string) =>
  [
    "default-src 'self'",
    "script-src 'self' 'unsafe-inline'",
    "style-src 'self' 'unsafe-inline'",
    "img-src 'self' data: blob:",
    `connect-src 'self' ${server} ${server.replace('http', 'ws')}`,
  ].join('; ');

/** Builds the page into a folder and serves it, with a game server beside it. */
export async function serveBuiltGame(folder: string, { strict = false }: Hosting = {}): Promise<ServedGame> {
  const data = mkdtempSync(join(tmpdir(), 'built-game-'));
  const server = await startServer({ port: 0, data, debug: true });
  process.env['VITE_LOCAL_SERVER'] = server.url;
  await build({ logLevel: 'error', publicDir: false, build: { outDir: folder, emptyOutDir: true } });
  const site = await serveFolder([folder, 'out/public'], { policy: strict ? policyFor(server.url) : undefined });
  const close = async () => {
    await site.close();
    await server.stop();
    rmSync(data, { recursive: true });
  };
  return { server, url: site.url, close };
}

/** The same with a browser. */
export async function openBuiltGame(folder: string, hosting?: Hosting): Promise<BuiltGame> {
  const browser = await launchChromium();
  const served = await serveBuiltGame(folder, hosting);
  const close = async () => {
    await browser.close();
    await served.close();
  };
  return { ...served, browser, close };
}
