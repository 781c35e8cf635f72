import type { Component } from './Component';
import { reportError } from './log';

interface Timer {
  owner: Component;
  handler: () => void;
  /** Seconds until the next call. */
  left: number;
  interval: number;
  times: number;
  /** The frame in which the timer was made: it never fires in the same one. */
  born: number;
  dead: boolean;
}

/** A part of the engine that moves with every frame, such as the tweens. */
export interface FrameSystem {
  update(seconds: number): void;
}

/** Seconds between two pictures of a movement without hurry, a little less than two frames. */
const CALM = 0.029;

/**
 * The lists behind a frame: components that are due to start, components with an update of their own, timers.
 * One failing component is reported and skipped; the others go on.
 */
class Frame {
  /** Frames since the start. */
  count = 0;
  /**
   * Whether movements without hurry go on in this frame. They do so together, thirty times a second: where nothing else
   * moves, only half as many pictures are drawn.
   */
  calm = true;
  private sinceCalm = 0;
  private starting: Component[] = [];
  private updating: Component[] = [];
  private lateUpdating: Component[] = [];
  private timers: Timer[] = [];
  private systems: FrameSystem[] = [];

  addSystem(system: FrameSystem): void {
    this.systems.push(system);
  }

  /** A component began to run. */
  enter(component: Component): void {
    if (!component.life.started) this.starting.push(component);
    if (overrides(component, 'update')) this.updating.push(component);
    if (overrides(component, 'lateUpdate')) this.lateUpdating.push(component);
  }

  /** A component stopped running. Lists are cleaned before the next use, since this may happen inside one. */
  leave(_component: Component): void {
    this.dirty = true;
  }

  private dirty = false;

  schedule(owner: Component, handler: () => void, delay: number, interval: number, times: number): void {
    this.unschedule(owner, handler);
    this.timers.push({ owner, handler, left: delay, interval, times, born: this.count, dead: false });
  }

  unschedule(owner: Component, handler: () => void): void {
    for (const timer of this.timers) if (timer.owner === owner && timer.handler === handler) timer.dead = true;
  }

  unscheduleAll(owner: Component): void {
    for (const timer of this.timers) if (timer.owner === owner) timer.dead = true;
  }

  run(seconds: number): void {
    this.count++;
    this.sinceCalm += seconds;
    this.calm = this.sinceCalm >= CALM;
    if (this.calm) this.sinceCalm = 0;
    this.runTimers(seconds);
    this.startAll();
    this.callAll('update', seconds);
    for (const system of this.systems) system.update(seconds);
    this.startAll();
    this.callAll('lateUpdate', seconds);
  }

  /** Calls `start` of all components that have not had it yet. */
  startAll(): void {
    // One that starts may ask for this itself, and bring in others.
    for (let component = this.starting.shift(); component; component = this.starting.shift()) {
      const { life } = component;
      if (life.started || !life.running) continue;
      life.started = true;
      guard(component, component.start);
    }
  }

  private callAll(hook: 'update' | 'lateUpdate', seconds: number): void {
    this.clean();
    const list = hook === 'update' ? this.updating : this.lateUpdating;
    const count = list.length;
    for (let i = 0; i < count; i++) {
      const component = list[i]!;
      if (!component.life.running || !component.life.started) continue;
      try {
        component[hook](seconds);
      } catch (error) {
        // It may fail in every frame from now on.
        if (!component.life.failed) reportError(`${component.constructor.name}.${hook}`, error);
        component.life.failed = true;
      }
    }
  }

  private runTimers(seconds: number): void {
    const count = this.timers.length;
    let anyDead = false;
    for (let i = 0; i < count; i++) {
      const timer = this.timers[i]!;
      if (timer.owner.life.destroyed) timer.dead = true;
      if (timer.dead) {
        anyDead = true;
        continue;
      }
      if (timer.born === this.count || !timer.owner.life.running) continue;
      timer.left -= seconds;
      while (timer.left <= 1e-9 && !timer.dead) {
        if (--timer.times <= 0) timer.dead = true;
        timer.left += timer.interval;
        guard(timer.owner, timer.handler);
        if (timer.interval <= 0) break;
      }
      if (timer.dead) anyDead = true;
    }
    if (anyDead) this.timers = this.timers.filter(timer => !timer.dead);
  }

  private clean(): void {
    if (!this.dirty) return;
    this.dirty = false;
    const alive = (component: Component) => component.life.running;
    this.updating = [...new Set(this.updating)].filter(alive);
    this.lateUpdating = [...new Set(this.lateUpdating)].filter(alive);
  }
}

function overrides(component: Component, hook: 'update' | 'lateUpdate'): boolean {
  let proto = Object.getPrototypeOf(component);
  let base = proto;
  while (Object.getPrototypeOf(base) !== Object.prototype) base = Object.getPrototypeOf(base);
  if (Object.hasOwn(component, hook)) return true;
  while (proto !== base) {
    if (Object.hasOwn(proto, hook)) return true;
    proto = Object.getPrototypeOf(proto);
  }
  return false;
}

/** Runs a piece of a component; what it throws is reported and goes no further. */
export function guard(component: Component, run: () => void): void {
  try {
    run.call(component);
  } catch (error) {
    reportError(`${component.constructor.name} on "${component.node.name}"`, error);
  }
}

export const frame = new Frame();
