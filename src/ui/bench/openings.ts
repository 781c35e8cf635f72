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

/** Opens the popup from scratch, shows it, closes it again. Gives the milliseconds of work until it was there. */
export async function openAndClose(): Promise<number> {
  const begun = performance.now();
  // On a screen, a picture of the darkness would come first, and wait for a frame.
  const { display } = game;
  game.display = null;
  await UIFramework.push('UI_Bag');
  game.display = display;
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

/** Counts the images that live on the GPU, with their bytes there, and the bytes of unpacked images beside it. */
export function watchTextures(): { count: number; bytes: number; copies: number } {
  const live = { count: 0, bytes: 0, copies: 0 };
  const card = WebGL2RenderingContext.prototype;
  const { createTexture, deleteTexture, activeTexture, bindTexture, texImage2D } = card;
  const sizes = new Map<WebGLTexture | null, number>();
  const bound = new Map<number, WebGLTexture | null>();
  let unit = 0;
  const measure = (texture: WebGLTexture | null, bytes: number) => {
    live.bytes += bytes - (sizes.get(texture) ?? 0);
    sizes.set(texture, bytes);
  };
  card.createTexture = function () {
    live.count++;
    return createTexture.call(this);
  };
  card.deleteTexture = function (texture) {
    live.count--;
    measure(texture, 0);
    sizes.delete(texture);
    deleteTexture.call(this, texture);
  };
  card.activeTexture = function (next) {
    unit = next;
    activeTexture.call(this, next);
  };
  card.bindTexture = function (target, texture) {
    bound.set(unit, texture);
    bindTexture.call(this, target, texture);
  };
  // Either with a width and height, or with an image that has them.
  card.texImage2D = function (this: WebGL2RenderingContext, ...args: unknown[]) {
    const { width, height } = (args.length < 7 ? args[5] : { width: args[3], height: args[4] }) as ImageBitmap;
    measure(bound.get(unit) ?? null, width * height * 4);
    Reflect.apply(texImage2D, this, args);
  } as typeof texImage2D;

  const unpack = createImageBitmap;
  const { close } = ImageBitmap.prototype;
  globalThis.createImageBitmap = async (...args: unknown[]) => {
    const image: ImageBitmap = await Reflect.apply(unpack, globalThis, args);
    live.copies += image.width * image.height * 4;
    return image;
  };
  ImageBitmap.prototype.close = function () {
    live.copies -= this.width * this.height * 4;
    close.call(this);
  };
  return live;
}
