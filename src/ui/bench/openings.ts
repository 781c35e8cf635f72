import { game, type Node, prefab, prefabs } from '../../engine';
import { jsx } from '../../engine/jsx/jsx-runtime';
import { Popup, PrimaryButton, Text } from '../kit';
import { fullScreenNode } from '../page/fullScreen';
import { UIFramework } from '../page/UIFramework';
import { PopWindow } from '../window/PopWindow';

/** A popup as features have them: a list of rows with a picture, a name, a number and a button; 300 nodes in all. */
const layout = prefab(() =>
  Popup({
    name: 'UI_Bag',
    use: PopWindow,
    title: '背包',
    gap: 4,
    children: Array.from({ length: 48 }, (_, i) =>
      jsx('row', {
        gap: 12,
        children: [
          jsx('sprite', { src: `bench/${i % 16}`, w: 40, h: 40 }),
          jsx(Text, { text: `第${i}号宝箱` }),
          jsx(Text, { text: `${i * 37}/500`, role: 'note' }),
          jsx(PrimaryButton, { w: 120, h: 40, text: '领取' }),
        ],
      }),
    ),
  }),
);

/** Puts up the page manager with that popup as its page "UI_Bag". */
export function setUp(): Node {
  prefabs.define('UI_Bag', layout);
  const root = fullScreenNode('UIRoot');
  game.root.addChild(root);
  root.add(UIFramework);
  return root;
}

/** Opens the popup from scratch, shows it, closes it again. Gives the milliseconds of work until it stood there. */
export async function openAndClose(): Promise<number> {
  const begun = performance.now();
  const opening = UIFramework.push('UI_Bag');
  await opening;
  game.step(1 / 60);
  const taken = performance.now() - begun;
  game.step(0.3);
  UIFramework.getTop()!.ui!.Close();
  // Long enough for the page to be destroyed.
  game.step(6);
  await Promise.resolve();
  return taken;
}

export function countNodes(root: Node): number {
  let count = 0;
  root.walk(() => count++);
  return count;
}

/** Counts the images that live on the GPU. */
export function watchTextures(): { count: number } {
  const live = { count: 0 };
  const card = WebGL2RenderingContext.prototype;
  const { createTexture, deleteTexture } = card;
  card.createTexture = function () {
    live.count++;
    return createTexture.call(this);
  };
  card.deleteTexture = function (texture) {
    live.count--;
    deleteTexture.call(this, texture);
  };
  return live;
}
