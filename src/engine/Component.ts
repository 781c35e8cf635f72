import { frame } from './frame';
import type { Node, TouchEventName } from './Node';
import type { TouchInfo } from './touch';

// biome-ignore lint/suspicious/noExplicitAny: any class that makes a component, abstract bases included
export type ComponentClass<T extends Component = Component> = abstract new (...args: any[]) => T;
type Concrete<T extends Component = Component> = new () => T;

const byName = new Map<string, Concrete>();
const byClass = new Map<unknown, string>();

/**
 * Gives a component class its name for lookups by text, since a minifier renames classes.
 * Written in the class itself: `static { register(this, 'UI_Pet'); }`.
 */
export function register(type: ComponentClass, name: string): void {
  byName.set(name, type as Concrete);
  byClass.set(type, name);
}

/** The class registered under a name. */
export function componentClass(name: string): Concrete | undefined {
  return byName.get(name);
}

/** The registered name of a class, or its own name when it was never registered. */
export function componentName(type: ComponentClass | Component): string {
  const cls = typeof type === 'function' ? type : (type.constructor as ComponentClass);
  return byClass.get(cls) ?? cls.name;
}

/**
 * Behaviour on a node. The hooks run in this order: `onLoad` once when the node first becomes active in the scene,
 * `onEnable` each time it does, `start` before the first `update`, `onDisable`, `onDestroy`.
 */
export abstract class Component {
  /** Set before any hook runs. */
  readonly node!: Node;
  private _enabled = true;
  /** Internal: how far the life of the component has come. */
  readonly life = { loaded: false, running: false, started: false, destroyed: false, failed: false };

  onLoad(): void {}
  onEnable(): void {}
  start(): void {}
  update(_seconds: number): void {}
  lateUpdate(_seconds: number): void {}
  onDisable(): void {}
  onDestroy(): void {}

  /**
   * Hears the node's touches before its listeners do, and makes the node one that takes touches.
   * What it returns runs after the listeners.
   */
  onTouch?(type: TouchEventName, touch: TouchInfo): (() => void) | undefined;

  /** The least width and height in which a control answers to a finger; 0 for everything else. */
  get fingerRoom(): number {
    return 0;
  }

  /** The size or anchor of the node changed. Called before the component has loaded, too. */
  onSize(): void {}

  /** False after the component or its node was destroyed. */
  get valid(): boolean {
    return !this.life.destroyed && this.node.valid;
  }

  /** A switched-off component gets no updates and no timers. */
  get enabled(): boolean {
    return this._enabled;
  }

  set enabled(value: boolean) {
    if (value === this._enabled) return;
    this._enabled = value;
    if (value) this.node.wake(this);
    else this.node.rest(this);
  }

  /** Calls `handler` after `delay` seconds; 0 means the next frame. */
  scheduleOnce(handler: () => void, delay = 0): void {
    frame.schedule(this, handler, delay, 0, 1);
  }

  /** Calls `handler` every `interval` seconds, first after `delay` seconds, `times` times in all. */
  schedule(handler: () => void, interval: number, times = Number.POSITIVE_INFINITY, delay = interval): void {
    frame.schedule(this, handler, delay, interval, times);
  }

  unschedule(handler: () => void): void {
    frame.unschedule(this, handler);
  }

  unscheduleAll(): void {
    frame.unscheduleAll(this);
  }

  /** Takes the component off its node. */
  remove(): void {
    this.node.removeComponent(this);
  }
}
