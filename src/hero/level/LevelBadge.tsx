import type { ClipData, Element } from '../../engine';
import { Headline, Text } from '../../ui/kit';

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

/** The head of a popup about a new level: its number "txt_level" before the light "sp_light", above a ribbon. */
export function LevelBadge({ title }: { title: string }): Element {
  return (
    <clips name="ani_UI_LevelUp" of={{ arrive }} w={600} h={300} use={[[Headline, { down: 160 }]]}>
      <sprite name="sp_light" src="ui/rays" w={560} h={560} opacity={200} />
      <node name="badge" y={30}>
        <sprite src="ui/halo" w={330} h={330} color="#FFE27A" />
        <sprite src="ui/round_gold" w={190} h={190} />
        <Text role="sceneLarge" name="txt_level" size={84} outline={{ color: '#6B3A17', width: 5 }} y={6} />
      </node>
      <sprite name="words" src="ui/ribbon" w={420} h={96} y={-112}>
        <Text role="title" text={title} y={6} />
      </sprite>
    </clips>
  );
}
