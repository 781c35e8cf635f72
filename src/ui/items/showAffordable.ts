import { COMMON_MSG, EItemId } from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { player } from '../../data/player';
import { Component, type EditBox, type Node, register } from '../../engine';
import { showReady } from '../kit';
import type { Cost, item_cost } from './item_cost';

/** What something costs at the moment. */
export type Price = () => readonly Cost[];

/** Compares the price of its button with what the player has, whenever that changes. */
class Affordable extends Component {
  static {
    register(Affordable, 'Affordable');
  }

  private price: Price = () => [];
  private possible = true;

  override onLoad(): void {
    const { GameEvent } = EventMgr.Instance;
    GameEvent.Register(COMMON_MSG.DATA_CHANGE, this.compare, this);
    GameEvent.Register(COMMON_MSG.RES_CHANGE, this.compare, this);
  }

  override onDestroy(): void {
    EventMgr.Instance.GameEvent.UnRegisterAll(this);
  }

  show(price: Price, possible: boolean): void {
    this.price = price;
    this.possible = possible;
    this.compare();
  }

  private compare(): void {
    const price = this.price();
    const enough = price.every(({ Id, num = 0 }) => player.ownNum(Id) >= num);
    showReady(this.node, this.possible && enough, price.map(({ Id, num }) => `${num} of ${Id}`).join());
  }
}

/**
 * For buttons whose action costs some of an item: grey while the player has too few. They still answer, and tell where
 * to get it. `possible` is false while something other than the price stands in the way.
 */
export function showAffordable(button: Node, itemId: number, count: number, possible = true): void {
  showPayable(button, () => [{ Id: itemId, num: count }], possible);
}

/** The same for several items, or for a price that changes while its button shows. */
export function showPayable(button: Node, price: Price, possible = true): void {
  (button.get(Affordable) ?? button.add(Affordable)).show(price, possible);
}

/**
 * For draws, where crystals pay for missing tickets: `line`, a `CostLine` beside the tickets, shows how many are
 * taken, since the question can be switched off.
 */
export function showCrystals(button: Node, line: item_cost, price: number): void {
  line.node.active = price > 0;
  void line.Show({ Id: EItemId.spar, num: price });
  showPayable(button, () => [{ Id: EItemId.spar, num: price }]);
}

/** Grey until something is written in the box that the button sends, and while the player cannot pay for it. */
export function readyWhenWritten(button: Node, box: EditBox, price: Price = () => []): void {
  const look = () => showPayable(button, price, box.text.trim() !== '');
  box.events.on('written', look);
  look();
}
