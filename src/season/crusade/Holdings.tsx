import { EItemId } from '../../core/Enums';
import type { Element } from '../../engine';
import { CostLine } from '../../ui/items/CostLine';
import { ECostShow, item_cost } from '../../ui/items/item_cost';
import { Row } from '../../ui/kit';
import type { UIbase } from '../../ui/window/UIbase';

/** The player's badges and expedition points. */
export function Holdings(): Element {
  return (
    <Row h={46}>
      <CostLine name="res_badge" pill />
      <CostLine name="res_point" pill />
    </Row>
  );
}

export function showHoldings(view: UIbase): void {
  void view.part('res_badge', item_cost).Show({ Id: EItemId.season1_badge }, ECostShow.own);
  void view.part('res_point', item_cost).Show({ Id: EItemId.season1_point }, ECostShow.own);
}
