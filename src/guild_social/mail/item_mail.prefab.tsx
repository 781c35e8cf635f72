import { clickOf, prefab, whole } from '../../engine';
import { Tag } from '../../ui/kit';
import { item_mail } from './item_mail';
import { MailHeading } from './MailHeading';

export default prefab(() => (
  <button name="item_mail" w={618} h={150} use={item_mail} click={clickOf(item_mail, 'onClickBtn', 'clickMail')}>
    <MailHeading src="ui/row" margins={whole} padding={{ left: 22, right: 24, bottom: 4 }}>
      <node w={76} h={40}>
        <Tag name="readNode" tone="grey" text="txt_mail_read" />
      </node>
    </MailHeading>
  </button>
));
