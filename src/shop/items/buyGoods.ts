import { GameMgr } from '../../ui/GameMgr';
import { tipOnRefusal } from '../ShopWindow';
import { ShopData } from './ShopData';

/** The item shops tell a refusal by its number. */
export const showErrorCode = tipOnRefusal(code => `errCode:${code}`);

/** The goods are shown even when their window has closed before the reply. */
export async function buyAndShow(goods: { Id: number; ShopId: number }, amount: number): Promise<void> {
  const { itemList } = await ShopData.Instance.sendShopBuyItemReq(goods.Id, amount, goods.ShopId);
  GameMgr.Instance.showBought(itemList);
}
