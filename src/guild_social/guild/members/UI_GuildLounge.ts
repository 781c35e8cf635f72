import { formatNumber } from '../../../core/common/numbers';
import { EGuildJob, GUILD_MSG } from '../../../core/Enums';
import { ProgressBar, register } from '../../../engine';
import { UserData } from '../../../login/UserData';
import { showTips } from '../../../ui/feedback/tips';
import { openUI } from '../../../ui/page/opening';
import { inOneLine, writeLabels } from '../GuildPopup';
import { isOfficer } from '../guildRules';
import { UI_GuildInfo } from '../search/UI_GuildInfo';

/** The hall: the player's guild with its notice, its experience and the table of its members. */
export class UI_GuildLounge extends UI_GuildInfo {
  static {
    register(UI_GuildLounge, 'UI_GuildLounge');
  }

  override InitUI(): void {
    super.InitUI();
    this.bindTouchEnd('btn_manage', () => openUI('UI_GuildManage', this.guildId, UserData.Instance.id));
    this.bindTouchEnd('btn_rename', () => openUI('UI_GuildRename'));
    this.bindTouchEnd('btn_notice_update', () => openUI('UI_GuildNoticeUpdate'));
    this.whileOpen(GUILD_MSG.ON_GUILD_KICKOUT_SUCCESS, this.setGuildMemberList);
    this.whileOpen(GUILD_MSG.ON_GUILD_JOB_CHANGE_SUCCESS, this.updateContent);
    this.whileOpen(GUILD_MSG.ON_GUILD_JOB_CHANGE, () => {
      void showTips('Guild_Tips06');
      this.updateContent();
    });
    this.whileOpen(GUILD_MSG.ON_GUILD_NOTICE_UPDATE, this.setNotice);
    this.whileOpen(GUILD_MSG.ON_GUILD_RENAME_SUCCESS, this.setGuildName);
    this.onGuildData(this.updateContent);
  }

  override init(): void {
    super.init(this.ownId);
  }

  protected override updateContent(): void {
    super.updateContent();
    this.setNotice();
    const job = this.guilds.getSelfGuildJob();
    this.part('btn_rename').active = job === EGuildJob.LEADER;
    this.part('btn_notice_update').active = isOfficer(job);
    const { exp, need } = this.guilds.getSelfGuildExp();
    writeLabels(this, { txt_exp: [exp, need].map(value => formatNumber(value, 7, 2, true)).join('/') });
    this.part('bar_exp', ProgressBar).progress = need ? Math.min(1, exp / need) : 1;
  }

  private setNotice(): void {
    writeLabels(this, { txt_notice: inOneLine(this.guilds.getGuildNotice(this.guildId)) });
  }
}
