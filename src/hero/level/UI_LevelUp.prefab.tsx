import { prefab } from '../../engine';
import { Column, Panel, Row, Text } from '../../ui/kit';
import { LevelBadge } from './LevelBadge';
import { UI_LevelUp } from './UI_LevelUp';

export default prefab(() => (
  <node name="UI_LevelUp" use={UI_LevelUp}>
    {/* The hero jumps for joy above his badge, and stays in sight on a short screen. */}
    <column name="root" gap={26} padding={{ top: 90 }}>
      <LevelBadge title="等级提升" hero />
      <column gap={18}>
        <Panel kind="card" w={560} stretch={false}>
          <Text role="note" text="txt_levelup_tips_01" />
          <Row justify="center" gap={26}>
            <Text role="heading" name="txt_droparea_pre" />
            <sprite src="ui/arrow_next" w={46} h={38} />
            <Text role="heading" name="txt_droparea_now" color="#00AB65" size={40} />
          </Row>
        </Panel>
        <Column gap={12}>
          <Text role="scene" text="txt_levelup_tips_02" />
          <Column name="root_fununlock_list" gap={10} />
        </Column>
      </column>
      <Text role="sceneSmall" text="txt_close_click_tips" />
    </column>
  </node>
));
