import type { Node } from '../engine';

/** Whether a touched node has this name, or lies in one that has. */
export function isWithin(target: Node | null, name: string): boolean {
  return target !== null && (target.name === name || isWithin(target.parent, name));
}
