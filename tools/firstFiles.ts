import { existsSync, readFileSync } from 'node:fs';
import type { HtmlTagDescriptor, Plugin } from 'vite';
import type { AtlasFile, BundleFile } from '../src/engine/assets/format';

/**
 * Runs in the page's head. The engine takes the images over by the names that the bundles give them, whatever their
 * size. Those of half the size are for screens that show less than 0.7 pixels for a unit of the design: whole desktop
 * monitors, while phones show 1 or more.
 */
const decode = (atlases: AtlasFile[]) => `firstImages = {}
const few = Math.min(screen.width / 750, screen.height / 1624) * devicePixelRatio < 0.7
for (const [file, half] of ${JSON.stringify(atlases.map(({ file, half }) => [file, half]))}) {
  const image = fetch('./bundles/' + (few ? half : file))
    .then(answer => answer.ok ? answer.blob() : Promise.reject(answer.status))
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
      return [...lists, { tag: 'script', children: decode(atlases), injectTo: 'head' }];
    },
  };
}
