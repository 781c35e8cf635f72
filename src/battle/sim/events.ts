import type { LogicActorBase } from './actors';
import type { E_BUF_COUNTER_TYPE, E_PASSIVE_TRIGGER_EVENT } from './definitions';

interface Listener {
  /** Set to false to stop hearing events. */
  listening: boolean;
}

export interface PassiveListener extends Listener {
  onEvent(event: E_PASSIVE_TRIGGER_EVENT, first?: LogicActorBase, second?: LogicActorBase): void;
}

export interface CountListener extends Listener {
  /** @param actor who starts to act, for `ON_ACTOR_START` */
  onCount(kind: E_BUF_COUNTER_TYPE, actor?: LogicActorBase): void;
}

/**
 * Ordered listeners of the events of one battle. Events are heard at once, in the order of registration, and may
 * nest. A listener that is added during an event does not hear that one.
 */
class Listeners<L extends Listener> {
  private readonly lists: (L[] | undefined)[] = [];

  listen(event: number, listener: L): void {
    const list = this.lists[event];
    if (list) list.push(listener);
    else this.lists[event] = [listener];
  }

  protected of(event: number): L[] | undefined {
    return this.lists[event];
  }
}

/** What passive skills react to. The arguments are as a rule the acting actor and the other one. */
export class PassiveEvents extends Listeners<PassiveListener> {
  dispatch(event: E_PASSIVE_TRIGGER_EVENT, first?: LogicActorBase, second?: LogicActorBase): void {
    const list = this.of(event);
    if (!list) return;
    for (let index = 0, count = list.length; index < count; index++) {
      const listener = list[index]!;
      if (listener.listening) listener.onEvent(event, first, second);
    }
  }
}

/** The events on which buffs and passive skills count their time. */
export class CountEvents extends Listeners<CountListener> {
  dispatch(kind: E_BUF_COUNTER_TYPE, actor?: LogicActorBase): void {
    const list = this.of(kind);
    if (!list) return;
    for (let index = 0, count = list.length; index < count; index++) {
      const listener = list[index]!;
      if (listener.listening) listener.onCount(kind, actor);
    }
  }
}
