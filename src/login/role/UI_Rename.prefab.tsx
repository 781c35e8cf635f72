import { prefab } from '../../engine';
import { Input, Popup, PrimaryButton, Row, Text } from '../../ui/kit';
import { UI_Rename } from './UI_Rename';

export default prefab(() => (
  <Popup name="UI_Rename" use={UI_Rename} title="改名" w={600} gap={26}>
    <Text role="note" text="最多6个汉字或12个字母、数字" />
    <Input name="editBox" w={480} hint="点击输入新昵称" align="center" />
    <Row gap={10} stretch={false}>
      <sprite src="Items/item_rename_card" w={52} h={52} fit="inside" />
      <Text role="heading" name="lb_ticket" />
    </Row>
    <PrimaryButton name="btn_confirm" text="确定" w={260} />
  </Popup>
));
