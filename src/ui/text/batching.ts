import { Component, type Node, register } from '../../engine';

// The engine keeps the pictures and characters of a screen in few shared images and merges what is drawn from them,
// whatever its order. So items need not be drawn part by part, nor labels on a layer of their own: what follows keeps
// the names under which layouts and windows ask for that, and the order itself.

/**
 * The nodes of items in the order that puts equal parts of equal items next to each other: the first node of every
 * item, then the second one of every item, and so on. Every node counts, hidden ones too.
 */
export function levelOrder(items: readonly Node[]): Node[] {
  const levels: Node[][] = [];
  for (const item of items) {
    let level = 0;
    item.walk(node => {
      (levels[level++] ??= []).push(node);
    });
  }
  return levels.flat();
}

/** Marks a container whose items are alike. */
export class CustomRender extends Component {
  static {
    register(CustomRender, 'CustomRender');
  }

  /** The nodes of the items, equal parts together. */
  get order(): Node[] {
    return levelOrder(this.node.children);
  }
}

/** The same for the content of a table view. */
export class ReDefineTableViewRender extends CustomRender {
  static {
    register(ReDefineTableViewRender, 'ReDefineTableViewRender');
  }
}

/** Marks a node whose labels belong together. */
export class LabelMgr extends Component {
  static {
    register(LabelMgr, 'LabelMgr');
  }
}
