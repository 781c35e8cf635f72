import { App } from '../../core/App';
import { DATA_CHANGE, DefaultRes, EItemId } from '../../core/Enums';
import { TableHelper } from '../../core/TableHelper';
import { player } from '../../data/player';
import { Button, Label, register, Sprite } from '../../engine';
import { BundleMgr } from '../assets/BundleMgr';
import { openUI } from '../page/opening';
import type { PageName } from '../page/pageTable';
import { UIbase } from '../window/UIbase';

/** Where the money is that can be bought. */
const shops: Readonly<Record<number, PageName>> = {
  [EItemId.spar]: 'UI_ValuePack_Spar',
  [EItemId.coin]: 'UI_ShopMain',
};

/** How much the player has of a currency, with a way to buy more. */
export class item_currency extends UIbase {
  static {
    register(item_currency, 'item_currency');
  }

  private m_itemId = 0;

  override _onLoad(): void {
    this.onChangeOf(DATA_CHANGE.ROLE, () => this.showAmount());
    this.bindTouchEnd('btn_buy', () => {
      const shop = shops[this.m_itemId];
      if (shop) void openUI(shop);
    });
  }

  override async Show(itemId?: number): Promise<void> {
    if (!itemId) return;
    this.m_itemId = itemId;
    const icon = this.part('sp_icon', Sprite);
    BundleMgr.loadSpriteFrame(TableHelper.getConfig('ItemCfg', itemId)?.Icon ?? '', icon, true).catch(() => {
      if (icon.valid) icon.path = DefaultRes.item_none;
    });
    const sold = itemId in shops && !(itemId === EItemId.spar && App.instance.isAudit);
    this.part('btn_buy', Button).enabled = sold;
    this.part('sp_buy').active = sold;
    this.showAmount();
  }

  private showAmount(): void {
    if (this.m_itemId) this.part('txt_num', Label).text = String(player.ownNum(this.m_itemId));
  }
}
