import { prefab } from '../../../engine';
import { OpenButton, Popup, PrimaryButton, Row } from '../../../ui/kit';
import { TextArea } from '../parts';
import { UI_GuildNoticeUpdate } from './UI_GuildNoticeUpdate';

export default prefab(() => (
  <Popup name="UI_GuildNoticeUpdate" use={UI_GuildNoticeUpdate} title="UI_Title_GuildNoticeUpdate" gap={20} companion>
    <TextArea caption="Guild_Tips16" name="editbox_notice" />
    <TextArea caption="Guild_Tips15" name="editbox_announce" />
    <Row justify="center" gap={40}>
      <OpenButton name="btn_cancel" text="txt_cancel" />
      <PrimaryButton name="btn_update" text="txt_confirm" />
    </Row>
  </Popup>
));
