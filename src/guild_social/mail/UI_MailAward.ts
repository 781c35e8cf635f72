import { MAIL_MSG } from '../../core/Enums';
import { Label, register } from '../../engine';
import { GameMgr } from '../../ui/GameMgr';
import { RewardIcons } from '../../ui/widgets/RewardRow';
import { MiddleWindow } from '../../ui/window/MiddleWindow';
import { MailData } from './MailData';
import { showMailHeading } from './MailHeading';
import { canClaim, type Mail, MailState } from './mailRules';

/** One mail as it was when it was opened, with its text and attachments. Opening it marks it as read. */
export class UI_MailAward extends MiddleWindow {
  static {
    register(UI_MailAward, 'UI_MailAward');
  }

  currentData!: Mail;

  override init(mail: Mail): void {
    this.currentData = mail;
    showMailHeading(this, mail);
    this.part('contenLbl', Label).text = MailData.Instance.getMailContent(mail);
    this.part('rewardBigNode').active = mail.rewardList.length > 0;
    this.part('receiveBtn').active = canClaim(mail);
    void this.part('rewardNode', RewardIcons).show(mail.rewardList, { got: mail.state === MailState.claimed });
    if (mail.state === MailState.unread) {
      // A key of its own, so that neither a quick claim nor the next mail has to wait for this reply.
      void this.ask(() => MailData.Instance.readMail([mail.id]), { refused: 'quiet', key: `read ${mail.id}` });
    }
  }

  /** The window closes at once; the rewards appear over the mailbox. */
  recieve(): void {
    const mail = this.currentData;
    if (mail.rewardList.length) {
      if (!MailData.Instance.checkMailRewardEnable(mail, true)) return;
      void this.ask(() => this.claim(mail), { refused: 'quiet', key: mail.id });
    }
    this.close();
  }

  private async claim(mail: Mail): Promise<void> {
    const { rewardList } = await MailData.Instance.getAllMailReward([mail.id]);
    GameMgr.Instance.showReward(rewardList);
    this.emit(MAIL_MSG.MAIL_CHANGE);
  }
}
