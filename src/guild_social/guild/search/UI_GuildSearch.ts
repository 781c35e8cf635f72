import { GUILD_MSG } from '../../../core/Enums';
import { register } from '../../../engine';
import { Tip } from '../../../ui/feedback/Tip';
import { showTips } from '../../../ui/feedback/tips';
import { openUI } from '../../../ui/page/opening';
import { replaceGuildPages } from '../GuildPopup';
import { GuildListPopup } from './GuildListPopup';

/** Where a player without a guild finds one, or founds one. */
export class UI_GuildSearch extends GuildListPopup {
  static {
    register(UI_GuildSearch, 'UI_GuildSearch');
  }

  override InitUI(): void {
    super.InitUI();
    this.bindTouchEnd('btn_join_random', () => this.ask(() => this.guilds.requestGuildJoinApply()));
    this.bindTouchEnd('btn_create', () => openUI('UI_GuildCreate'));
    this.whileOpen(GUILD_MSG.ON_GUILD_CREATE_SUCCESS, () => this.ownId && replaceGuildPages('UI_Guild'));
    this.whileOpen(GUILD_MSG.ON_GUILD_APPLY_SUCCESS, this.onJoined);
  }

  protected override beforeSearch(): void {
    if (this.part('root_empty').active) throw new Tip('txt_no_guild');
  }

  protected override async showFound(guildId: string): Promise<void> {
    const result = await openUI('UI_GuildSearchResult', guildId);
    if (result) result.CallBack = () => this.showList();
  }

  private onJoined(): void {
    if (!this.ownId) return;
    void showTips('Guild_Tips01', { guildName: this.guilds.getGuildName(this.ownId) });
    void replaceGuildPages('UI_Guild');
  }
}
