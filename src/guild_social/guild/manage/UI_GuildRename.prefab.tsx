import { i18nLanguage } from '../../../core/language';
import { prefab } from '../../../engine';
import { CostLine } from '../../../ui/items/CostLine';
import { Input, OpenButton, Popup, PrimaryButton, Row, Text } from '../../../ui/kit';
import { UI_GuildRename } from './UI_GuildRename';

export default prefab(() => (
  <Popup name="UI_GuildRename" use={UI_GuildRename} title="UI_Title_GuildRename" w={600}>
    <Text role="note" text="最多6个汉字或12个字母" />
    <Input name="editbox_name" w={480} align="center" hint={i18nLanguage('txt_guild_input_name_placeholder')} />
    <Row justify="center" gap={8}>
      <Text text="消耗" />
      <CostLine />
    </Row>
    <Row justify="center" gap={40}>
      <OpenButton name="btn_cancel" text="txt_cancel" />
      <PrimaryButton name="btn_rename" text="改名" />
    </Row>
  </Popup>
));
