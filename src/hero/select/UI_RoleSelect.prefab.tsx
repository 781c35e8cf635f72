import { prefab } from '../../engine';
import { List, Panel, Popup, PrimaryButton, RichText, Tag, Text } from '../../ui/kit';
import { UI_RoleSelect } from './UI_RoleSelect';

export default prefab(() => (
  <Popup name="UI_RoleSelect" title="快捷更换英雄" use={UI_RoleSelect}>
    <Panel>
      <Text role="heading" name="buffname" />
      <RichText name="buffdes" w={590} align="center" />
    </Panel>
    <Panel kind="inset" h={370} padding={10}>
      <List name="listview" cell="item_iconhero_row_cell" gap={0} />
    </Panel>
    <node w={210} h={76}>
      <PrimaryButton name="apply" text="更换" />
      <Tag name="Used" tone="green" text="使用中" scale={1.2} />
    </node>
  </Popup>
));
