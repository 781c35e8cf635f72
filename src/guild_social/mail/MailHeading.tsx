import { validityText } from '../../core/common/durations';
import { type Element, Label, type LayoutProps, Sprite } from '../../engine';
import { Row, Text } from '../../ui/kit';
import { Countdown, CountdownText } from '../../ui/widgets/Countdown';
import type { GuiWindow } from '../../ui/window/GuiWindow';
import { MailData } from './MailData';
import { canClaim, type Mail, MailState } from './mailRules';

const timeLeft = (seconds: number) => validityText(0, seconds * 1000, 0);

/** Envelope, title and lifetime, as both the list and the opened mail show them. Children are at the right. */
export function MailHeading({ children, ...props }: LayoutProps): Element {
  return (
    <Row gap={18} {...props}>
      <sprite name="icon" w={96} h={96} fit="inside" />
      <column grow w={10} gap={6} align="start">
        <Text role="heading" name="desLbl" align="left" w={10} h={44} stretch />
        <Countdown role="note" name="timeLbl" template="txt_mail_validity" format={timeLeft} />
      </column>
      {children}
    </Row>
  );
}

export function showMailHeading(owner: GuiWindow, mail: Mail): void {
  owner.part('icon', Sprite).path = `UIMainWin/UI_Mail/mail_ic_0${envelope(mail)}`;
  owner.part('desLbl', Label).text = MailData.Instance.getMailTitle(mail);
  owner.part('timeLbl', CountdownText).until(MailData.Instance.getMailExpiry(mail));
}

/** 2 and 3: sealed and open with a gift. 4 and 5: sealed and open without. */
function envelope(mail: Mail): number {
  const open = mail.state === MailState.unread ? 0 : 1;
  return (canClaim(mail) ? 2 : 4) + open;
}
