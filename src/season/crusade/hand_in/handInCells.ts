import { EItemId } from '../../../core/Enums';
import { Label, register, Sprite } from '../../../engine';
import { item_role_head } from '../../../hero/heads/item_role_head';
import type { serverproto } from '../../../net/schema';
import { showItemIcon } from '../../../ui/items/icons';
import { showReady } from '../../../ui/kit';
import { InfiniteCell } from '../../../ui/lists/InfiniteCell';
import { UIbase } from '../../../ui/window/UIbase';
import { SeasonPetData as data } from '../SeasonPetData';

/** One supply with its own price. `CallBack` hears a tap. */
export class item_season_canHandIn extends UIbase {
  static {
    register(item_season_canHandIn, 'item_season_canHandIn');
  }

  override init(itemId: number, chosen: boolean): void {
    this.part('frame', Sprite).path = data.getPetResColor(itemId);
    showItemIcon(itemId, this.part('icon', Sprite));
    showItemIcon(EItemId.season1_point, this.part('sp_icon', Sprite));
    this.part('price', Label).text = String(data.getPetSeasonResPrice(itemId));
    this.part('num', Label).text = `数量：${data.getPetSeasonResNum(itemId)}`;
    this.part('selected').active = chosen;
    this.bindTouchEnd('click', () => this.CallBack());
  }
}

/** What somebody pays for a supply. Without `member` it is the player's own price. */
export interface Offer {
  itemId: number;
  price: number;
  member?: serverproto.SeasonPetPrices;
  /** How many pieces the slider has chosen. */
  amount(): number;
}

/** One offer with its total. `CallBack` hears the hand-in button with the offer. */
export class item_season_handIn_guild extends InfiniteCell {
  static {
    register(item_season_handIn_guild, 'item_season_handIn_guild');
  }

  private offer: Offer | undefined;

  override InitUI(): void {
    this.bindTouchEnd('B_handIn', () => this.offer && this.CallBack(this.offer));
  }

  override UpdateContent(offer: Offer): void {
    const { itemId, price, member } = offer;
    const { nickName = '', headId, headUrl, headFrameId } = member?.info ?? {};
    this.offer = offer;
    void this.part('item_role_head', item_role_head).Show(member && String(member.uid), headId, headUrl, headFrameId);
    this.part('nickName', Label).text = member ? nickName : '自己';
    Object.assign(this.part('priceLb', Label), { text: String(price), color: data.getPetPriceColor(itemId, price) });
    for (const name of ['sp_price', 'sp_total']) showItemIcon(EItemId.season1_point, this.part(name, Sprite));
    this.showCanGet();
  }

  showCanGet(): void {
    if (!this.offer) return;
    const amount = this.offer.amount();
    this.part('canGet', Label).text = String(this.offer.price * amount);
    showReady(this.part('B_handIn'), amount > 0, 0);
  }
}
