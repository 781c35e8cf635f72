import { Component, componentName, register } from '../Component';
import { game } from '../game';
import { defineTag, type NodeProps } from '../jsx/element';
import { reportError } from '../log';
import { stopTweens, tween } from '../motion/Tween';
import type { Node, TouchEventName } from '../Node';
import { FINGER, type TouchInfo } from '../touch';

/**
 * What a tap does: a handler of a component, found by their names, gets the touch and the custom text.
 * Without a target it is the nearest component of that name above the button.
 */
export interface ClickEvent {
  target?: Node | null;
  component?: string;
  /** The name of the handler, or a function for handlers that belong to no component. */
  handler: string | ((event: unknown, data: string) => void);
  data?: string;
}

/** Calls the handler of an event. A missing one is reported in the log. */
export function emitClick(event: ClickEvent, from: Node, argument: unknown): void {
  const { handler, component = '', data = '' } = event;
  try {
    if (typeof handler === 'function') {
      handler(argument, data);
      return;
    }
    let node: Node | null = event.target ?? from;
    while (!event.target && node && !node.get(component)) node = node.parent;
    const owner = node?.get(component) as unknown as Record<string, unknown> | null;
    const method = owner?.[handler];
    if (typeof method !== 'function') throw new Error(`there is no "${handler}" of "${component}"`);
    method.call(owner, argument, data);
  } catch (error) {
    reportError(`click on "${from.name}"`, error);
  }
}

/** Makes a button rest after each tap. */
export class ButtonInspector extends Component {
  static {
    register(ButtonInspector, 'ButtonInspector');
  }

  /** Seconds, as text. */
  clickCD = '0';
}

/** Scale of a pressed button. */
const PRESSED = 0.8;
const ZOOM_SECONDS = 0.1;

/**
 * A node to tap. A tap is a touch that begins and ends on it; afterwards the button rests for the time of its
 * `ButtonInspector`, at least until the next frame. That rest is its own: `interactable` stays as the game set it.
 */
export class Button extends Component {
  static {
    register(Button, 'Button');
  }

  /** The button whose tap is handled now. */
  static tapped: Button | undefined;

  /** Whether the button answers at all. */
  interactable = true;
  /** What the press does to the look. */
  transition: 'scale' | 'none' = 'scale';
  /** What shrinks, when it is not the button's own node. */
  face: Node | null = null;
  /** Called in this order at every tap; may be changed at any time. */
  clickEvents: ClickEvent[] = [];
  /** Runs before the click events: a story that waits for this tap. */
  dramaClick: (() => void) | null | undefined;
  /** From the beginning of a touch on the button until its end, its cancel included. */
  pressed = false;
  /** The platform has yet to tell how a video or share ended that a tap has begun. */
  attempting = false;
  private resting = false;
  /** What its last tap has begun and not ended. */
  private work: Promise<unknown> | undefined;
  private isOutdated = () => false;
  private scale: { x: number; y: number } | null = null;

  override get fingerRoom(): number {
    return FINGER;
  }

  override onTouch(type: TouchEventName, touch: TouchInfo): (() => void) | undefined {
    if (type === 'touch-start') {
      if (!this.interactable || this.resting) return;
      this.pressed = true;
      this.zoom(true);
      touch.stop();
      return;
    }
    if (type === 'touch-move' || !this.pressed) return;
    if (type === 'touch-cancel') {
      this.release();
      return;
    }
    if (this.interactable) this.click(touch);
    // Listeners of the node still find the button pressed.
    return () => this.release();
  }

  /** Everything that a tap does. A script that taps in the player's place may call it with its own event. */
  click(event: unknown): void {
    if (this.isWaiting) return;
    this.rest();
    this.handle(() => {
      if (this.dramaClick) emitClick({ handler: this.dramaClick }, this.node, event);
      for (const click of [...this.clickEvents]) emitClick(click, this.node, event);
    });
  }

  /** Does what belongs to a tap on this button, be it a while later. */
  handle(work: () => void): void {
    const outer = Button.tapped;
    Button.tapped = this;
    try {
      work();
    } finally {
      Button.tapped = outer;
    }
  }

  get isWaiting(): boolean {
    return this.work !== undefined && !this.isOutdated();
  }

  /** Until this has ended or is outdated, a further tap means the same and does nothing. */
  waitFor(work: Promise<unknown>, isOutdated = () => false): void {
    this.work = work;
    this.isOutdated = isOutdated;
    const done = () => {
      if (this.work === work) this.work = undefined;
    };
    work.then(done, done);
  }

  private rest(): void {
    this.resting = true;
    const seconds = Number(this.node.get(ButtonInspector)?.clickCD) || 0;
    game.after(seconds * 1000, () => {
      this.resting = false;
    });
  }

  private release(): void {
    if (!this.pressed) return;
    this.pressed = false;
    this.zoom(false);
  }

  private zoom(pressed: boolean): void {
    const face = this.face ?? this.node;
    if (!face.valid) return;
    if (pressed && this.transition !== 'scale') return;
    if (pressed) this.scale ??= { x: face.scaleX, y: face.scaleY };
    const { scale } = this;
    if (!scale) return;
    const factor = pressed ? PRESSED : 1;
    stopTweens(this);
    const [fromX, fromY] = [face.scaleX, face.scaleY];
    tween(this as Button)
      .run(ZOOM_SECONDS, 0, 1, way => {
        face.setScale(fromX + (scale.x * factor - fromX) * way, fromY + (scale.y * factor - fromY) * way);
      })
      .call(() => {
        if (!pressed) this.scale = null;
      });
  }

  override onDisable(): void {
    this.pressed = false;
    stopTweens(this);
    const face = this.face ?? this.node;
    if (this.scale && face.valid) face.setScale(this.scale.x, this.scale.y);
    this.scale = null;
  }
}

export interface ButtonProps extends NodeProps {
  /** Seconds of rest after a tap. */
  rest?: number;
  transition?: 'scale' | 'none';
  interactable?: boolean;
  /** Handlers in their order: events, or functions for small things. */
  click?: ClickEvent | (() => void) | readonly ClickEvent[];
}

declare module '../jsx/element' {
  interface IntrinsicTags {
    button: ButtonProps;
  }
}

export function setButtonProps(button: Button, { rest, transition, interactable, click }: ButtonProps): void {
  if (transition) button.transition = transition;
  if (interactable === false) button.interactable = false;
  if (rest !== undefined) button.node.add(ButtonInspector, { clickCD: String(rest) });
  if (typeof click === 'function') button.clickEvents = [{ handler: click }];
  else if (click) button.clickEvents = (Array.isArray(click) ? [...click] : [click]) as ClickEvent[];
}

defineTag('button', (node, props) => setButtonProps(node.add(Button), props));

/** Names a component in a click event without a typing error: `clickOf(UI_Pet, 'B_Next')`. */
export function clickOf<T extends Component>(
  component: abstract new () => T,
  handler: keyof T & string,
  data = '',
): ClickEvent {
  return { component: componentName(component), handler, data };
}
