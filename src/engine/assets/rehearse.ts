import { Sprite } from '../display/Sprite';
import { game } from '../game';
import type { Node } from '../Node';
import { Label } from '../text/Label';
import { assets } from './assets';
import { prefabs } from './prefabs';

/** Milliseconds of a frame that the work may take. */
const SLICE = 3;

/** What texts that are still empty will mostly show. So few at a time that none has to shrink. */
const DIGITS = ['01234', '56789'];

/**
 * Builds a layout once, unseen, and lets it go. Its code, letters and images are ready when somebody wants it. The work
 * is spread over frames.
 */
export async function rehearse(path: string): Promise<void> {
  const tree = (await prefabs.load(path)).create();
  const nodes: Node[] = [];
  tree.walk(node => void nodes.push(node));
  const images: Promise<unknown>[] = [];
  let end = game.time + SLICE;
  for (const node of nodes) {
    if (game.time > end) {
      await game.nextFrame();
      end = game.time + SLICE;
    }
    const picture = node.get(Sprite)?.path;
    if (picture)
      images.push(
        assets
          .findPicture(picture)
          .then(found => found?.atlas.load())
          .catch(() => {}),
      );
    node.view.refresh();
    const label = node.get(Label);
    if (!label || label.text) continue;
    for (const digits of DIGITS) {
      label.text = digits;
      node.view.refresh();
    }
  }
  tree.destroy();
  await Promise.all(images);
}
