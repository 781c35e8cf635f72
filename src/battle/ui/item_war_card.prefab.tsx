import { type ClipData, Clips, clickOf, prefab } from '../../engine';
import { colors, RichText, Text } from '../../ui/kit';
import { item_war_card } from './item_war_card';

const flash: ClipData = {
  duration: 0.6,
  tracks: {
    face: {
      scale: [
        [0, 1, 'cubicOut'],
        [0.15, 1.22, 'cubicInOut'],
        [0.6, 1],
      ],
    },
    'face/itemframe': {
      opacity: [
        [0, 255],
        [0.35, 255],
        [0.6, 0],
      ],
    },
  },
};

export default prefab(() => (
  <node name="item_war_card" w={84} h={84} use={[item_war_card, [Clips, { clips: { flash } }]]}>
    <button name="face" w={84} h={84} click={clickOf(item_war_card, 'onClickBtn', 'showSkill')}>
      <sprite name="icon" w={78} h={78} />
      <sprite name="frame" w={84} h={84} />
      <sprite name="itemframe" src="ui/edge" w={100} h={100} color={colors.shine} opacity={0} />
      <row name="stars" gap={-3} y={-33}>
        {[1, 2, 3, 4, 5].map(() => (
          <sprite w={19} h={19} />
        ))}
      </row>
    </button>
    <Text role="sceneSmall" name="card_name" size={20} w={92} h={28} y={-58} />
    <column name="skillNode" src="ui/sheet" w={320} ay={1} gap={6} padding={22} active={false}>
      <Text name="skillName" stretch />
      <RichText role="note" name="skillDesc" w={276} />
    </column>
  </node>
));
