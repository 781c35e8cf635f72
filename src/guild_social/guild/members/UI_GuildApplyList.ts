import { COMMON_MSG, DATA_CHANGE, EGuildApply, GUILD_MSG } from '../../../core/Enums';
import { register } from '../../../engine';
import { showFailure } from '../../../ui/feedback/failure';
import { GameMgr } from '../../../ui/GameMgr';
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

  /** The settings as they were when they were last shown. */
  private shown: { joinType: number; joinLevel: number } | undefined;

  override InitUI(): void {
    super.InitUI();
    this.part('root_list', InfiniteList).CallBack = (applicant: Applicant, choice: EGuildApply) =>
      this.decide(String(applicant.uid), choice);
    this.bindTouchEnd('btn_decline_all', this.declineAll);
    this.whileOpen(COMMON_MSG.DATA_CHANGE, (kind: DATA_CHANGE) => {
      if (kind === DATA_CHANGE.GUILD_APPLYLIST) this.showList();
      if (kind !== DATA_CHANGE.GUILD_DATA) return;
      // Another job may have come while the connection was lost.
      if (this.mayManage) this.showSettings();
      else this.Close();
    });
  }

  override init(): void {
    this.showList();
    void this.fetch();
    this.shown = undefined;
    this.showSettings();
  }

  /** What another officer changes shows here, too, unless this one has chosen something else meanwhile. */
  private showSettings(): void {
    const now = this.guilds.getGuildData(this.ownId)?.guildInfo;
    if (!now) return;
    const { shown } = this;
    const type = this.part('guild_setting_verify', GuildSettingVerify);
    const level = this.part('guild_setting_level', GuildSettingLevel);
    const isNews = (key: 'joinType' | 'joinLevel', chosen: number) =>
      !shown || (now[key] !== shown[key] && chosen === shown[key]);
    if (isNews('joinType', type.settingJoinVerify)) void type.Show(now.joinType);
    if (isNews('joinLevel', level.settingJoinLevel)) void level.Show(now.joinLevel);
    this.shown = now;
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
    UIFramework.renew(this);
  }

  private fetch(): Promise<void> {
    return this.guilds.requestGuildApplyList().then(() => this.showList(), showFailure);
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
    const { shown, ownId, guilds } = this;
    const joinType = this.part('guild_setting_verify', GuildSettingVerify).settingJoinVerify;
    const joinLevel = this.part('guild_setting_level', GuildSettingLevel).settingJoinLevel;
    if (!shown || !ownId || !this.mayManage) return;
    if (joinType === shown.joinType && joinLevel === shown.joinLevel) return;
    // Another officer may be changing what this one has left alone.
    await guilds.requestSelfGuildInfo();
    const level = joinLevel === shown.joinLevel ? guilds.getGuildJoinLevel(ownId) : joinLevel;
    const type = joinType === shown.joinType ? guilds.getGuildJoinType(ownId) : joinType;
    await guilds.requestGuildInfoSet(ownId, level, type, guilds.getGuildAnnounce(ownId));
    void GameMgr.Instance.showTips('Guild_Tips11');
  }
}
