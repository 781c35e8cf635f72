import { register } from '../../engine';
import { InfiniteCell } from '../../ui/lists/InfiniteCell';
import { openUI } from '../../ui/page/opening';
import { E_REDPOINT_TYPE } from '../../ui/redpoint/item_redpoint';
import { showRedPoint } from '../../ui/redpoint/showRedPoint';
import { showMailHeading } from './MailHeading';
import { isDone, type Mail, MailState } from './mailRules';

/** One mail in the list. A tap opens it. */
export class item_mail extends InfiniteCell {
  static {
    register(item_mail, 'item_mail');
  }

  mailData: Mail | undefined;

  override UpdateContent(mail: Mail): void {
    this.mailData = mail;
    showMailHeading(this, mail);
    this.part('readNode').active = isDone(mail);
    showRedPoint(this.node, mail.state === MailState.unread && E_REDPOINT_TYPE.NEW, 30, 30);
  }

  clickMail(): void {
    void openUI('UI_MailAward', this.mailData);
  }
}
