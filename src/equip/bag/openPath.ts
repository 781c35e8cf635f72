import { EShopShowType } from '../../core/Enums';
import { TableHelper } from '../../core/TableHelper';
import { G_GuildData } from '../../guild_social/guild/GuildData';
import { ShopData } from '../../shop/items/ShopData';
import { GameMgr } from '../../ui/GameMgr';
import { openUI } from '../../ui/page/opening';
import type { PageName } from '../../ui/page/pageTable';

/**
 * Opens the window that a row of the table of sources names: a page alone, with a number ("UI_ExchangeShop:2"),
 * or the gift packs of some kinds ("UI_ValuePack_Gift;2:3:4").
 */
export async function openPath(path: string): Promise<void> {
  if (path.includes('UI_ValuePack_Gift')) {
    const [page, kinds = ''] = path.split(';');
    await openUI(page as PageName, true, kinds.split(':').map(Number));
    return;
  }
  // The guild's shop sells to members only.
  if (path === `UI_ExchangeShop:${EShopShowType.GUILD}` && !G_GuildData.__selfGuildId__) {
    void GameMgr.Instance.showTips('txt_chat_channel_no_guild');
    await openUI('UI_GuildSearch');
    return;
  }
  const [page, argument] = path.split(':') as [PageName, string | undefined];
  if (argument === undefined) await openUI(page);
  else if (page === 'UI_ShopMain') await openShop(Number(argument));
  else await openUI(page, Number(argument));
}

async function openShop(id: number): Promise<void> {
  const shops = ShopData.Instance;
  if (!shops.isShopUnlock(TableHelper.getConfig('ShopCfg', id)?.Unlock ?? '')) {
    void GameMgr.Instance.showTips('ItemJumpTips01');
    return;
  }
  try {
    await shops.sendShopInfoReq(id);
  } catch {
    return;
  }
  await openUI('UI_ShopMain', id);
}
