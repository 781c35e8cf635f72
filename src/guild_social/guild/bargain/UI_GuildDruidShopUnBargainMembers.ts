import { Label, register } from '../../../engine';
import { colors } from '../../../ui/kit';
import { InfiniteCell } from '../../../ui/lists/InfiniteCell';
import { type Member, uidOf } from '../GuildCache';
import { GuildPopup, showRows, writeLabels } from '../GuildPopup';
import { presenceText, showPlayer } from '../members/memberCard';

/** A member, and how long they have been away. */
export class GuildDruidShopUnBargainMembersItem extends InfiniteCell {
  static {
    register(GuildDruidShopUnBargainMembersItem, 'GuildDruidShopUnBargainMembersItem');
  }

  override UpdateContent({ base, offlineTime }: Member): void {
    showPlayer(this, base?.playerInfo);
    writeLabels(this, { txt_status: presenceText(offlineTime) });
    this.part('txt_status', Label).color = Number(offlineTime) ? colors.soft : colors.green;
  }
}

/** The members who have not cut the price yet. */
export class UI_GuildDruidShopUnBargainMembers extends GuildPopup {
  static {
    register(UI_GuildDruidShopUnBargainMembers, 'UI_GuildDruidShopUnBargainMembers');
  }

  override InitUI(): void {
    super.InitUI();
    this.onGuildData(this.init);
  }

  override init(): void {
    const members = this.guilds.getGuildMemberList(this.ownId);
    showRows(
      this,
      members.filter(member => !this.guilds.getGuildDruidShopCutLogByUid(uidOf(member))),
    );
  }
}
