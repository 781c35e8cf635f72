import { G_ActivityData } from '../../activity/registry/ActivityData';
import { EAcitivityType, ESeasonType, EShopShowType } from '../../core/Enums';
import { TableHelper } from '../../core/TableHelper';
import { G_GuildData } from '../../guild_social/guild/GuildData';
import { SeasonIns } from '../../season/core/SeasonIns';
import { ShopData } from '../../shop/items/ShopData';
import { showTips } from '../../ui/feedback/tips';
import { openUI } from '../../ui/page/opening';
import type { PageName } from '../../ui/page/pageTable';
import { UIFramework } from '../../ui/page/UIFramework';
import type { UIbase } from '../../ui/window/UIbase';

/** Windows of events that do not always run. */
const seasonal: Partial<Record<PageName, () => boolean>> = {
  UI_Celebration: () => G_ActivityData.getActivityIsStarting(EAcitivityType.CELEBRATION),
  UI_FearlessRoad: () => G_ActivityData.getActivityIsStarting(EAcitivityType.TASK),
  UI_Luck: () => G_ActivityData.getActivityIsStarting(EAcitivityType.LUCK),
  UI_Season_Pet: () => SeasonIns.getActivityIsStarting(ESeasonType.PET_BATTLE),
  UI_Season_Goblin: () => SeasonIns.getActivityIsStarting(ESeasonType.GOBLIN),
};

/** These bring the item into view that the player is looking for. */
const shops: readonly PageName[] = ['UI_ShopMain', 'UI_ExchangeShop', 'UI_Season_Goblin'];

/** Whether the window of a path has something to show now. */
export function leadsSomewhere(path: string): boolean {
  return seasonal[path.split(':')[0] as PageName]?.() ?? true;
}

/** The window from which the player came is shown again by closing what lies above it. */
function goBack(open: UIbase, args: unknown[]): void {
  for (let top = UIFramework.getTop(); top && top.ui !== open; top = UIFramework.getTop()) UIFramework.pop(top);
  open.init(...args);
}

/**
 * Opens the window that a row of the table of sources names: a page alone, with a number ("UI_ExchangeShop:2"),
 * or the gift packs of some kinds ("UI_ValuePack_Gift;2:3:4"). `wanted` is the item that the player is looking for.
 */
export async function openPath(path: string, wanted?: number): Promise<void> {
  if (path.includes('UI_ValuePack_Gift')) {
    const [page, kinds = ''] = path.split(';');
    await openUI(page as PageName, true, kinds.split(':').map(Number));
    return;
  }
  // The guild's shop sells to members only.
  if (path === `UI_ExchangeShop:${EShopShowType.GUILD}` && !G_GuildData.__selfGuildId__) {
    void showTips('txt_chat_channel_no_guild');
    await openUI('UI_GuildSearch');
    return;
  }
  const [page, argument] = path.split(':') as [PageName, string | undefined];
  const args = argument === undefined ? [] : [Number(argument)];
  if (wanted && shops.includes(page)) args.push(wanted);
  const open = UIFramework.instance.getOpen(page);
  const shop = page === 'UI_ShopMain' ? TableHelper.getConfig('ShopCfg', args[0]) : undefined;
  if (!ShopData.Instance.isShopUnlock(shop?.Unlock)) void showTips('ItemJumpTips01');
  else if (open) goBack(open, args);
  else await openUI(page, ...args);
}
