import { EGuildJob } from '../../../core/Enums';
import { i18nLanguage } from '../../../core/language';
import { register } from '../../../engine';
import { openUI } from '../../../ui/page/opening';
import { GuildPopup } from '../GuildPopup';
import { isOfficer } from '../guildRules';
import { showJob, showPlayer } from '../members/memberCard';

/** The player's own card, with what their job lets them do to the guild as a whole. */
export class UI_GuildManage extends GuildPopup {
  static {
    register(UI_GuildManage, 'UI_GuildManage');
  }

  private guildId = '';
  private playerId = '';

  override InitUI(): void {
    super.InitUI();
    const { guilds } = this;
    this.bindTouchEnd('btn_guild_info', () => openUI('UI_GuildInfo', this.guildId));
    this.bindTouchEnd('btn_guild_log', () => openUI('UI_GuildLog'));
    this.bindTouchEnd('btn_guild_notice_update', () => openUI('UI_GuildNoticeUpdate'));
    this.bindTouchEnd('btn_guild_quit', () => this.leave('txt_guild_quit_confirm', () => guilds.requestGuildQuit()));
    this.bindTouchEnd('btn_guild_dismiss', () =>
      this.leave('txt_guild_dismiss_confirm', () => guilds.requestGuildDismiss()),
    );
    this.onGuildData(this.refresh);
  }

  override init(guildId = '', playerId = ''): void {
    this.guildId = guildId;
    this.playerId = playerId;
    this.refresh();
  }

  private refresh(): void {
    if (!this.guildId || !this.playerId) return;
    const job = this.guilds.getSelfGuildJob();
    showPlayer(this, this.guilds.getGuildMember(this.guildId, this.playerId)?.base?.playerInfo);
    showJob(this, job);
    this.part('btn_guild_quit').active = job !== EGuildJob.LEADER;
    this.part('btn_guild_dismiss').active = job === EGuildJob.LEADER;
    this.part('btn_guild_notice_update').active = isOfficer(job);
  }

  /** After a success, the guild's home closes all its windows. */
  private leave(question: string, send: () => Promise<void>): Promise<void> {
    return this.confirm(i18nLanguage(question), () => this.ask(send), true);
  }
}
