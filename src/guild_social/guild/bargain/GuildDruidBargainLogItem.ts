import { i18nLanguage } from '../../../core/language';
import { register } from '../../../engine';
import type { serverproto } from '../../../net/schema';
import { InfiniteCell } from '../../../ui/lists/InfiniteCell';
import { G_GuildData } from '../GuildData';
import { writeLabels } from '../GuildPopup';

/** One member's cut, or the sum of all cuts. */
export class GuildDruidBargainLogItem extends InfiniteCell {
  static {
    register(GuildDruidBargainLogItem, 'GuildDruidBargainLogItem');
  }

  override UpdateContent({ uid, cutPrice, buy }: serverproto.GuildDruidShopCutLog): void {
    const member = G_GuildData.getGuildMember(G_GuildData.__selfGuildId__, String(uid));
    writeLabels(this, { txt_name: member?.base?.playerInfo?.nickName ?? '', txt_price: cutPrice });
    this.part('root_bought').active = buy;
  }

  SetTotal({ num, memberCount, memberTotal }: { num: number; memberCount: number; memberTotal: number }): void {
    const summary = i18nLanguage('txt_guild_druidshop_bargin_summary', { num: memberCount, total: memberTotal });
    writeLabels(this, { txt_name: summary, txt_price: num });
    this.part('txt_cut').active = false;
  }
}
