import { game } from '../game';
import { reportError } from '../log';
import { Atlas } from './Atlas';
import { Bundle, type Picture, parseBundle, pictureOf } from './Bundle';
import type { SkeletonData } from './format';
import { type AssetSource, isRefusal, type LoadedImage, RETRY_MILLISECONDS, webSource } from './source';

export type Progress = (finished: number, total: number) => void;

/**
 * Everything that the build packed into named bundles. A path with its bundle in front ("Heads/head_1") finds
 * an asset; what is not loaded yet is loaded on the way. What does not exist is reported once in the log.
 */
class Assets {
  source: AssetSource = webSource();
  private readonly loaded = new Map<string, Bundle>();
  private readonly opening = new Map<string, Promise<Bundle>>();
  private readonly atlases = new Map<string, Atlas>();
  private readonly remote = new Map<string, Promise<Picture>>();
  private readonly told = new Set<string>();
  /** Bundles that do not exist. */
  private readonly refused = new Set<string>();

  /** The bundle's lists, without its images: those come as they are shown. */
  open(name: string): Promise<Bundle> {
    const known = this.opening.get(name);
    if (known) return known;
    const opening = this.source.json(`${name}.json`).then(data => {
      const file = parseBundle(name, data);
      const atlases = (file.atlases ?? []).map(atlas => {
        const shared = this.atlases.get(atlas.file) ?? Atlas.from(atlas, () => this.source);
        this.atlases.set(atlas.file, shared);
        return shared;
      });
      const bundle = new Bundle(name, file, atlases);
      this.loaded.set(name, bundle);
      return bundle;
    });
    this.opening.set(name, opening);
    opening.catch(error => {
      this.opening.delete(name);
      if (isRefusal(error)) this.refused.add(name);
      game.events.emit('missing');
    });
    return opening;
  }

  /** Bundles with all their images, side by side. Fails with the first that cannot be had; the others go on. */
  async load(names: string | readonly string[], progress: Progress = () => {}): Promise<Bundle[]> {
    const wanted = typeof names === 'string' ? [names] : names;
    let finished = 0;
    let total = wanted.length;
    const count = <T>(result: T): T => {
      progress(++finished, total);
      return result;
    };
    return Promise.all(
      wanted.map(async name => {
        const bundle = await this.open(name);
        total += bundle.atlases.length;
        count(bundle);
        await Promise.all(bundle.atlases.map(atlas => atlas.load().then(count)));
        return bundle;
      }),
    );
  }

  /** A bundle that is already there. */
  bundle(name: string): Bundle | null {
    return this.loaded.get(name) ?? null;
  }

  /** The shared images of all bundles that are there, each as one picture: to see what was packed together. */
  sheets(): Picture[] {
    const whole = (atlas: Atlas) => ({ a: 0, x: 0, y: 0, w: atlas.width, h: atlas.height });
    return [...this.atlases.values()].map(atlas => pictureOf(atlas.file, atlas, whole(atlas)));
  }

  /** The picture if its bundle is already there. */
  picture(path: string): Picture | null {
    const [name, inner] = split(path);
    return this.loaded.get(name)?.picture(inner) ?? null;
  }

  /** The picture, with its bundle opened on the way; null, and one line in the log, when there is none. */
  findPicture(path: string): Promise<Picture | null> {
    return this.find(path, (bundle, inner) => bundle.picture(inner));
  }

  /** Fetches the images of pictures before they are shown. */
  async fetchImages(paths: readonly string[], progress: Progress = () => {}): Promise<void> {
    const pictures = await Promise.all([...new Set(paths)].map(path => this.findPicture(path)));
    const images = [...new Set(pictures.flatMap(picture => picture?.atlas ?? []))];
    let finished = 0;
    await Promise.all(images.map(image => image.load().then(() => progress(++finished, images.length))));
  }

  /** Names the images that are seen now, for `fetchSeen` another time. */
  seenImages(): string[] {
    const names = [...this.loaded.values()].flatMap(({ name, atlases }) =>
      atlases.filter(({ isShown }) => isShown).map(({ file }) => [file, `${name}/${file}`] as const),
    );
    return [...new Map(names).values()];
  }

  /** Fetches images by such names. Those that a newer version of the game does not have are passed over. */
  async fetchSeen(names: readonly string[]): Promise<void> {
    const fetch = async (name: string) => {
      const [bundle, file] = split(name);
      await this.open(bundle);
      await this.atlases.get(file)?.load();
    };
    await Promise.allSettled(names.map(fetch));
  }

  findSkeleton(path: string): Promise<SkeletonData | null> {
    return this.find(path, (bundle, inner) => this.skeleton(bundle, inner));
  }

  /** A skeleton of a bundle, which may lie in another. */
  async skeleton(bundle: Bundle, path: string): Promise<SkeletonData | null> {
    return (await this.open(bundle.bundleOf(path))).skeleton(path);
  }

  /** The address of a sound. */
  findSound(path: string): Promise<string | null> {
    return this.find(path, (bundle, inner) => {
      const file = bundle.sound(inner);
      return file === null ? null : this.source.address(file);
    });
  }

  private async find<T>(
    path: string,
    read: (bundle: Bundle, inner: string) => T | null | Promise<T | null>,
  ): Promise<T | null> {
    const [name, inner] = split(path);
    try {
      const found = await read(this.loaded.get(name) ?? (await this.open(name)), inner);
      if (found === null) this.tellOnce(path, `There is no "${inner}" in bundle "${name}"`);
      return found;
    } catch (error) {
      this.tellOnce(name, `Bundle "${name}" cannot be loaded (for "${path}")`, error);
      return null;
    }
  }

  /** For components that show an asset that was not found: runs after a while if its bundle may still come. */
  askAgain(path: string, run: () => void): void {
    const [bundle, inner] = split(path);
    const name = this.loaded.get(bundle)?.bundleOf(inner) ?? bundle;
    if (!this.loaded.has(name) && !this.refused.has(name)) game.after(RETRY_MILLISECONDS, run);
  }

  /** Reports each missing thing once. */
  tellOnce(key: string, message: string, error?: unknown): void {
    if (this.told.has(key)) return;
    this.told.add(key);
    reportError(message, error);
  }

  /** A single image from anywhere. One pixel is one design unit. Fails when it cannot be had. */
  remotePicture(address: string): Promise<Picture> {
    const known = this.remote.get(address);
    if (known) return known;
    const loading = this.source.image(address).then(image => {
      const { width, height } = image ?? { width: 100, height: 100 };
      let given: LoadedImage | undefined = image;
      const once = async () => {
        // Loaded again by its address should it ever have left the memory.
        const now = given === undefined ? await this.source.image(address) : given;
        given = undefined;
        return now;
      };
      const atlas = new Atlas(address, width, height, 1, () => ({ ...this.source, image: once }));
      return { path: address, atlas, width, height, x: 0, y: 0, w: width, h: height, u0: 0, v0: 0, u1: 1, v1: 1 };
    });
    this.remote.set(address, loading);
    loading.catch(() => this.remote.delete(address));
    return loading;
  }
}

/** "Heads/frame/a" is "frame/a" of bundle "Heads". */
export function split(path: string): [bundle: string, inner: string] {
  const slash = path.indexOf('/');
  return slash < 0 ? [path, ''] : [path.slice(0, slash), path.slice(slash + 1)];
}

export const assets = new Assets();
