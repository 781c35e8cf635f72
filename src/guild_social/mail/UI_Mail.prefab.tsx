import { clickOf, prefab } from '../../engine';
import { DangerButton, EmptyState, GoButton, List, Panel, PlaceHead, Popup, Row, Text } from '../../ui/kit';
import { UI_Mail } from './UI_Mail';

export default prefab(() => (
  <Popup name="UI_Mail" use={UI_Mail} title="txt_mail_box" height="screen" closeOutside>
    <PlaceHead place="scenery/band_meadow" keeper="Spine/Partner/keeper">
      <row src="ui/pill_night" h={46} gap={8} padding={{ left: 16, right: 16 }} margins={{ right: 18, bottom: 16 }}>
        <Text role="pill" size={23} text="txt_mail_count" />
        <Text role="pill" name="countLbl" />
      </row>
    </PlaceHead>
    <Panel kind="well" grow padding={10} justify="center">
      <List name="root_list" cell="item_mail" gap={6} />
      <EmptyState name="root_empty" text="txt_mail_empty" />
    </Panel>
    <Row justify="center" gap={40}>
      <DangerButton name="btn_delete" w={230} text="txt_mail_delete" click={clickOf(UI_Mail, 'onClickBtn', 'delete')} />
      <GoButton
        name="btn_receive"
        w={230}
        text="txt_mail_claim_all"
        click={clickOf(UI_Mail, 'onClickBtn', 'recieve')}
      />
    </Row>
  </Popup>
));
