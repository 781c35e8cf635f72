import { game } from '../engine';
import { COMMON_MSG } from './Enums';
import { logger } from './Logger';

/** Texts for client events, numbers for server messages and some features' events. Compared by value. */
export type EventId = string | number;

/** Called on the registering object with up to five arguments; the dispatcher and the listener agree on their types. */
export type EventFunc = (...args: never[]) => unknown;

/** One entry of the listener table. */
interface Listener {
  func: EventFunc;
  target: object;
  active: boolean;
}

/** One registration of a target. */
interface EventHandle {
  msg: EventId;
  func: EventFunc;
  handle: Listener;
}

/** All registrations of one target, in the order in which they were made. */
interface EventHandler {
  target: object;
  handles: EventHandle[];
}

const maxArguments = 5;

/** Bursts of these events wake their listeners once, this many milliseconds after the last one. */
const mergeDelay = 100;

/** The registry of a bus: who registered for what. */
class EventStore {
  /** One entry for each target that holds a registration. The newest come last and are searched first. */
  protected events: EventHandler[] = [];

  protected find(target: object): EventHandler | undefined {
    for (let i = this.events.length - 1; i >= 0; i--) {
      if (this.events[i]!.target === target) return this.events[i];
    }
    return undefined;
  }
}

/**
 * One bus. Events reach their listeners at once and in the order of registration,
 * except data, resource and task changes, which are merged.
 */
export class EventSystem extends EventStore {
  /** Lists are replaced, never changed, so that a delivery under way is not disturbed. */
  private eventTarget: Map<EventId, readonly Listener[]> | undefined = new Map();
  private dataChangeHandleMap = new Map<unknown, () => void>();
  private resChangeHandleMap = new Map<unknown, () => void>();
  private taskChangeHandleMap = new Map<unknown, () => void>();

  /**
   * Calls `func` on `target` for every event of this id.
   * A target that is already registered for the id is left as it is, unless `checkRepeat` is off.
   */
  Register(msg: EventId, func: EventFunc, target: object, checkRepeat = true): void {
    if (!this.eventTarget) return;
    let entry = this.find(target);
    if (checkRepeat && entry?.handles.some(handle => handle.msg === msg)) return;
    if (!entry) {
      entry = { target, handles: [] };
      this.events.push(entry);
    }
    const handle: Listener = { func, target, active: true };
    this.eventTarget.set(msg, [...(this.eventTarget.get(msg) ?? []), handle]);
    entry.handles.push({ msg, func, handle });
  }

  /** Takes back the target's newest registration for the id. Note the order: target first. */
  UnRegister(target: object, msg: EventId): void {
    const entry = this.find(target);
    const index = entry ? entry.handles.map(handle => handle.msg).lastIndexOf(msg) : -1;
    if (!entry || index < 0) return;
    const [removed] = entry.handles.splice(index, 1);
    this.removeListener(removed!);
    if (entry.handles.length === 0) this.events.splice(this.events.indexOf(entry), 1);
  }

  /** Takes back every registration of the target. */
  UnRegisterAll(target: object): void {
    const entry = this.find(target);
    if (!entry) return;
    this.events.splice(this.events.indexOf(entry), 1);
    for (const handle of entry.handles) this.removeListener(handle);
  }

  /** Raises an event with up to five arguments; more are dropped. */
  Dispatch(msg: EventId, ...args: unknown[]): void {
    const merged = this.mergeMap(msg);
    if (merged) this.deliverLater(merged, msg, args);
    else this.deliver(msg, args);
  }

  /** Raises an event at once, with its id as the first argument and up to four more. */
  DispatchWithEvt(msg: EventId, ...args: unknown[]): void {
    this.deliver(msg, [msg, ...args]);
  }

  /**
   * Lets these targets hear every event before all others, in the given order.
   * Data objects depend on each other, and the order in which code happens to load must not decide who hears first.
   */
  putFirst(targets: readonly object[]): void {
    if (!this.eventTarget) return;
    const rank = new Map(targets.map((target, index) => [target, index]));
    const rankOf = (listener: Listener) => rank.get(listener.target) ?? targets.length;
    for (const [msg, list] of this.eventTarget) {
      this.eventTarget.set(
        msg,
        [...list].sort((a, b) => rankOf(a) - rankOf(b)),
      );
    }
  }

  /** Ends the bus: nothing more is delivered and all calls are ignored. */
  dispose(): void {
    for (const entry of this.events) for (const { handle } of entry.handles) handle.active = false;
    this.events = [];
    this.eventTarget = undefined;
    for (const map of [this.dataChangeHandleMap, this.resChangeHandleMap, this.taskChangeHandleMap]) {
      for (const cancel of map.values()) cancel();
      map.clear();
    }
  }

  private mergeMap(msg: EventId): Map<unknown, () => void> | undefined {
    switch (msg) {
      case COMMON_MSG.DATA_CHANGE:
        return this.dataChangeHandleMap;
      case COMMON_MSG.RES_CHANGE:
        return this.resChangeHandleMap;
      case COMMON_MSG.TASK_CHANGE:
        return this.taskChangeHandleMap;
      default:
        return undefined;
    }
  }

  /** The last call with the same first argument wins and starts the delay anew. */
  private deliverLater(pending: Map<unknown, () => void>, msg: EventId, args: unknown[]): void {
    if (!this.eventTarget) return;
    const key = args[0] ?? '';
    pending.get(key)?.();
    const cancel = game.after(mergeDelay, () => {
      pending.delete(key);
      this.deliver(msg, [key, ...args.slice(1)]);
    });
    pending.set(key, cancel);
  }

  /** Raises an event at once. What a listener throws is reported, and neither the others nor the caller notice it. */
  deliver(
    msg: EventId,
    args: unknown[],
    report = (error: unknown) => logger.error(`A listener of ${msg} failed`, error),
  ): void {
    const list = this.eventTarget?.get(msg);
    if (!list) return;
    const passed = (args.length > maxArguments ? args.slice(0, maxArguments) : args) as never[];
    for (const listener of list) {
      if (!listener.active) continue;
      try {
        listener.func.apply(listener.target, passed);
      } catch (error) {
        report(error);
      }
    }
  }

  private removeListener({ msg, handle }: EventHandle): void {
    handle.active = false;
    const kept = this.eventTarget?.get(msg)?.filter(listener => listener !== handle);
    if (kept?.length) this.eventTarget?.set(msg, kept);
    else this.eventTarget?.delete(msg);
  }
}

/** What each server message brings, by its id: filled by `src/net/schema`. */
// biome-ignore lint/suspicious/noEmptyInterface: filled by declaration merging
export interface NetMessages {}

/** The bus of the server's messages. */
interface NetBus extends Omit<EventSystem, 'Register'> {
  Register<Id extends keyof NetMessages>(
    msg: Id,
    func: (message: NetMessages[Id], frame: number) => unknown,
    target: object,
    checkRepeat?: boolean,
  ): void;
}

/** The process-wide event hub. */
export class EventMgr {
  private static readonly systems = new Map<string, EventSystem>();

  /** Client events: the ids of `COMMON_MSG` and of the features. */
  readonly GameEvent = new EventSystem();

  /** Server messages that no request awaits, by message id. Listeners get the message and the frame's number. */
  readonly NetEvent = new EventSystem() as NetBus;

  static readonly Instance = new EventMgr();

  /** A further bus, made on first use. */
  static get(name: string): EventSystem {
    let system = EventMgr.systems.get(name);
    if (!system) {
      system = new EventSystem();
      EventMgr.systems.set(name, system);
    }
    return system;
  }

  /** Ends a named bus; the next `get` makes a new one. */
  static dispose(name: string): void {
    EventMgr.systems.get(name)?.dispose();
    EventMgr.systems.delete(name);
  }
}
