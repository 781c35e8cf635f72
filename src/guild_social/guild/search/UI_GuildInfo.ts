import { SdkHelper } from '../../../ChannelSdk/SdkHelper';
import { powerText } from '../../../core/common/numbers';
import { i18nLanguage } from '../../../core/language';
import { register } from '../../../engine';
import { InfiniteList } from '../../../ui/lists/InfiniteList';
import { GuildFlagItem } from '../flag/GuildFlagItem';
import { GuildPopup, inOneLine, memberCountText, writeLabels } from '../GuildPopup';

const labels = ['txt_name', 'txt_level', 'txt_id', 'txt_power', 'txt_member', 'txt_announce'];

/** Any guild with its members. The player's own shows at once; another is read first. */
export class UI_GuildInfo extends GuildPopup {
  static {
    register(UI_GuildInfo, 'UI_GuildInfo');
  }

  protected guildId = '';

  override InitUI(): void {
    super.InitUI();
    this.bindTouchEnd('btn_copy', () => SdkHelper.copyToClipboard(this.guildId));
  }

  override init(guildId = ''): void {
    this.guildId = guildId;
    writeLabels(this, Object.fromEntries(labels.map(name => [name, ''])));
    this.part('guild_flag_item').opacity = 0;
    this.part('root_list', InfiniteList).setRows([]);
    if (this.guilds.isSelfGuildId(guildId)) this.updateContent();
    else if (guildId) void this.ask(() => this.load(guildId), { key: guildId, reads: true });
  }

  protected updateContent(): void {
    const { guilds, guildId } = this;
    const flag = this.part('guild_flag_item', GuildFlagItem);
    flag.node.opacity = 255;
    flag.UpdateContent({ configId: guilds.getGuildBanner(guildId) });
    writeLabels(this, {
      txt_id: i18nLanguage('txt_guild_id', { id: guildId }),
      txt_power: powerText(guilds.getGuildFightPower(guildId)),
      txt_level: i18nLanguage('txt_level', { level: guilds.getGuildLevel(guildId) }),
      txt_announce: inOneLine(guilds.getGuildAnnounce(guildId)),
    });
    this.setGuildName();
    this.setGuildMemberList();
  }

  protected setGuildName(): void {
    writeLabels(this, { txt_name: this.guilds.getGuildName(this.guildId) });
  }

  protected setGuildMemberList(): void {
    writeLabels(this, { txt_member: memberCountText(this.guildId) });
    this.part('root_list', InfiniteList).setRows(this.guilds.getGuildMemberList(this.guildId), true);
  }

  private async load(guildId: string): Promise<void> {
    await this.guilds.requestGuildInfo(guildId);
    if (this.valid && this.guildId === guildId) this.updateContent();
  }
}
