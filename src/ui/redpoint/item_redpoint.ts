import { getPoolNodeByUrl, nodeBackToPool } from '../../core/pool/ObjectPool';
import { Component, register } from '../../engine';

/** Looks of a badge. */
export enum E_REDPOINT_TYPE {
  POINT = 0,
  NEW = 1,
  /** A worker waits at home. */
  PEON = 2,
  /** A catch waits at the pond. */
  FISH = 3,
  NEW_LABEL = 4,
  /** Something could be improved, or is offered. */
  HINT = 5,
}

const looks: Record<E_REDPOINT_TYPE, string> = {
  [E_REDPOINT_TYPE.POINT]: 'item_redpoint_point',
  [E_REDPOINT_TYPE.NEW]: 'item_redpoint_new',
  [E_REDPOINT_TYPE.PEON]: 'item_redpoint_peon',
  [E_REDPOINT_TYPE.FISH]: 'item_redpoint_fish',
  [E_REDPOINT_TYPE.NEW_LABEL]: 'item_redpoint_new_label',
  [E_REDPOINT_TYPE.HINT]: 'item_redpoint_hint',
};

/** A badge. Its first child is its look. */
export class item_redpoint extends Component {
  static {
    register(item_redpoint, 'item_redpoint');
  }

  /** The look last asked for. */
  type: E_REDPOINT_TYPE | undefined;

  /** Of several looks asked for in a row the last one comes to stay. */
  async init(type: E_REDPOINT_TYPE): Promise<void> {
    if (type === this.type) return;
    this.type = type;
    try {
      const [look] = await getPoolNodeByUrl(`UI/common/${looks[type]}`);
      if (!this.valid || type !== this.type) {
        nodeBackToPool(look);
        return;
      }
      nodeBackToPool(this.node.children[0]);
      look!.setPosition(0, 0);
      this.node.addChild(look!);
    } catch (error) {
      // The next badge with this look tries again.
      if (type === this.type) this.type = undefined;
      throw error;
    }
  }
}
