import type { Features } from '../../game/Feature';
import { monthCards } from './cards';
import { conditionPacks } from './conditionPacks';
import { firstCharge } from './firstCharge';
import { funds } from './funds';
import { giftBags } from './giftBags';
import { itemShops } from './itemShops';
import { privilegeCards } from './privilegeCards';

/** The item shops, and the shop's own offers for money. `../orders.ts` takes the orders. */
export const shop: Features = { itemShops, giftBags, monthCards, firstCharge, funds, conditionPacks, privilegeCards };
