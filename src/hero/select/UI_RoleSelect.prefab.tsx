import { prefab } from '../../engine';
import { DoneMark, List, Panel, Popup, PrimaryButton, RichText, Text } from '../../ui/kit';
import { UI_RoleSelect } from './UI_RoleSelect';

export default prefab(() => (
  <Popup name="UI_RoleSelect" title="快捷更换英雄" use={UI_RoleSelect}>
    <Panel>
      <Text role="heading" name="buffname" />
      <RichText name="buffdes" w={590} align="center" />
    </Panel>
    <Panel kind="well" padding={10}>
      <List name="listview" cell="item_iconhero_row_cell" gap={0} maxHeight={428} />
    </Panel>
    <node w={210} h={76}>
      <PrimaryButton name="apply" text="更换" />
      <DoneMark name="Used" text="使用中" />
    </node>
  </Popup>
));
