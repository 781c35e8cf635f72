import { i18nLanguage } from '../../../core/language';
import { prefab } from '../../../engine';
import { CostLine } from '../../../ui/items/CostLine';
import { Column, Input, Panel, Popup, PrimaryButton, Row, SmallButton, Text } from '../../../ui/kit';
import { GuildFlag } from '../flag/GuildFlag';
import { JoinSettings } from '../members/JoinSettingsPanel';
import { GuildRules, Line, TextArea } from '../parts';
import { UI_GuildCreate } from './UI_GuildCreate';

export default prefab(() => (
  <Popup name="UI_GuildCreate" use={UI_GuildCreate} title="UI_Title_GuildCreate" companion>
    <Panel>
      <Row gap={16}>
        <Column gap={4}>
          <GuildFlag scale={0.75} />
          <SmallButton name="btn_flag" tone="blue" text="txt_change" />
        </Column>
        <Column grow w={10}>
          <Row>
            <Text text="公会名称：" />
            <node grow h={10} />
            <GuildRules />
          </Row>
          <Input name="editbox_name" stretch hint={i18nLanguage('txt_guild_input_name_placeholder')} />
          <Line role="note" text="最多6个汉字或12个字母" />
        </Column>
      </Row>
    </Panel>
    <TextArea caption="Guild_Tips15" name="editbox_announce" />
    <JoinSettings />
    <Column gap={6}>
      <CostLine />
      <PrimaryButton name="btn_create" w={280} text="txt_guild_create" />
    </Column>
  </Popup>
));
