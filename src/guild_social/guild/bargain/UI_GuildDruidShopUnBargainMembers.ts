import { Label, register } from '../../../engine';
import { colors } from '../../../ui/kit';
import { InfiniteCell } from '../../../ui/lists/InfiniteCell';
import { type Member, uidOf } from '../GuildCache';
import { GuildPopup, showRows, writeLabels } from '../GuildPopup';
import { presenceText } from '../members/memberCard';

interface Laggard {
  name: string;
  offlineTime: Member['offlineTime'];
}

/** A member's name and how long he has been away. */
export class GuildDruidShopUnBargainMembersItem extends InfiniteCell {
  static {
    register(GuildDruidShopUnBargainMembersItem, 'GuildDruidShopUnBargainMembersItem');
  }

  override UpdateContent({ name, offlineTime }: Laggard): void {
    writeLabels(this, { txt_name: name, txt_status: presenceText(offlineTime) });
    this.part('txt_status', Label).color = Number(offlineTime) ? colors.soft : colors.green;
  }
}

/** The members who have not cut the price yet. */
export class UI_GuildDruidShopUnBargainMembers extends GuildPopup {
  static {
    register(UI_GuildDruidShopUnBargainMembers, 'UI_GuildDruidShopUnBargainMembers');
  }

  override init(): void {
    const rows: Laggard[] = this.guilds
      .getGuildMemberList(this.ownId)
      .filter(member => !this.guilds.getGuildDruidShopCutLogByUid(uidOf(member)))
      .map(({ base, offlineTime }) => ({ name: base?.playerInfo?.nickName ?? '', offlineTime }));
    showRows(this, rows);
  }
}
