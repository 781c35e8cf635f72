import type { Atlas } from '../assets/Atlas';
import { assets } from '../assets/assets';
import type { Picture } from '../assets/Bundle';
import { Component, register } from '../Component';
import { defineTag, type NodeProps } from '../jsx/element';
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
  static {
    register(Sprite, 'Sprite');
  }

  parts: Part[] = [];
  private _path = '';
  private _picture: Picture | null = null;
  private _fit: SpriteFit = 'stretch';
  private _fill: SpriteFill = 'none';
  private _amount = 1;
  private _color: Color = 0xffffff;
  private _grey = false;
  private _dissolved = 0;
  private missing = false;
  private held: Atlas | null = null;

  /** The picture as "Bundle/path"; empty: nothing. */
  get path(): string {
    return this._path;
  }

  set path(path: string) {
    if (path === this._path) return;
    this._path = path;
    this.missing = false;
    const known = path ? assets.picture(path) : null;
    this.show(known);
    if (!known && path) this.find(path);
  }

  private find(path: string): void {
    const isWanted = () => this._path === path && !this.life.destroyed;
    assets.findPicture(path).then(picture => {
      if (!isWanted()) return;
      this.show(picture, !picture);
      if (!picture) assets.askAgain(path, () => isWanted() && this.find(path));
    });
  }

  /** An image by its web address. What cannot be loaded leaves the picture that was there. */
  async showRemote(address: string): Promise<boolean> {
    this._path = address;
    try {
      const picture = await assets.remotePicture(address);
      if (this._path !== address || this.life.destroyed) return false;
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
    this.missing = missing;
    if (picture || missing) this.node.view.addPainter(this);
    else this.node.view.removePainter(this);
    this.takeSize();
    this.node.view.repaint();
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

  private takeSize(): void {
    if (this._fit === 'natural' && this._picture) this.node.setSize(this._picture.width, this._picture.height);
  }

  get fit(): SpriteFit {
    return this._fit;
  }

  set fit(value: SpriteFit) {
    this._fit = value;
    this.takeSize();
    this.node.view.repaint();
  }

  /** From which side the picture fills up. */
  get fill(): SpriteFill {
    return this._fill;
  }

  set fill(value: SpriteFill) {
    this._fill = value;
    this.node.view.repaint();
  }

  /** How much of a filled picture is shown, 0 to 1. */
  get amount(): number {
    return this._amount;
  }

  set amount(value: number) {
    const amount = Math.max(0, Math.min(1, value || 0));
    if (amount === this._amount) return;
    this._amount = amount;
    this.node.view.repaint();
  }

  get color(): Color {
    return this._color;
  }

  /** Multiplied with the picture; eight digits make it clearer, too. Children keep their colours. */
  set color(value: Color) {
    this._color = value;
    this.node.view.repaint();
  }

  get grey(): boolean {
    return this._grey;
  }

  set grey(value: boolean) {
    if (value === this._grey) return;
    this._grey = value;
    this.node.view.repaint();
  }

  /** 0: whole, 1: burnt away. */
  get dissolved(): number {
    return this._dissolved;
  }

  set dissolved(value: number) {
    this._dissolved = value;
    this.node.view.repaint();
  }

  override onSize(): void {
    this.node.view.repaint();
  }

  override onDestroy(): void {
    if (this.node.valid) this.node.view.removePainter(this);
  }

  override onCopied(source: this): void {
    this.show(source._picture, source.missing);
  }

  paint(): void {
    const part = (this.parts[0] ??= new Part(this.node.view));
    part.tint = parseColor(this._color);
    part.alpha = opacityOf(this._color);
    part.roundPixels = effects(this._grey, this._dissolved);
    paintPicture(part, this._picture, this.node, this._fit === 'inside', this._fill, this._amount);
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
