import '../environment';
import { Texture, TextureSource } from 'pixi.js';
import { game } from '../game';
import { reportError } from '../log';
import type { AtlasFile } from './format';
import { type AssetSource, type LoadedImage, RETRY_MILLISECONDS } from './source';

/** Bytes that images without a viewer may keep on the GPU, on top of those that are shown. */
const IDLE_BYTES = 32 * 1024 * 1024;

/** Unpacked images that the display has yet to bring to the GPU. */
const waiting = new Set<Atlas>();

/** Images that something on the screen shows, and that are still on their way. */
const lacking = new Set<Atlas>();

/** Counts the images that have arrived, so that a display notices something new, and those on their way. */
export const arrivals = {
  count: 0,
  fetching: 0,
  get awaited(): number {
    return this.fetching + waiting.size;
  },
  get lacking(): number {
    return lacking.size;
  },
};

/** Waits until everything on the screen has its picture, for at most `longest` milliseconds. */
export async function pictured(longest = 8000): Promise<void> {
  const limit = game.time + longest;
  // What is new comes in the first frame, and some of it asks for its pictures in the second.
  for (let i = 0; i < 2; i++) await game.nextFrame();
  while (lacking.size && game.time < limit) await game.nextFrame();
}

/**
 * One image with many pictures. It is loaded when first shown or when its bundle is loaded as a whole,
 * and may leave the memory when nothing shows it any more.
 */
export class Atlas {
  private static readonly all = new Set<Atlas>();
  private static readonly idle = new Set<Atlas>();
  readonly texture: Texture;
  /** The image can be shown. */
  loaded = false;
  private image: LoadedImage = null;
  private brought = () => {};
  private users = 0;
  private told = false;
  private loading: Promise<void> | undefined;

  constructor(
    readonly file: string,
    readonly width: number,
    readonly height: number,
    readonly scale: number,
    private readonly source: () => AssetSource,
  ) {
    this.texture = new Texture({ source: new TextureSource({ width, height }) });
  }

  /** The image that the GPU should get next: one that is seen, if there is any. */
  static get next(): Atlas | undefined {
    let first: Atlas | undefined;
    for (const atlas of waiting) {
      if (atlas.users) return atlas;
      first ??= atlas;
    }
    return first;
  }

  /** Bytes of the images that something shows. */
  static get bytesShown(): number {
    let bytes = 0;
    for (const atlas of Atlas.all) if (atlas.users) bytes += atlas.width * atlas.height * 4;
    return bytes;
  }

  /** The GPU has lost everything: what is seen is fetched again. */
  static async renewAll(): Promise<void> {
    const lost = [...Atlas.all].filter(atlas => !atlas.image);
    for (const atlas of lost) atlas.unload();
    await Promise.allSettled(lost.filter(atlas => atlas.users).map(atlas => atlas.load()));
  }

  /** What nobody sees leaves the memory at once. */
  static unloadIdle(): void {
    for (const atlas of Atlas.idle) atlas.unload();
  }

  get isShown(): boolean {
    return this.users > 0;
  }

  static from(data: AtlasFile, source: () => AssetSource): Atlas {
    return new Atlas(data.file, data.width, data.height, data.scale, source);
  }

  /** Resolves when the image is there. A failed attempt can be repeated. */
  load(): Promise<void> {
    // It may soon be shown, so it is the last to go.
    if (Atlas.idle.delete(this)) Atlas.idle.add(this);
    this.loading ??= this.fetch();
    return this.loading;
  }

  private async fetch(): Promise<void> {
    arrivals.fetching++;
    const image = this.source().image(this.file);
    try {
      await image.finally(() => arrivals.fetching--);
    } catch (error) {
      lacking.delete(this);
      this.retryLater();
      game.events.emit('missing');
      throw error;
    }
    await this.accept(await image);
  }

  /** What is on screen asks again by itself, in case the network comes back. */
  private retryLater(): void {
    game.after(RETRY_MILLISECONDS, () => {
      this.loading = undefined;
      if (this.users) this.load().catch(() => {});
    });
  }

  private async accept(image: LoadedImage): Promise<void> {
    Atlas.all.add(this);
    if (image) {
      this.image = image;
      waiting.add(this);
      // The first picture takes them all.
      if (game.display?.showing) await new Promise<void>(resolve => (this.brought = resolve));
    }
    this.loaded = true;
    lacking.delete(this);
    if (!this.users) this.markIdle();
  }

  /** Gives the image to the GPU and keeps no copy: each takes as much memory as the one there. */
  bring(upload: (source: TextureSource) => void): void {
    const { source } = this.texture;
    source.resource = this.image;
    source.uploadMethodId = 'image';
    // Its size may differ: the page may have chosen a smaller one.
    source.update();
    upload(source);
    this.dropImage();
    if (this.users) arrivals.count++;
    this.brought();
  }

  private dropImage(): void {
    const { source } = this.texture;
    source.resource = undefined;
    source.uploadMethodId = 'unknown';
    (this.image as Partial<ImageBitmap> | null)?.close?.();
    this.image = null;
    waiting.delete(this);
  }

  /** Something shows a picture of this image. */
  hold(): void {
    this.users++;
    Atlas.idle.delete(this);
    if (!this.loaded) lacking.add(this);
    this.load().catch(error => {
      if (!this.told) reportError(`Image ${this.file} cannot be loaded`, error);
      this.told = true;
    });
  }

  drop(): void {
    if (--this.users > 0) return;
    lacking.delete(this);
    if (this.loaded) this.markIdle();
  }

  private markIdle(): void {
    Atlas.idle.add(this);
    let bytes = 0;
    for (const atlas of Atlas.idle) bytes += atlas.width * atlas.height * 4;
    for (const atlas of Atlas.idle) {
      if (bytes <= IDLE_BYTES) break;
      bytes -= atlas.width * atlas.height * 4;
      atlas.unload();
    }
  }

  private unload(): void {
    Atlas.all.delete(this);
    Atlas.idle.delete(this);
    this.loading = undefined;
    this.loaded = false;
    this.dropImage();
    this.texture.source.unload();
  }
}
