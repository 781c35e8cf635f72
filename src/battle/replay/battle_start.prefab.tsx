import { type ClipData, type ClipTrack, prefab } from '../../engine';
import { colors, Text } from '../../ui/kit';

/** A blade swings in from its side and meets the other. */
const blade = (side: number): ClipTrack => ({
  x: [
    [0, 360 * side, 'cubicIn'],
    [0.22, 0],
  ],
  angle: [
    [0, -70 * side, 'cubicIn'],
    [0.22, 46 * side, 'backOut'],
    [0.4, 38 * side],
  ],
});

const clash: ClipData = {
  duration: 0.65,
  tracks: {
    '': {
      opacity: [
        [0, 0],
        [0.1, 255],
      ],
    },
    band: {
      scaleY: [
        [0, 0, 'cubicOut'],
        [0.2, 1],
      ],
    },
    left: blade(-1),
    right: blade(1),
    flash: {
      scale: [
        [0.2, 0, 'cubicOut'],
        [0.55, 1],
      ],
      opacity: [
        [0.3, 255],
        [0.65, 0],
      ],
    },
    words: {
      scale: [
        [0.2, 0, 'backOut'],
        [0.42, 1],
      ],
    },
  },
};

/** The words stay until the first fighter moves. */
const leave: ClipData = {
  duration: 0.5,
  tracks: {
    '': {
      opacity: [
        [0.3, 255],
        [0.5, 0],
      ],
    },
    words: {
      scale: [
        [0.3, 1, 'quadIn'],
        [0.5, 1.3],
      ],
    },
  },
};

export default prefab(() => (
  <clips name="battle_start" of={{ clash, leave }} y={130} z={30} opacity={0}>
    <sprite name="band" src="ui/strip" w={4000} h={150} y={-70} />
    <sprite name="flash" src="ui/rays" w={560} h={560} y={50} color={colors.shine} />
    <sprite name="left" src="BattleWin/blade" y={50} />
    <sprite name="right" src="BattleWin/blade" y={50} />
    <node name="words" y={-72}>
      <Text role="critical" size={76} letterSpacing={8} text="txt_battle_start" />
    </node>
  </clips>
));
