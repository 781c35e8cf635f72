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
  private possible = true;

  override onLoad(): void {
    const { GameEvent } = EventMgr.Instance;
    GameEvent.Register(COMMON_MSG.DATA_CHANGE, this.compare, this);
    GameEvent.Register(COMMON_MSG.RES_CHANGE, this.compare, this);
  }

  override onDestroy(): void {
    EventMgr.Instance.GameEvent.UnRegisterAll(this);
  }

  show(itemId: number, count: number, possible: boolean): void {
    this.itemId = itemId;
    this.count = count;
    this.possible = possible;
    this.compare();
  }

  private compare(): void {
    const { itemId, count, possible } = this;
    showReady(this.node, possible && player.ownNum(itemId) >= count, `${count} of ${itemId}`);
  }
}

/**
 * For buttons whose deed costs so many of an item: grey while the player has too few. They still answer, and tell where
 * to get it. `possible` is false while something else than the price stands in the way.
 */
export function showAffordable(button: Node, itemId: number, count: number, possible = true): void {
  (button.get(Affordable) ?? button.add(Affordable)).show(itemId, count, possible);
}
