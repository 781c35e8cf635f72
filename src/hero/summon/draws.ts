import { ConditionBagType, EItemType } from '../../core/Enums';
import { TableHelper } from '../../core/TableHelper';
import type { CellsOf } from '../../core/tables';
import { PayData } from '../../shop/pay/PayData';
import { RoleData } from '../RoleData';

/** Heroes are drawn as their pieces: the hero behind an item, if it is one. */
export function drawnHero(itemId: number): CellsOf<'HeroCfg'> | undefined {
  const item = TableHelper.getConfig('ItemCfg', itemId);
  return item?.ResType === EItemType.hero_piece ? TableHelper.getConfig('HeroCfg', item.Objective) : undefined;
}

/** Lets the shop offer a pack when the tickets have run low. */
export function offerTickets(): void {
  PayData.Instance.checkConditionBag(ConditionBagType.Type_SummonHero, RoleData.Instance.heroTicket);
}
