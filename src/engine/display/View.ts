import '../environment';
import {
  type Batch,
  type Batcher,
  type BLEND_MODES,
  Bounds,
  Container,
  type InstructionSet,
  type Matrix,
  type Renderer,
  type RenderLayer,
  Texture,
} from 'pixi.js';
import { reportError } from '../log';
import type { PartsPipe } from './pipes';

/** What components draw on a node: parts that are laid out anew only when something about them changed. */
export interface Painter {
  readonly parts: readonly Part[];
  /** Brings the parts up to date. Called right before they are drawn, and only then. */
  paint(): void;
}

const NO_NUMBERS = new Float32Array(0);
const NO_INDICES = new Uint16Array(0);

/** Triangles with one texture and colour, in the node's space with y down. All parts of a screen share few draw calls. */
export class Part {
  texture: Texture = Texture.EMPTY;
  positions: Float32Array = NO_NUMBERS;
  uvs: Float32Array = NO_NUMBERS;
  indices: Uint16Array = NO_INDICES;
  /** Vertices and indices in use; the arrays may be longer. */
  attributeSize = 0;
  indexSize = 0;
  /** 0xrrggbb, multiplied with the texture. */
  tint = 0xffffff;
  /** 0 to 1. */
  alpha = 1;
  /** Bits for the shader, see `effects`. */
  roundPixels = 0;
  /** What PixiJS's batcher reads and keeps on an element. */
  readonly batcherName = 'default';
  readonly topology = 'triangle-list';
  readonly packAsQuad = false;
  readonly attributeOffset = 0;
  readonly indexOffset = 0;
  _textureId = 0;
  _attributeStart = 0;
  _indexStart = 0;
  _batcher: Batcher = null as never;
  _batch: Batch = null as never;

  constructor(private readonly view: View) {}

  get transform(): Matrix {
    return this.view.groupTransform;
  }

  get blendMode(): BLEND_MODES {
    return this.view.groupBlendMode;
  }

  /** Alpha, blue, green, red from the highest byte down. */
  get color(): number {
    const { groupColorAlpha } = this.view;
    if (this.tint === 0xffffff && this.alpha === 1) return groupColorAlpha;
    const red = ((this.tint >> 16) * (groupColorAlpha & 0xff)) / 255;
    const green = (((this.tint >> 8) & 0xff) * ((groupColorAlpha >> 8) & 0xff)) / 255;
    const blue = ((this.tint & 0xff) * ((groupColorAlpha >> 16) & 0xff)) / 255;
    return (((groupColorAlpha >>> 24) * this.alpha * 0x1000000) & 0xff000000) | (blue << 16) | (green << 8) | red;
  }
}

/** How the shader changes a part: grey, burnt away from 0 to 1, lit up white, and shining over what lies behind. */
export function effects(grey: boolean, dissolved = 0, white = false, light = false): number {
  const burnt = 8 * Math.round(127 * Math.max(0, Math.min(1, dissolved)));
  return (grey ? 2 : 0) + (light ? 4 : 0) + burnt + (white ? 1024 : 0);
}

/** Counts up when all text pictures and pixel sizes have become worthless, as after a change of resolution. */
export const epoch = { value: 0 };

/**
 * How the picture follows what happens in a part that keeps its drawing to itself: at once, with the next picture that
 * is drawn for another reason, or not at all.
 */
export type Attention = 'live' | 'idle' | 'frozen';

const NO_PAINTERS: readonly Painter[] = [];

/** The PixiJS side of a node. It draws the parts of the node's components itself, behind the node's children. */
export class View extends Container {
  /** Set while there is something to draw; PixiJS passes over views without. */
  override renderPipeId = '';
  painters: readonly Painter[] = NO_PAINTERS;
  attention: Attention = 'live';
  private stale = true;
  private painted = -1;
  /** Differs for parts that take different room in a draw list. */
  private shape = 0;
  /** The shape of the parts that are in the draw list. */
  listed = 0;
  private extent: Bounds | undefined;

  addPainter(painter: Painter): void {
    if (this.painters.includes(painter)) return;
    this.setPainters([...this.painters, painter]);
  }

  removePainter(painter: Painter): void {
    if (this.painters.includes(painter)) this.setPainters(this.painters.filter(p => p !== painter));
  }

  private setPainters(painters: readonly Painter[]): void {
    if (this.destroyed) return;
    this.painters = painters;
    this.renderPipeId = painters.length ? 'parts' : '';
    this.stale = true;
    const group = this.renderGroup ?? this.parentRenderGroup;
    if (group) group.structureDidChange = true;
  }

  /** Something about the painters changed: they are asked anew before the next picture. */
  repaint(): void {
    this.stale = true;
    this._didViewChangeTick++;
    if (this.didViewUpdate || !this.renderPipeId) return;
    this.didViewUpdate = true;
    (this.renderGroup ?? this.parentRenderGroup)?.onChildViewUpdate(this as never);
  }

  /** Something changed that no part shows, such as a mask: the next picture is drawn in any case. */
  redraw(): void {
    this._onUpdate();
  }

  /** Brings the parts up to date. Gives another number when there are now more or fewer of them or of their corners. */
  refresh(): number {
    if (!this.stale && this.painted === epoch.value) return this.shape;
    this.stale = false;
    this.painted = epoch.value;
    let shape = 0;
    for (const painter of this.painters) {
      try {
        painter.paint();
      } catch (error) {
        reportError('picture of a node', error);
      }
      for (const part of painter.parts) {
        shape = (Math.imul(shape, 31) + part.attributeSize * 7 + part.indexSize + 1) | 0;
      }
    }
    this.shape = shape;
    return shape;
  }

  /** Asked by PixiJS for filters and measures. */
  get bounds(): Bounds {
    this.refresh();
    this.extent ??= new Bounds();
    this.extent.clear();
    for (const painter of this.painters) {
      for (const part of painter.parts) {
        for (let i = 0; i < part.attributeSize * 2; i += 2) {
          const x = part.positions[i]!;
          const y = part.positions[i + 1]!;
          this.extent.addFrame(x, y, x, y);
        }
      }
    }
    return this.extent;
  }

  override collectRenderablesSimple(set: InstructionSet, renderer: Renderer, layer: RenderLayer): void {
    if (this.renderPipeId) {
      (renderer.renderPipes as unknown as { parts: PartsPipe }).parts.addRenderable(this, set);
      this.didViewUpdate = false;
    }
    const { children } = this;
    for (let i = 0; i < children.length; i++) children[i]!.collectRenderables(set, renderer, layer);
  }

  override destroy(options?: Parameters<Container['destroy']>[0]): void {
    this.painters = NO_PAINTERS;
    this.renderPipeId = '';
    super.destroy(options);
  }
}
