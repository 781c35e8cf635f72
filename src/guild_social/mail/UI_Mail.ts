import { MAIL_MSG } from '../../core/Enums';
import { Label, register } from '../../engine';
import { showTips } from '../../ui/feedback/tips';
import { GameMgr } from '../../ui/GameMgr';
import { showReady } from '../../ui/kit';
import { InfiniteList } from '../../ui/lists/InfiniteList';
import { MiddleWindow } from '../../ui/window/MiddleWindow';
import { MailData } from './MailData';
import { canClaim, isDone, type Mail } from './mailRules';

/** The mailbox: lists the mails, claims all attachments at once and deletes what was read. */
export class UI_Mail extends MiddleWindow {
  static {
    register(UI_Mail, 'UI_Mail');
  }

  mailData: readonly Mail[] = [];

  override _onLoad(): void {
    this.on(MAIL_MSG.MAIL_CHANGE, this.init);
  }

  override init(): void {
    this.mailData = MailData.Instance.getAllMailInfo();
    const count = this.mailData.length;
    this.part('countLbl', Label).text = `${count}/${MailData.Instance.max}`;
    this.part('root_empty').active = count === 0;
    showReady(this.part('btn_receive'), this.mailData.some(canClaim), 0);
    showReady(this.part('btn_delete'), this.mailData.some(isDone), 0);
    this.part('root_list').active = count > 0;
    this.part('root_list', InfiniteList).setRows(this.mailData, true);
  }

  recieve(): void {
    if (this.checkNotEmpty()) void this.ask(claimAll, { refused: 'quiet' });
  }

  delete(): void {
    if (this.checkNotEmpty()) void this.ask(() => MailData.Instance.deleteMailOfRead(), { refused: 'quiet' });
  }

  private checkNotEmpty(): boolean {
    if (!this.mailData.length) void showTips('txt_mail_empty');
    return this.mailData.length > 0;
  }
}

/** The rewards are shown even when the mailbox was closed before the reply. */
async function claimAll(): Promise<void> {
  const reply = await MailData.Instance.getAllRewardMail();
  if (reply) GameMgr.Instance.showReward(reply.rewardList);
}
