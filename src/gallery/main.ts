import { assets, build, createHost, game, host, setHost } from '../engine';
import { openBrowserDisplay } from '../engine/display/browser';
import { loadGameFont } from '../engine/text/canvasText';
import { Gallery, galleryLayout } from './Gallery';
import type { GalleryPage } from './page';

const modules = import.meta.glob<{ default: GalleryPage }>('./pages/*.tsx');
const pages = new Map(
  Object.entries(modules).map(([file, load]) => [
    file.slice(file.lastIndexOf('/') + 1, -'.tsx'.length),
    async () => (await load()).default,
  ]),
);

async function main(): Promise<void> {
  setHost(await createHost({ standIns: true }));
  game.defineScene('Gallery', {
    build(canvas) {
      const root = build(galleryLayout([...pages.keys()], name => void root.get(Gallery)!.open(name)));
      root.add(Gallery, { pages });
      canvas.addChild(root);
    },
  });
  await openBrowserDisplay(document.getElementById('screen')!);
  await Promise.allSettled([loadGameFont('latin', 'latin'), loadGameFont('main_font')]);
  await game.loadScene('Gallery');
  // For a look from the browser's console, and for tests.
  Object.assign(window, { game, host: host(), assets });
}

void main();
