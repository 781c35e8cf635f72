import { type ClipData, prefab } from '../../engine';
import { Column, Panel, Row, Text } from '../../ui/kit';
import { UI_LevelUp } from './UI_LevelUp';

/** The badge falls onto its place, and the words follow. */
const arrive: ClipData = {
  duration: 0.6,
  tracks: {
    badge: {
      scale: [
        [0, 0.2, 'backOut'],
        [0.35, 1],
      ],
      opacity: [
        [0, 0],
        [0.15, 255],
      ],
    },
    words: {
      scale: [
        [0, 0],
        [0.2, 0, 'backOut'],
        [0.5, 1],
      ],
    },
  },
};

export default prefab(() => (
  <node name="UI_LevelUp" use={UI_LevelUp}>
    <column name="root" gap={26}>
      <clips name="ani_UI_LevelUp" of={{ arrive }} w={600} h={300}>
        <sprite name="sp_light" src="ui/rays" w={560} h={560} opacity={200} />
        <node name="badge" y={30}>
          <sprite src="ui/halo" w={330} h={330} color="#FFE27A" />
          <sprite src="ui/round_gold" w={190} h={190} />
          <Text role="sceneLarge" name="txt_level" size={84} outline={{ color: '#6B3A17', width: 5 }} y={6} />
        </node>
        <sprite name="words" src="ui/ribbon" w={420} h={96} y={-112} />
        <Text role="title" text="等级提升" y={-106} />
      </clips>
      <column name="frame" gap={18}>
        <Panel kind="card" w={560}>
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
