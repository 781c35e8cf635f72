import { Component, register } from '../Component';
import { Sprite } from '../display/Sprite';
import { defineTag, type NodeProps } from '../jsx/element';
import type { Node, TouchEventName } from '../Node';
import type { TouchInfo } from '../touch';
import { ControlPart } from './BlockInput';
import { type ClickEvent, emitClick } from './Button';
import { keepFinger } from './ScrollView';

/**
 * Shows a share of a whole by its child "bar": a filled picture shows that much of itself, anything else gets
 * that much of the length it had in the layout. Run it with `tween(bar).to(0.3, { progress: 1 })`.
 */
export class ProgressBar extends Component {
  static {
    register(ProgressBar, 'ProgressBar');
  }

  /** The bar when it is not the child "bar". */
  bar: Node | null = null;
  vertical = false;
  protected value = 0;
  /** Length of the full bar; 0: as long as the bar was at first. */
  length = 0;

  /** From 0 to 1. */
  get progress(): number {
    return this.value;
  }

  set progress(progress: number) {
    this.value = Math.max(0, Math.min(1, progress || 0));
    this.show();
  }

  protected get barNode(): Node | null {
    return this.bar ?? this.node.child('bar');
  }

  protected show(): void {
    const bar = this.barNode;
    if (!bar) return;
    const sprite = bar.get(Sprite);
    if (sprite && sprite.fill !== 'none') {
      sprite.amount = this.value;
      return;
    }
    this.length ||= this.vertical ? bar.height : bar.width;
    const length = this.length * this.value;
    if (this.vertical) bar.height = length;
    else bar.width = length;
    bar.active = length > 0;
  }

  override onLoad(): void {
    this.show();
  }
}

/** A progress bar that the finger sets. Its child "handle" is where the bar ends. */
export class Slider extends ProgressBar {
  static {
    register(Slider, 'Slider');
  }

  interactable = true;
  slideEvents: ClickEvent[] = [];
  /** Called with the new progress while the finger moves. */
  slid: ((progress: number) => void) | null = null;

  override onLoad(): void {
    super.onLoad();
    // At the ends half of it lies beside the track.
    this.node.child('handle')?.need(ControlPart);
  }

  protected override show(): void {
    super.show();
    const handle = this.node.child('handle');
    if (!handle) return;
    const { x, y, width, height } = this.node.rect;
    if (this.vertical) handle.y = y + height * this.value;
    else handle.x = x + width * this.value;
  }

  override onSize(): void {
    this.show();
  }

  override onTouch(type: TouchEventName, touch: TouchInfo): undefined {
    touch.stop();
    if (type === 'touch-start') keepFinger(touch);
    if (!this.interactable || type === 'touch-end' || type === 'touch-cancel') return;
    const local = this.node.toLocal(touch.x, touch.y);
    const { x, y, width, height } = this.node.rect;
    const before = this.value;
    this.progress = this.vertical ? (local.y - y) / (height || 1) : (local.x - x) / (width || 1);
    if (this.value === before) return;
    for (const event of [...this.slideEvents]) emitClick(event, this.node, this);
    this.slid?.(this.value);
  }
}

export interface ProgressProps extends NodeProps {
  progress?: number;
  vertical?: boolean;
}

export interface SliderProps extends ProgressProps {
  slide?: ClickEvent | ((progress: number) => void);
}

declare module '../jsx/element' {
  interface IntrinsicTags {
    /** Its child "bar" is what gets longer. */
    progress: ProgressProps;
    /** With the children "bar" and "handle". */
    slider: SliderProps;
  }
}

defineTag('progress', (node, { progress = 0, vertical = false }) => {
  node.add(ProgressBar, { vertical }).progress = progress;
});

defineTag('slider', (node, { progress = 0, vertical = false, slide }) => {
  const slider = node.add(Slider, { vertical });
  slider.progress = progress;
  if (typeof slide === 'function') slider.slid = slide;
  else if (slide) slider.slideEvents = [slide];
});
