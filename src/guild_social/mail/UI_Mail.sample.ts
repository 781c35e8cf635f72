import type { Sample } from '../../gallery/sample';
import { MailData } from './MailData';
import { MailState } from './mailRules';
import { sampleMail } from './sampleMails';

export default {
  before() {
    MailData.Instance.items = [
      sampleMail(1, 2, 3, '2:120'),
      Object.assign(sampleMail(2, 0, 20), { title: '版本更新说明' }),
      sampleMail(3, 7, 30, '2:80', MailState.read),
      sampleMail(4, 4, 160, '2:100', MailState.read),
      sampleMail(5, 3, 70, '2:300', MailState.claimed),
      sampleMail(6, 21, 90, '2:200', MailState.claimed),
      sampleMail(7, 1, 119, '2:60', MailState.claimed),
    ];
  },
} satisfies Sample;
