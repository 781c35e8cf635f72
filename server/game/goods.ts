import type { Turn } from './Turn';

type Pair = { key: number; value: number };

export interface Offer {
  name: string;
  /** Yuan; 0 for free goods. */
  price: number;
  /** Slot and option of each reward that the player has chosen, where there is a choice. */
  choices?: readonly Pair[];
  /**
   * What it brings now. A player who has ordered gets that even when an update has changed the goods, or the offer has
   * ended, before the payment.
   */
  brings?: readonly Pair[];
  /** How long a card holds, also when an update has changed that while the player was paying. */
  days?: number;
  /** The start of the event's run for which the goods hold. Paying after its end does not buy them for the next one. */
  run?: number;
}

export interface Order extends Offer {
  roleId: string;
  /** A `PayGoodsType`. */
  shopType: number;
  goodsId: number;
  choices: readonly Pair[];
  /** When it was placed. Daily and weekly limits count it for that moment, whenever it is paid. */
  time: number;
}

/** What a feature sells for money in one pay shop. */
export interface Goods {
  /**
   * Changes nothing. Refuses goods that are not on sale for the role, a limit that is reached and bad choices.
   * Asked when the order is placed, and again when it has been paid.
   */
  offer(turn: Turn, goodsId: number, choices: readonly Pair[]): Offer;
  /**
   * Notes the purchase and sends the feature's notice. The items that it returns are then given and shown, as they were
   * when they were ordered; none when what was bought only opens the way to them.
   */
  deliver(turn: Turn, order: Order): readonly Pair[];
}
