import { existsSync, readFileSync } from 'node:fs';
import { type HtmlTagDescriptor, minify, type Plugin } from 'vite';
import type { BundleFile } from '../src/engine/assets/format';
import { CONTEXT, MAX_PIXELS, openPage, type PageFiles } from '../src/engine/display/page.ts';

/** The title's, in `index.html`. */
const font = '@font-face{font-family:start;src:url(./font/start.woff2);font-display:block}';

/** Lets the browser fetch and unpack what the loading screen shows while it still reads the program. */
export function firstFiles(): Plugin {
  return {
    name: 'first-files',
    async transformIndexHtml(_html, { filename, bundle = {} }) {
      const list = 'out/public/bundles/start.json';
      if (!filename.endsWith('index.html') || !existsSync(list)) return [];
      const { atlases = [], sprites } = JSON.parse(readFileSync(list, 'utf8')) as BundleFile;
      const files: PageFiles = {
        images: atlases.map(({ file, half }) => [file, half]),
        scene: atlases[sprites?.['scene']?.a ?? -1]?.file,
        nextCode: Object.values(bundle).find(({ name }) => name === 'main')?.fileName,
      };
      const words = [files, MAX_PIXELS, CONTEXT].map(word => JSON.stringify(word));
      const { code } = await minify('page.js', `(${openPage})(${words})`, { compress: { target: 'es2017' } });
      const lists: HtmlTagDescriptor[] = ['start.json', 'ui.json'].map(file => ({
        tag: 'link',
        attrs: { rel: 'preload', as: 'fetch', crossorigin: '', href: `./bundles/${file}` },
        injectTo: 'head',
      }));
      // Digits and Latin letters are on the first picture, too.
      const latin = { rel: 'preload', as: 'font', crossorigin: '', href: './font/latin.woff2' };
      lists.push({ tag: 'link', attrs: latin, injectTo: 'head' });
      return [
        { tag: 'style', children: font, injectTo: 'head' },
        ...lists,
        { tag: 'script', children: code, injectTo: 'head' },
      ];
    },
  };
}
