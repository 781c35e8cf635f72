import { existsSync, readFileSync } from 'node:fs';
import type { Plugin } from 'vite';
import type { BundleFile } from '../src/engine/assets/format';

/** Lets the browser fetch what the loading screen shows while it still reads the program. */
export function firstFiles(): Plugin {
  return {
    name: 'first-files',
    transformIndexHtml(_html, { filename }) {
      const list = 'out/public/bundles/start.json';
      if (!filename.endsWith('index.html') || !existsSync(list)) return [];
      const { atlases = [] } = JSON.parse(readFileSync(list, 'utf8')) as BundleFile;
      return ['start.json', 'ui.json', ...atlases.map(({ file }) => file)].map(file => ({
        tag: 'link',
        attrs: { rel: 'preload', as: 'fetch', crossorigin: '', href: `./bundles/${file}` },
        injectTo: 'head' as const,
      }));
    },
  };
}
