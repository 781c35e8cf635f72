import { formatNumber } from '../../../core/common/numbers';
import { EGuildJob, GUILD_MSG } from '../../../core/Enums';
import { i18nLanguage } from '../../../core/language';
import { Label, register } from '../../../engine';
import { RoleData } from '../../../hero/RoleData';
import { colors } from '../../../ui/kit';
import { InfiniteCell } from '../../../ui/lists/InfiniteCell';
import { openUI } from '../../../ui/page/opening';
import { type Member, uidOf } from '../GuildCache';
import { G_GuildData } from '../GuildData';
import { askToExpel, writeLabels } from '../GuildPopup';
import { presenceText, showJob, showPlayer } from './memberCard';

export enum MemberView {
  info = 1,
  management = 2,
}

const offlineColor = '#876c4c';

/** A member of a guild. In the hall, officers also get a button to expel them or change their job. */
export class GuildMemberItem extends InfiniteCell {
  static {
    register(GuildMemberItem, 'GuildMemberItem');
  }

  __showType__ = MemberView.info;
  private member: Member | undefined;

  override InitUI(): void {
    if (this.__showType__ === MemberView.info) return;
    this.bindTouchEnd('btn_kick_out', () => {
      const { member } = this;
      // By the time of the answer the row may hold somebody else.
      return member && askToExpel(member, () => this.ask(() => this.expel(member)));
    });
    this.bindTouchEnd('btn_job_exchange', () => this.member && openUI('UI_GuildMemberChange', this.member));
  }

  override UpdateContent(member: Member | undefined): void {
    this.member = member;
    showPlayer(this, member?.base?.playerInfo);
    showJob(this, member?.base?.title);
    if (!member) return;
    if (this.__showType__ === MemberView.info) this.showLevel(member);
    else this.showManagement(member);
  }

  private showLevel({ base }: Member): void {
    const { baseLevel: level = 0, jobStage = 0 } = base?.playerInfo ?? {};
    const stage = RoleData.Instance.transfer_row(jobStage)?.config.Name ?? '';
    writeLabels(this, { txt_level: `${i18nLanguage('txt_level', { level })}.${stage}` });
  }

  private showManagement({ base, offlineTime, dailyContribute, totalContribute }: Member): void {
    writeLabels(this, {
      txt_contribute: [dailyContribute, totalContribute].map(value => formatNumber(value, 5, 2, true)).join('/'),
      txt_status: presenceText(offlineTime),
    });
    this.part('txt_status', Label).color = Number(offlineTime) ? offlineColor : colors.green;
    const viewer = G_GuildData.getSelfGuildJob();
    this.part('btn_kick_out').active = viewer === EGuildJob.VICE_LEADER && base?.title === EGuildJob.MEMBER;
    this.part('btn_job_exchange').active = viewer === EGuildJob.LEADER && base?.title !== EGuildJob.LEADER;
  }

  private async expel(member: Member): Promise<void> {
    await G_GuildData.requestGuildMemberKickOut(uidOf(member));
    this.emit(GUILD_MSG.ON_GUILD_KICKOUT_SUCCESS);
  }
}
