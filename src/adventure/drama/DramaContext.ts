import type { DramaRecord } from '../../data/store/cells';
import type { Node, Point } from '../../engine';

/** What the actions of a drama share: its objects by name, and where its positions lie on the screen. */
export class DramaContext {
  /** The context owns these nodes. */
  readonly objMap = new Map<string, Node>();
  /** The drama is over; actions that still run do nothing more. */
  ended = false;
  /** Turns a position of the drama file into a world position. A script fits it to the screen. */
  toWorld = (position: Point): Point => position;

  constructor(readonly data: DramaRecord) {}

  addObject(name: string, node: Node): void {
    this.objMap.get(name)?.destroy();
    this.objMap.set(name, node);
  }

  findObject(name: string): Node {
    const node = this.objMap.get(name);
    if (!node?.valid) throw new Error(`Drama ${this.data.id} has no object "${name}"`);
    return node;
  }

  destroy(): void {
    this.ended = true;
    for (const node of this.objMap.values()) node.destroy();
    this.objMap.clear();
  }
}
