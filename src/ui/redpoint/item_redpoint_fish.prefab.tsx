import { type ClipData, prefab } from '../../engine';

/** Twitches now and then, like something on the hook. */
const twitch: ClipData = {
  duration: 1.6,
  loop: true,
  tracks: {
    '': {
      angle: [
        [0, 0, 'sineInOut'],
        [0.1, 14, 'sineInOut'],
        [0.25, -14, 'sineInOut'],
        [0.4, 8, 'sineInOut'],
        [0.5, 0],
      ],
    },
  },
};

/** Hangs below the badge's place, where it touches the fishing button and not the button above. */
export default prefab(() => (
  <node>
    <clips of={{ twitch }} play x={-12} y={-42}>
      <sprite src="ui/badge_fish" w={48} h={48} />
    </clips>
  </node>
));
