import { logger } from '../../core/Logger';
import {
  getPoolNodeByUrl,
  nodeBackToPool,
  nodeChildrenBackToPool,
  type PooledWidget,
} from '../../core/pool/ObjectPool';
import { build, type Node, Sprite } from '../../engine';
import { BundleMgr } from '../assets/BundleMgr';
import { GuiWindow } from '../window/GuiWindow';
import { TakenMark } from './TakenMark';

/** Layouts of the lights behind and on the border of an icon, empty for none. */
export interface IconEffects {
  effect1: string;
  effect2: string;
}

/** The place of a light. It holds one at most, which stays while the same is wanted again. */
class EffectSlot {
  private wanted = '';

  constructor(private readonly layer: Node) {}

  /** Takes away what is there, unless it is the light of this layout. */
  keep(url: string): void {
    this.wanted = url;
    const [present] = this.layer.children;
    if (present && (!url || present.name !== url.slice(url.lastIndexOf('/') + 1))) nodeChildrenBackToPool(this.layer);
  }

  async show(url: string): Promise<void> {
    this.keep(url);
    if (!url || this.layer.children.length) return;
    let node: Node | undefined;
    try {
      [node] = await getPoolNodeByUrl(url);
    } catch (error) {
      // The icon does without.
      logger.error(`The light ${url} cannot be shown`, error);
      return;
    }
    if (!this.layer.valid || this.wanted !== url || this.layer.children.length) {
      nodeBackToPool(node);
      return;
    }
    node!.active = true;
    node!.setPosition(0, 0);
    this.layer.addChild(node!);
  }
}

/** The least scale at which an amount is shown, whatever the scale of its icon. */
const SMALLEST = 0.92;
/** What an amount leaves free of the icon's width. */
const MARGINS = 20;

/** What the icons of items and of equipment share: pictures, lights and the mark of a reward that was taken. */
export abstract class IconWidget extends GuiWindow implements PooledWidget {
  private slots: { effect1: EffectSlot; effect2: EffectSlot } | undefined;
  private taken: Node | undefined;

  setGeted(got = true): void {
    if (got) this.taken ??= this.node.addChild(build(TakenMark()));
    if (this.taken) this.taken.active = got;
  }

  beforeBackToPool(): void {
    this.node.setPosition(0, 0);
    this.reset();
  }

  reset(): void {
    for (const name of ['icon', 'bg', 'border']) BundleMgr.setSpf(this.part(name, Sprite));
  }

  /**
   * Keeps an amount as large as other texts, however small its icon is, unless it would reach out of it. Called when the
   * icon's own scale is set.
   */
  protected keepReadable(amount: Node): void {
    let scale = 1;
    // What the window's root does, such as growing as it opens, concerns all texts alike.
    for (let node: Node | null = this.node; node && node.name !== 'root'; node = node.parent) scale *= node.scaleX;
    const room = (this.node.width - MARGINS) / amount.width;
    amount.setScale(Math.min(Math.max(1, SMALLEST / scale), room));
  }

  protected get lights(): { effect1: EffectSlot; effect2: EffectSlot } {
    this.slots ??= { effect1: new EffectSlot(this.part('effect1')), effect2: new EffectSlot(this.part('effect2')) };
    return this.slots;
  }

  protected async showEffects({ effect1, effect2 }: IconEffects): Promise<void> {
    await Promise.all([this.lights.effect1.show(effect1), this.lights.effect2.show(effect2)]);
  }

  /** Ends when the picture is there. One that cannot be loaded is replaced by another, or by nothing. */
  protected async put(name: string, path: string, otherwise = ''): Promise<void> {
    const sprite = this.part(name, Sprite);
    try {
      await BundleMgr.loadSpriteFrame(path, sprite, true);
    } catch {
      if (sprite.valid) sprite.path = otherwise;
    }
  }
}
