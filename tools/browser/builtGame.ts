import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Browser } from 'playwright-core';
import { build } from 'vite';
import { type RunningServer, startServer } from '../../server';
import { findChromium, launchChromium } from '../chromium';
import { serveFolder } from '../serve';

export interface BuiltGame {
  server: RunningServer;
  /** The address of the page. */
  url: string;
  browser: Browser;
  close(): Promise<void>;
}

/** Builds the page into a folder and opens a browser beside it, with a game server that the page plays against. */
export async function openBuiltGame(folder: string): Promise<BuiltGame> {
  const data = mkdtempSync(join(tmpdir(), 'built-game-'));
  const server = await startServer({ port: 0, data, debug: true });
  process.env['VITE_LOCAL_SERVER'] = server.url;
  await build({ logLevel: 'error', publicDir: false, build: { outDir: folder, emptyOutDir: true } });
  const site = await serveFolder([folder, 'out/public']);
  const browser = await launchChromium(findChromium()!);
  const close = async () => {
    await browser.close();
    await site.close();
    await server.stop();
    rmSync(data, { recursive: true });
  };
  return { server, url: site.url, browser, close };
}
