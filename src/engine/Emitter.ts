import { reportError } from './log';

type Listener<Args extends unknown[]> = { handler: (...args: Args) => void; target: unknown; once: boolean };

/**
 * Typed events. Listeners may come and go while an event is being delivered:
 * the delivery under way still reaches exactly those that were there when it began and have not been removed.
 * What one throws is reported, and neither the others nor the caller notice it.
 */
export class Emitter<Events extends { [K in keyof Events]: unknown[] }> {
  private lists = new Map<keyof Events, Listener<never>[]>();

  on<K extends keyof Events>(type: K, handler: (...args: Events[K]) => void, target?: unknown): void {
    this.add(type, handler, target, false);
  }

  once<K extends keyof Events>(type: K, handler: (...args: Events[K]) => void, target?: unknown): void {
    this.add(type, handler, target, true);
  }

  /** Without a handler every listener of the target goes; without both, all listeners of the type. */
  off<K extends keyof Events>(type: K, handler?: (...args: Events[K]) => void, target?: unknown): void {
    const list = this.lists.get(type);
    if (!list) return;
    const kept = list.filter(
      l => (handler && l.handler !== (handler as unknown)) || (target !== undefined && l.target !== target),
    );
    if (kept.length) this.lists.set(type, kept);
    else this.lists.delete(type);
  }

  offTarget(target: unknown): void {
    for (const type of [...this.lists.keys()]) this.off(type, undefined, target);
  }

  has(type: keyof Events): boolean {
    return this.lists.has(type);
  }

  emit<K extends keyof Events>(type: K, ...args: Events[K]): void {
    const list = this.lists.get(type) as Listener<Events[K]>[] | undefined;
    if (!list) return;
    for (const listener of list) {
      const now = this.lists.get(type) as Listener<Events[K]>[] | undefined;
      if (now !== list && !now?.includes(listener)) continue;
      if (listener.once) this.off(type, listener.handler, listener.target);
      try {
        listener.handler.apply(listener.target, args);
      } catch (error) {
        reportError(`listener of "${String(type)}"`, error);
      }
    }
  }

  clear(): void {
    this.lists.clear();
  }

  private add<K extends keyof Events>(
    type: K,
    handler: (...args: Events[K]) => void,
    target: unknown,
    once: boolean,
  ): void {
    const listener = { handler, target, once } as unknown as Listener<never>;
    this.lists.set(type, [...(this.lists.get(type) ?? []), listener]);
  }
}
