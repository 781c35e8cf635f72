import { COMMON_MSG } from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { player } from '../../data/player';
import { Component, type Node, register } from '../../engine';
import { showReady } from '../kit';

/** Compares the price of its button with what the player has, whenever that changes. */
class Affordable extends Component {
  static {
    register(Affordable, 'Affordable');
  }

  private itemId = 0;
  private count = 0;

  override onLoad(): void {
    const { GameEvent } = EventMgr.Instance;
    GameEvent.Register(COMMON_MSG.DATA_CHANGE, this.compare, this);
    GameEvent.Register(COMMON_MSG.RES_CHANGE, this.compare, this);
  }

  override onDestroy(): void {
    EventMgr.Instance.GameEvent.UnRegisterAll(this);
  }

  show(itemId: number, count: number): void {
    this.itemId = itemId;
    this.count = count;
    this.compare();
  }

  private compare(): void {
    const { itemId, count } = this;
    showReady(this.node, player.ownNum(itemId) >= count, `${count} of ${itemId}`);
  }
}

/**
 * For buttons whose deed costs so many of an item: grey while the player has too few. They still answer, and tell where
 * to get it.
 */
export function showAffordable(button: Node, itemId: number, count: number): void {
  (button.get(Affordable) ?? button.add(Affordable)).show(itemId, count);
}
