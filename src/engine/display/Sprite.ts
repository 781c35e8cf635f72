import type { Atlas } from '../assets/Atlas';
import { assets } from '../assets/assets';
import type { Picture } from '../assets/Bundle';
import { Component, register } from '../Component';
import { defineTag, type NodeProps } from '../jsx/element';
import { properties } from '../properties';
import { type Color, opacityOf, parseColor } from './color';
import { paintPicture } from './quads';
import { effects, type Painter, Part } from './View';

/**
 * How picture and node agree on a size: `stretch` fills the node, `natural` gives the node the picture's size,
 * `inside` shows the picture undistorted within the node, never enlarged beyond it.
 */
export type SpriteFit = 'stretch' | 'natural' | 'inside';

/** Shows only a part of the picture, for bars and cool-downs. */
export type SpriteFill = 'none' | 'left' | 'right' | 'bottom' | 'top';

/**
 * A picture on a node. Pictures with borders keep them when stretched. Everything may change at any time;
 * a path whose bundle is not there yet shows up as soon as it is.
 */
export class Sprite extends Component implements Painter {
  values: Record<string, unknown> = {};
  declare fit: SpriteFit;
  /** From which side the picture fills up. */
  declare fill: SpriteFill;
  /** How much of a filled picture is shown, 0 to 1. */
  declare amount: number;
  /** Multiplied with the picture; eight digits make it clearer, too. Children keep their colours. */
  declare color: Color;
  declare grey: boolean;
  /** 0: whole, 1: burnt away. */
  declare dissolved: number;

  static {
    register(Sprite, 'Sprite');
    properties(
      Sprite,
      { fit: 'stretch', fill: 'none', amount: 1, color: 0xffffff, grey: false, dissolved: 0 },
      'changed',
    );
  }

  parts: Part[] = [];
  private _path = '';
  private _picture: Picture | null = null;
  private held: Atlas | null = null;

  /** The picture as "Bundle/path"; empty: nothing. */
  get path(): string {
    return this._path;
  }

  set path(path: string) {
    if (path === this._path) return;
    this._path = path;
    const known = path ? assets.picture(path) : null;
    this.show(known);
    if (!known && path) this.find(path);
  }

  private find(path: string): void {
    assets.findPicture(path).then(picture => {
      if (!this.wants(path)) return;
      this.show(picture, !picture);
      if (!picture) assets.askAgain(path, () => this.wants(path) && this.find(path));
    });
  }

  /**
   * Shows a picture by its path; until it is there the former one stays, and when there is none. Gives null then, and
   * when something else was asked for meanwhile.
   */
  async load(path: string): Promise<Picture | null> {
    this._path = path;
    const picture = await assets.findPicture(path);
    if (!this.wants(path)) return null;
    if (picture) this.picture = picture;
    else this._path = this._picture?.path ?? '';
    return picture;
  }

  private wants(path: string): boolean {
    return this._path === path && !this.life.destroyed;
  }

  /** An image by its web address. What cannot be loaded leaves the picture that was there. */
  async showRemote(address: string): Promise<boolean> {
    this._path = address;
    try {
      const picture = await assets.remotePicture(address);
      if (!this.wants(address)) return false;
      this.show(picture);
      return true;
    } catch (error) {
      assets.tellOnce(address, `Image ${address} cannot be loaded`, error);
      return false;
    }
  }

  /** What is shown now. Setting it puts up a picture that was found elsewhere. */
  get picture(): Picture | null {
    return this._picture;
  }

  set picture(picture: Picture | null) {
    this._path = picture?.path ?? '';
    this.show(picture);
  }

  private show(picture: Picture | null, missing = false): void {
    this._picture = picture;
    this.keepImage();
    if (picture || missing) this.node.view.addPainter(this);
    else this.node.view.removePainter(this);
    this.changed();
  }

  /** Only what is on screen keeps its image in memory, or has it loaded. */
  private keepImage(): void {
    const wanted = (this.life.running && this._picture?.atlas) || null;
    if (wanted === this.held) return;
    wanted?.hold();
    this.held?.drop();
    this.held = wanted;
  }

  override onEnable(): void {
    this.keepImage();
  }

  override onDisable(): void {
    this.keepImage();
  }

  changed(): void {
    if (this.fit === 'natural' && this._picture) this.node.setSize(this._picture.width, this._picture.height);
    this.node.view.repaint();
  }

  override onSize(): void {
    this.node.view.repaint();
  }

  override onDestroy(): void {
    if (this.node.valid) this.node.view.removePainter(this);
  }

  paint(): void {
    const part = (this.parts[0] ??= new Part(this.node.view));
    part.tint = parseColor(this.color);
    part.alpha = opacityOf(this.color);
    part.roundPixels = effects(this.grey, this.dissolved, false, this._picture?.light);
    const amount = Math.max(0, Math.min(1, this.amount || 0));
    paintPicture(part, this._picture, this.node, this.fit === 'inside', this.fill, amount);
  }
}

export interface SpriteProps extends NodeProps {
  /** "Bundle/path". */
  src?: string;
  /** Without it, a sprite with a size is stretched to it and one without takes the picture's own. */
  fit?: SpriteFit;
  fill?: SpriteFill;
  amount?: number;
  color?: Color;
  grey?: boolean;
}

declare module '../jsx/element' {
  interface IntrinsicTags {
    sprite: SpriteProps;
  }
}

defineTag('sprite', (node, { src, fit, fill, amount, color, grey, w, h }) => {
  const sprite = node.add(Sprite);
  sprite.fit = fit ?? (w === undefined && h === undefined ? 'natural' : 'stretch');
  if (fill) sprite.fill = fill;
  if (amount !== undefined) sprite.amount = amount;
  if (color !== undefined) sprite.color = color;
  if (grey) sprite.grey = true;
  if (src) sprite.path = src;
});
