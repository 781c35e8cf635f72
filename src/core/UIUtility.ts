import type { Node } from '../engine';

/** Touches of plain nodes, and nodes found by a path expression. */
export class UIUtility {
  /** Calls back at the end of every touch of the node. */
  static btnClick(node: Node, callback: (node: Node) => void): void {
    node.on('touch-end', () => callback(node));
  }

  /** Removes everything that listens to touches of the node. */
  static btnOff(node: Node): void {
    node.off('touch-end');
    node.off('touch-start');
    node.off('touch-cancel');
  }

  /** The first node of that name, the root included, depth first. */
  static seekNodeByName(root: Node | null | undefined, name: string): Node | null {
    return root?.valid ? root.find(name) : null;
  }

  /**
   * Walks a path such as "A/B>C.member". Each piece is looked up by the separator before it: "/" a child of that name,
   * ">", "#" or none a deep search, "." a member of what was found, "," nothing at all.
   */
  static locateNode(root: Node, path: string): unknown {
    if (!path) return root;
    let current: unknown = root;
    for (const [, sign, piece] of path.matchAll(/([.,/>#]|^)([^.,/>#]*)/g)) {
      current = step(current, sign || '>', piece!.trim());
      if (current === undefined || current === null) return null;
    }
    return current;
  }
}

function step(current: unknown, sign: string, name: string): unknown {
  if (sign === ',') return current;
  if (sign === '.') return (current as Record<string, unknown>)[name];
  const node = current as Node;
  return sign === '/' ? node.children?.find(child => child.name === name) : UIUtility.seekNodeByName(node, name);
}
