import type { Sample } from '../../gallery/sample';
import { MailState } from './mailRules';
import { sampleMail } from './sampleMails';

export default {
  get args() {
    return [sampleMail(1, 1, 3, '2:300;1:20000;4:500;9:10;5:3;6:5;7:40', MailState.read)];
  },
} satisfies Sample;
