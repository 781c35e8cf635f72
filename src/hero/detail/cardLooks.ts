import { TableHelper } from '../../core/TableHelper';
import type { Row_CardCfg } from '../../data/rows/cards';
import { type Node, Sprite } from '../../engine';
import type { serverproto } from '../../net/schema';

/** A row of its own for another player's card: the table's rows are bound to the cards of the signed-in player. */
export function cardRow(card: serverproto.CardData | undefined): Row_CardCfg | undefined {
  const row = card && TableHelper.createTableRow('CardCfg', card.configId);
  row?.bind(undefined, card);
  return row;
}

/** Shows `count` of a row's stars, all with one picture. */
export function showStarRow(stars: Node, count: number, picture: string): void {
  for (const [i, star] of stars.children.entries()) {
    star.active = i < count;
    star.get(Sprite)!.path = picture;
  }
}
