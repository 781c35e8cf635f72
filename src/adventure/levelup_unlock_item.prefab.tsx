import { prefab } from '../engine';
import { Column, Panel, Row, Text } from '../ui/kit';
import { LevelUpUnlockItem } from './LevelUpUnlockItem';

export default prefab(() => (
  <Panel name="levelup_unlock_item" kind="card" w={560} use={LevelUpUnlockItem}>
    <Row gap={16}>
      <node w={92} h={92}>
        <sprite name="sp_unlock_icon" w={92} h={92} />
      </node>
      <Column grow align="start" gap={4}>
        <Text role="heading" name="txt_unlock_name" />
        <Text role="note" name="txt_unlock_des" />
        <Text role="gain" size={24} name="txt_unlock_tips" w={416} h={32} align="left" />
      </Column>
    </Row>
  </Panel>
));
