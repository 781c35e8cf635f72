import { COMMON_MSG, DATA_CHANGE, EGuildApply, GUILD_MSG } from '../../../core/Enums';
import { register } from '../../../engine';
import { read, showFailure } from '../../../ui/feedback/failure';
import { showTips } from '../../../ui/feedback/tips';
import { InfiniteList } from '../../../ui/lists/InfiniteList';
import { UIFramework } from '../../../ui/page/UIFramework';
import type { Applicant } from '../GuildCache';
import { GuildPopup, showRows } from '../GuildPopup';
import { isOfficer } from '../guildRules';
import { GuildSettingLevel, GuildSettingVerify } from './joinSettings';

/** The pending applications, and the join settings, which are saved when the window closes. */
export class UI_GuildApplyList extends GuildPopup {
  static {
    register(UI_GuildApplyList, 'UI_GuildApplyList');
  }

  /** The settings as they were at the opening. */
  private found: { joinType: number; joinLevel: number } | undefined;

  override InitUI(): void {
    super.InitUI();
    this.part('root_list', InfiniteList).CallBack = (applicant: Applicant, choice: EGuildApply) =>
      this.decide(String(applicant.uid), choice);
    this.bindTouchEnd('btn_decline_all', this.declineAll);
    this.whileOpen(COMMON_MSG.DATA_CHANGE, (kind: DATA_CHANGE) => {
      if (kind === DATA_CHANGE.GUILD_APPLYLIST) this.showList();
      if (kind === DATA_CHANGE.GUILD_DATA && !this.mayManage) this.Close();
    });
  }

  override init(): void {
    this.showList();
    void this.fetch();
    this.found = this.guilds.getGuildData(this.ownId)?.guildInfo;
    if (!this.found) return;
    void this.part('guild_setting_verify', GuildSettingVerify).Show(this.found.joinType);
    void this.part('guild_setting_level', GuildSettingLevel).Show(this.found.joinLevel);
  }

  override Close(...args: unknown[]): void {
    if (this.valid && !this.pageClosed) this.saveSettings().catch(showFailure);
    super.Close(...args);
  }

  private get mayManage(): boolean {
    return isOfficer(this.guilds.getSelfGuildJob());
  }

  private showList(): void {
    if (!this.valid) return;
    const applicants = this.guilds.getApplyList();
    showRows(this, applicants ?? []);
    // Nobody knows yet whether there are any.
    if (!applicants) this.part('root_empty').active = false;
    UIFramework.renew();
  }

  private fetch(): Promise<void> {
    return read(this.guilds.requestGuildApplyList().then(() => this.showList()));
  }

  /** One decision about each applicant. The next one does not wait for the outcome. */
  private decide(uid: string, choice: EGuildApply): void {
    const send = async () => {
      await this.guilds.requestGuildApplyHandle(false, choice, uid).catch(showFailure);
      if (this.mayManage) await this.fetch();
      if (choice === EGuildApply.AGREE) this.emit(GUILD_MSG.ON_GUILD_APPLY_AGREE);
    };
    void this.ask(send, { key: uid });
  }

  private async declineAll(): Promise<void> {
    const decline = () => this.guilds.requestGuildApplyHandle(true).catch(showFailure);
    if (await this.ask(() => decline().then(() => true))) this.Close();
  }

  private async saveSettings(): Promise<void> {
    const { found, ownId, guilds } = this;
    const joinType = this.part('guild_setting_verify', GuildSettingVerify).settingJoinVerify;
    const joinLevel = this.part('guild_setting_level', GuildSettingLevel).settingJoinLevel;
    if (!found || !ownId || !this.mayManage) return;
    if (joinType === found.joinType && joinLevel === found.joinLevel) return;
    await guilds.requestGuildInfoSet(ownId, joinLevel, joinType, guilds.getGuildAnnounce(ownId));
    void showTips('Guild_Tips11');
  }
}
