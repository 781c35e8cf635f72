import { Component, register } from '../Component';
import type { Rect } from '../host/Host';
import type { Node } from '../Node';
import { opacityOf } from './color';
import type { Lid } from './pipes';
import { Sprite } from './Sprite';

/**
 * For a sprite that nobody can see through within its borders: what it covers of the pages behind its own, or of
 * whatever else is `apart`, is not painted.
 */
export class Opaque extends Component {
  static {
    register(Opaque, 'Opaque');
  }

  private page: Node | null = null;
  private lid: Lid | null = null;

  override onEnable(): void {
    this.page = this.node;
    while (this.page && !this.page.apart) this.page = this.page.parent;
    this.lid ??= { pipe: 'lid', priority: 0, view: this.node.view, rect: () => this.rect() };
    this.page?.view.addEffect(this.lid as never);
  }

  override onDisable(): void {
    if (this.page?.valid) this.page.view.removeEffect(this.lid as never);
  }

  private rect(): Rect | null {
    const { view, width, height, anchorX, anchorY } = this.node;
    const sprite = this.node.get(Sprite);
    const picture = sprite?.picture;
    const faded = view.groupAlpha * (view.parentRenderGroup?.worldAlpha ?? 0) < 1 || opacityOf(sprite?.color ?? 0) < 1;
    if (!picture?.atlas.loaded || faded || view.globalDisplayStatus < 7) return null;
    const [left, top, right, bottom] = picture.slice ?? [0, 0, 0, 0];
    return {
      x: left - anchorX * width,
      y: top + (anchorY - 1) * height,
      width: width - left - right,
      height: height - top - bottom,
    };
  }
}
