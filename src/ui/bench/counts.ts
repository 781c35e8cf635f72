import type { Node } from '../../engine';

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
