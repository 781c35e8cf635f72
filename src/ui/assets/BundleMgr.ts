import { RES } from '../../core/Enums';
import { logger } from '../../core/Logger';
import {
  assets,
  type Bundle,
  buildAgain,
  type Node,
  type Picture,
  type Prefab,
  type Progress,
  prefabs,
  type Size,
  type Skeleton,
  type SkeletonData,
  type Sprite,
} from '../../engine';

/** A file of a bundle's folder: its path and what is in it. */
export interface DirAsset {
  name: string;
  json: unknown;
}

/** The one way by which features get pictures, layouts, skeletons and tables out of the bundles. */
class Bundles {
  init(): void {}

  loadBundle(name: string): Promise<Bundle> {
    return assets.open(name);
  }

  /** One asset of a bundle, whatever its kind. Fails when there is none. */
  async load(bundleName: string, path: string): Promise<unknown> {
    if (bundleName === RES.Prefabs) return prefabs.load(path);
    const bundle = await this.loadBundle(bundleName);
    const found =
      bundle.json(path) ?? bundle.picture(path) ?? bundle.sound(path) ?? (await assets.skeleton(bundle, path));
    if (found === null) throw new Error(`There is no "${path}" in bundle "${bundleName}"`);
    return found;
  }

  /** The data files of a folder ("/" for the whole bundle), such as the tables. */
  async loadDir(bundleName: string, folder = '/', progress?: Progress): Promise<DirAsset[]> {
    const [bundle] = await assets.load(bundleName, progress);
    return bundle!.paths('json', folder === '/' ? '' : folder).map(name => ({ name, json: bundle!.json(name) }));
  }

  /** Fetches a whole bundle with its images ahead of time. */
  async preloadDir(bundleName: string, _folder = '/', progress?: Progress): Promise<void> {
    await assets.load(bundleName, progress);
  }

  /** The layout at a path such as "UI/common/UI_Mask", or nothing, and a line in the log. */
  async loadPrefeb(path: string): Promise<Prefab | undefined> {
    try {
      return await prefabs.load(path);
    } catch (error) {
      logger.error('加载预制体失败', path, error);
      return undefined;
    }
  }

  /** The cells and parts of a window, whose layouts are in the folder of its own. */
  cellsOf(path: string): string[] {
    return prefabs.beside(path).filter(name => !name.startsWith('UI_'));
  }

  /** Fetches a layout and the code of its window ahead of time. */
  async preLoadPrefeb(path: string): Promise<void> {
    await this.loadPrefeb(path);
  }

  /** A new tree from a layout, as the last child of the parent if that still exists. Fails when there is no such layout. */
  async loadPreSync(path: string, parent?: Node): Promise<Node> {
    const prefab = await this.loadPrefeb(path);
    if (!prefab) throw new Error(`加载预制体失败 ${path}`);
    const node = prefab.create();
    if (parent?.valid) parent.addChild(node);
    return node;
  }

  /** A new node from a layout, or one like another that a layout made. */
  instantiateNode(source: Node | Prefab): Node {
    return 'create' in source ? source.create() : buildAgain(source);
  }

  /**
   * Puts a picture ("Heads/frame_head_bg") on a sprite, whose node takes the picture's size unless `keepSize` is set.
   * With `max` it shrinks to fit into that size. Of several requests for one sprite the last one counts.
   * Fails when there is no such picture.
   */
  async loadSpriteFrame(path: string, sprite: Sprite, keepSize = false, max?: Size): Promise<Picture | undefined> {
    if (!sprite) throw new Error(`No sprite for ${path}`);
    const { width, height } = sprite.node;
    const picture = await sprite.load(path);
    if (!picture) {
      if (path.startsWith('resources/') || assets.picture(path)) return undefined;
      throw new Error(`${path}加载分包资源失败`);
    }
    if (!keepSize) sprite.node.setSize(picture.width, picture.height);
    else if (sprite.fit === 'natural') sprite.node.setSize(width, height);
    if (max) {
      const factor = Math.min(max.width / picture.width, max.height / picture.height);
      if (factor < 1) sprite.node.setSize(picture.width * factor, picture.height * factor);
    }
    return picture;
  }

  /**
   * The data of a skeleton such as "Hero/aye", put on a skeleton if one is given. Nothing when that one was destroyed
   * or asked for something else meanwhile. Fails when there is no such skeleton.
   */
  async loadSpine(path: string, skeleton?: Skeleton): Promise<SkeletonData | undefined> {
    // The skeleton learns of the request at once, so that a later request or `setSpine` wins over it.
    const shown = skeleton?.load(`${RES.Spine}/${path}`) ?? true;
    const data = await assets.findSkeleton(`${RES.Spine}/${path}`);
    if (!data) throw new Error(`There is no skeleton "${path}"`);
    return (await shown) ? data : undefined;
  }

  /** Shows a skeleton that was loaded elsewhere, or none. */
  setSpine(skeleton: Skeleton, data?: SkeletonData | null): void {
    skeleton.data = data ?? null;
  }

  /** Shows a picture that was loaded elsewhere, or none. */
  setSpf(sprite: Sprite, picture?: Picture | null): void {
    sprite.picture = picture ?? null;
  }
}

export const BundleMgr = new Bundles();
