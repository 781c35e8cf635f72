import { i18nLanguage } from '../../../core/language';
import { register } from '../../../engine';
import { item_role_head } from '../../../hero/heads/item_role_head';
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
    const player = G_GuildData.getGuildMember(G_GuildData.__selfGuildId__, String(uid))?.base?.playerInfo;
    void this.part('item_role_head', item_role_head).Show(
      String(uid),
      player?.headId,
      player?.headUrl,
      player?.headFrameId,
    );
    writeLabels(this, { txt_name: player?.nickName ?? '', txt_price: cutPrice });
    this.part('root_bought').active = buy;
  }

  SetTotal({ num, memberCount, memberTotal }: { num: number; memberCount: number; memberTotal: number }): void {
    const summary = i18nLanguage('txt_guild_druidshop_bargin_summary', { num: memberCount, total: memberTotal });
    writeLabels(this, { txt_name: summary, txt_price: num });
  }
}
