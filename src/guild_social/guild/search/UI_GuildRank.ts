import { register } from '../../../engine';
import { openUI } from '../../../ui/page/opening';
import { GuildItem } from './GuildItem';
import { GuildListPopup } from './GuildListPopup';

/** The zone's guilds by rank, with the player's own below the list. */
export class UI_GuildRank extends GuildListPopup {
  static {
    register(UI_GuildRank, 'UI_GuildRank');
  }

  override init(): void {
    this.part('root_self').active = false;
    super.init();
  }

  protected override showList(): void {
    if (!this.valid || this.pageClosed) return;
    const guildId = this.ownId;
    this.part('root_self').active = Boolean(guildId);
    if (guildId) this.part('self_guild_item', GuildItem).UpdateContent({ guildId });
    super.showList();
  }

  protected override showFound(guildId: string): unknown {
    return openUI('UI_GuildInfo', guildId);
  }
}
