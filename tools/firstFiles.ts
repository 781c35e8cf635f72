import { existsSync, readFileSync } from 'node:fs';
import type { HtmlTagDescriptor, Plugin } from 'vite';
import type { BundleFile } from '../src/engine/assets/format';

/** Runs in the page's head. The engine takes the images over by their names. */
const decode = (files: string[]) => `firstImages = {}
for (const file of ${JSON.stringify(files)}) {
  const image = fetch('./bundles/' + file).then(answer => answer.ok ? answer.blob() : Promise.reject(answer.status))
    .then(blob => createImageBitmap(blob, { premultiplyAlpha: 'premultiply' }))
  image.catch(() => {})
  firstImages[file] = image
}`;

/** Lets the browser fetch and unpack what the loading screen shows while it still reads the program. */
export function firstFiles(): Plugin {
  return {
    name: 'first-files',
    transformIndexHtml(_html, { filename }) {
      const list = 'out/public/bundles/start.json';
      if (!filename.endsWith('index.html') || !existsSync(list)) return [];
      const { atlases = [] } = JSON.parse(readFileSync(list, 'utf8')) as BundleFile;
      const lists: HtmlTagDescriptor[] = ['start.json', 'ui.json'].map(file => ({
        tag: 'link',
        attrs: { rel: 'preload', as: 'fetch', crossorigin: '', href: `./bundles/${file}` },
        injectTo: 'head',
      }));
      return [...lists, { tag: 'script', children: decode(atlases.map(({ file }) => file)), injectTo: 'head' }];
    },
  };
}
