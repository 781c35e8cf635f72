import '../environment';
import { Texture, TextureSource } from 'pixi.js';
import { game } from '../game';
import { reportError } from '../log';
import type { AtlasFile } from './format';
import { type AssetSource, type LoadedImage, RETRY_MILLISECONDS } from './source';

/** Bytes that images without a viewer may keep on the GPU, on top of those that are shown. */
const IDLE_BYTES = 96 * 1024 * 1024;

/** Counts images that arrived, so that a display knows that there is something new to see, and those on their way. */
export const arrivals = { count: 0, awaited: 0 };

/** Images that were fetched ahead. The display hands them to the GPU before somebody waits for them. */
export const early: TextureSource[] = [];

/**
 * One image with many pictures. It is loaded when first shown or when its bundle is loaded as a whole,
 * and may leave the memory when nothing shows it any more.
 */
export class Atlas {
  private static readonly idle = new Set<Atlas>();
  readonly texture: Texture;
  /** The image is in memory. */
  loaded = false;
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

  static from(data: AtlasFile, source: () => AssetSource): Atlas {
    return new Atlas(data.file, data.width, data.height, data.scale, source);
  }

  /** Resolves when the image is there. A failed attempt can be repeated. */
  load(): Promise<void> {
    Atlas.idle.delete(this);
    this.loading ??= this.fetch();
    return this.loading;
  }

  private async fetch(): Promise<void> {
    arrivals.awaited++;
    try {
      this.accept(await this.source().image(this.file));
    } catch (error) {
      this.retryLater();
      throw error;
    } finally {
      arrivals.awaited--;
    }
  }

  /** What is on screen asks again by itself, in case the network comes back. */
  private retryLater(): void {
    game.after(RETRY_MILLISECONDS, () => {
      this.loading = undefined;
      if (this.users) this.load().catch(() => {});
    });
  }

  private accept(image: LoadedImage): void {
    this.loaded = true;
    if (image) {
      const { source } = this.texture;
      source.resource = image;
      source.uploadMethodId = 'image';
      // The page may have chosen a smaller one.
      source.resize(image.width, image.height);
      source.update();
      arrivals.count++;
    }
    if (this.users) return;
    if (image) early.push(this.texture.source);
    this.markIdle();
  }

  /** Something shows a picture of this image. */
  hold(): void {
    this.users++;
    this.load().catch(error => {
      if (!this.told) reportError(`Image ${this.file} cannot be loaded`, error);
      this.told = true;
    });
  }

  drop(): void {
    if (--this.users === 0) this.markIdle();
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
    Atlas.idle.delete(this);
    this.loading = undefined;
    this.loaded = false;
    const { source } = this.texture;
    (source.resource as Partial<ImageBitmap> | undefined)?.close?.();
    source.resource = undefined;
    source.uploadMethodId = 'unknown';
    source.unload();
  }
}
