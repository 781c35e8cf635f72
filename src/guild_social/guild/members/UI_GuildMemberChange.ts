import { EGuildJob, GUILD_MSG } from '../../../core/Enums';
import { i18nLanguage } from '../../../core/language';
import { register, Sprite } from '../../../engine';
import { Tip } from '../../../ui/feedback/Tip';
import { showTips } from '../../../ui/feedback/tips';
import { type Member, uidOf } from '../GuildCache';
import { askToExpel, GuildPopup, writeLabels } from '../GuildPopup';
import { showJob, showPlayer } from './memberCard';

const jobButtons = [
  ['btn_leader', EGuildJob.LEADER],
  ['btn_vice_leader', EGuildJob.VICE_LEADER],
  ['btn_member', EGuildJob.MEMBER],
] as const;

/** Where the leader gives a member another job, or expels them. */
export class UI_GuildMemberChange extends GuildPopup {
  static {
    register(UI_GuildMemberChange, 'UI_GuildMemberChange');
  }

  private member!: Member;
  private uid = '';
  private job: EGuildJob | undefined;

  override InitUI(): void {
    super.InitUI();
    for (const [name, job] of jobButtons) this.bindTouchEnd(name, () => this.choose(job));
    // The member may leave of their own accord.
    this.onGuildData(
      () => this.guilds.getGuildMemberList(this.ownId).some(one => uidOf(one) === this.uid) || this.Close(),
    );
    this.bindTouchEnd('btn_kick_out', () => askToExpel(this.member, () => this.act(() => this.kick())));
  }

  override init(member: Member): void {
    this.member = member;
    this.uid = uidOf(member);
    this.job = member.base?.title;
    showPlayer(this, member.base?.playerInfo);
    showJob(this, this.job);
    const vices = `${this.guilds.getGuildViceLeaderCount(this.ownId)}/${this.guilds.__viceLeaderMaxCount__}`;
    writeLabels(this, { txt_vice_leader: `${i18nLanguage('txt_guild_job_1')}(${vices})` });
    for (const [name, job] of jobButtons) {
      for (const sprite of this.part(name).children[0]!.all(Sprite)) sprite.grey = job === this.job;
    }
  }

  private choose(job: EGuildJob): void {
    if (job === this.job) return;
    const change = () => this.act(() => this.changeTo(job));
    if (job === EGuildJob.LEADER) void this.confirm(i18nLanguage('Guild_Tips09'), change, true);
    else void change();
  }

  /** Closes the window when it is done, unless the window shows another member by then. */
  private async act(work: () => Promise<void>): Promise<void> {
    const done = await this.ask(() => work().then(() => true), { key: this.uid });
    if (done) this.Close();
  }

  private async changeTo(job: EGuildJob): Promise<void> {
    const { guilds } = this;
    const vicesAreFull = guilds.getGuildViceLeaderCount(this.ownId) >= guilds.__viceLeaderMaxCount__;
    if (job === EGuildJob.VICE_LEADER && vicesAreFull) throw new Tip('Guild_Tips03');
    await guilds.requestGuildMemberJobChange(this.uid, job);
    this.emit(GUILD_MSG.ON_GUILD_JOB_CHANGE_SUCCESS);
    void showTips('Guild_Tips08');
  }

  private async kick(): Promise<void> {
    await this.guilds.requestGuildMemberKickOut(this.uid);
    this.emit(GUILD_MSG.ON_GUILD_KICKOUT_SUCCESS);
  }
}
