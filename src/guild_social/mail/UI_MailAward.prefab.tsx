import { clickOf, prefab } from '../../engine';
import { Column, GoButton, Panel, Popup, Scroll, Section, Text } from '../../ui/kit';
import { RewardRow } from '../../ui/widgets/RewardRow';
import { MailHeading } from './MailHeading';
import { UI_MailAward } from './UI_MailAward';

export default prefab(() => (
  <Popup name="UI_MailAward" use={UI_MailAward} title="txt_mail_title" w={650} closeOutside>
    <MailHeading padding={{ left: 10, right: 10 }} />
    <Panel align="start" padding={{ left: 24, right: 24, top: 22, bottom: 34 }}>
      <Text text="txt_mail_greeting" />
      <Scroll maxHeight={420}>
        <Text name="contenLbl" align="left" lineHeight={42} w={550} />
      </Scroll>
    </Panel>
    <Column name="rewardBigNode" stretch>
      <Section text="txt_mail_attachments" />
      <Panel kind="inset">
        <RewardRow name="rewardNode" iconScale={0.694} wrap />
      </Panel>
    </Column>
    <GoButton name="receiveBtn" text="txt_receive" click={clickOf(UI_MailAward, 'onClickBtn', 'recieve')} />
  </Popup>
));
