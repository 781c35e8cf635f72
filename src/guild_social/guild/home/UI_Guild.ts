import { EChatChannel, EShopShowType, GUILD_MSG } from '../../../core/Enums';
import { register } from '../../../engine';
import { showTips } from '../../../ui/feedback/tips';
import { openUI } from '../../../ui/page/opening';
import { CountdownText } from '../../../ui/widgets/Countdown';
import { ChatEntrace } from '../../chat/ChatEntrace';
import { GuildFlagItem } from '../flag/GuildFlagItem';
import { GuildPopup, memberCountText, replaceGuildPages, writeLabels } from '../GuildPopup';
import { isOfficer } from '../guildRules';

const doors = {
  btn_guild_info: 'UI_GuildLounge',
  btn_lounge: 'UI_GuildLounge',
  btn_task: 'UI_GuildTask',
  btn_druid_shop: 'UI_GuildDruidShop',
  btn_apply: 'UI_GuildApplyList',
} as const;

/** A member's home: the guild's yard with the doors to all that the guild has. */
export class UI_Guild extends GuildPopup {
  static {
    register(UI_Guild, 'UI_Guild');
  }

  override InitUI(): void {
    super.InitUI();
    for (const [button, page] of Object.entries(doors)) this.bindTouchEnd(button, () => openUI(page));
    this.bindTouchEnd('btn_shop', () => openUI('UI_ExchangeShop', EShopShowType.GUILD));
    this.bindTouchEnd('btn_rank', this.openRanking);
    this.bindTouchEnd('btn_channel', () => this.part('chat_entrace', ChatEntrace).openChat());

    this.whileOpen(GUILD_MSG.ON_GUILD_DISMISS_SUCCESS, () => this.onGuildLost('Guild_Tips04'));
    this.whileOpen(GUILD_MSG.ON_GUILD_KICKED_SELF, () => this.onGuildLost('Guild_Tips05'));
    this.whileOpen(GUILD_MSG.ON_GUILD_QUIT_SUCCESS, () => this.onGuildLost());
    this.whileOpen(GUILD_MSG.ON_GUILD_KICKOUT_SUCCESS, this.showGuild);
    this.whileOpen(GUILD_MSG.ON_GUILD_APPLY_SUCCESS, this.showGuild);
    this.whileOpen(GUILD_MSG.ON_GUILD_APPLY_AGREE, this.showGuild);
    this.whileOpen(GUILD_MSG.ON_GUILD_RENAME_SUCCESS, this.showGuild);
    this.whileOpen(GUILD_MSG.ON_GUILD_JOB_CHANGE_SUCCESS, this.showGuild);
    this.whileOpen(GUILD_MSG.ON_GUILD_DRUID_SHOP_UPDATE, this.showDruidShop);
    this.onGuildData(this.showGuild);
  }

  override init(): void {
    this.showDruidShop();
    this.showApplyButton();
    this.showGuild();
    void this.part('chat_entrace', ChatEntrace).Show(EChatChannel.GUILD);
  }

  private showGuild(): void {
    const { guilds, ownId } = this;
    this.part('guild_flag_item', GuildFlagItem).UpdateContent({ configId: guilds.getGuildBanner(ownId) });
    writeLabels(this, { txt_name: guilds.getGuildName(ownId), txt_member: memberCountText(ownId) });
    // Another job may have come while the connection was lost.
    if (this.part('btn_apply').active !== isOfficer(guilds.getSelfGuildJob())) this.showApplyButton();
  }

  private showDruidShop(): void {
    const endTime = this.guilds.getGuildDruidShopEndTime();
    this.part('btn_druid_shop').active = Boolean(endTime);
    if (endTime) this.part('txt_druid_time', CountdownText).until(endTime);
  }

  private showApplyButton(): void {
    const shown = isOfficer(this.guilds.getSelfGuildJob());
    this.part('btn_apply').active = shown;
    if (shown) void this.ask(() => this.guilds.requestGuildApplyList(), { reads: true });
  }

  private async openRanking(): Promise<void> {
    const ranking = await openUI('UI_GuildRank');
    // The ranking drops the applications with its cache; the red point needs them back.
    if (ranking) ranking.CallBack = () => this.__hasShowed__ && this.showApplyButton();
  }

  private onGuildLost(tip?: string): void {
    if (this.ownId) return;
    if (tip) void showTips(tip);
    void replaceGuildPages('UI_GuildSearch');
  }
}
