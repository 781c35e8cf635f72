import { mkdirSync, writeFileSync } from 'node:fs';
import type { Page } from 'playwright-core';
import { build } from 'vite';
import { launchChromium } from '../chromium';
import { serveFolder } from '../serve';

/** Builds a page that runs a module script, with the game's assets beside it, and has it open during `work`. An error in the page ends it. */
export async function withBenchPage<T>(name: string, script: string, work: (page: Page) => Promise<T>): Promise<T> {
  const browser = await launchChromium();
  const entry = `out/bench/${name}.html`;
  mkdirSync('out/bench', { recursive: true });
  writeFileSync(
    entry,
    `<!doctype html><meta charset="utf-8"><base href="/"><body style="margin:0"><script type="module">${script}</script>`,
  );
  const outDir = `out/bench/${name}`;
  await build({
    logLevel: 'error',
    publicDir: false,
    build: { outDir, emptyOutDir: true, rolldownOptions: { input: entry } },
  });
  const site = await serveFolder([outDir, 'out/public']);
  try {
    const page = await browser.newPage({ viewport: { width: 750, height: 1334 } });
    // After an error nothing may ever come of what the work waits for.
    const failure = new Promise<never>((_, reject) => page.on('pageerror', reject));
    const opened = page.goto(`${site.url}/${entry}`);
    return await Promise.race([opened.then(() => work(page)), failure]);
  } finally {
    await browser.close();
    await site.close();
  }
}
