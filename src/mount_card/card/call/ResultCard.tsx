import type { ClipData, Element, NodeProps } from '../../../engine';
import { outlines, Text } from '../../../ui/kit';
import { item_card_summon } from './item_card_summon';
import { CARD_BACK } from './parts';

const [w, h] = [190, 260];

// biome-ignore format: one track a line
const turn: ClipData = {
  duration: 0.4,
  tracks: {
    back: { scaleX: [[0, 1, 'quadIn'], [0.16, 0]] },
    front: { scaleX: [[0, 0, 'step'], [0.16, 0, 'backOut'], [0.4, 1]] },
  },
};

// biome-ignore format: one track a line
const wobble: ClipData = {
  duration: 0.5,
  tracks: { '': { angle: [[0, -14, 'sineOut'], [0.3, 5, 'sineInOut'], [0.5, 0]] } },
};

/** `way`: 1 or -1. */
// biome-ignore format: one track a line
const spin = (way: number): ClipData => ({
  duration: 14,
  loop: true,
  tracks: { '': { angle: [[0, 0], [14, 360 * way]] } },
});

/** A summoned card, face down at first. Its component is `item_card_summon`. */
export function ResultCard(props: NodeProps): Element {
  return (
    <node name="item_card_summon" w={w} h={h} {...props} use={item_card_summon}>
      <node name="lights" active={false}>
        {[1, -1].map(way => (
          <clips of={{ spin: spin(way) }} play>
            <sprite name="light" w={way > 0 ? 410 : 350} h={way > 0 ? 410 : 350} opacity={200} />
            <node name="particles" />
          </clips>
        ))}
      </node>
      <clips name="backAni" of={{ turn }}>
        <clips name="back" of={{ wobble }}>
          <sprite src={CARD_BACK} w={w} h={h} />
        </clips>
        <node name="front">
          <sprite name="bg" w={w} h={h} />
          <sprite name="icon" w={w - 16} h={h - 16} />
          {/* Drawn for a card of twice the size, as a new one is shown. */}
          <Text role="button" size={60} outline={{ ...outlines.brown, width: 6 }} name="nameLab" y={-92} scale={0.5} />
          <row
            name="piece"
            src="ui/pill_night"
            h={38}
            gap={4}
            padding={{ left: 8, right: 12 }}
            ax={1}
            x={w / 2 - 12}
            y={h / 2 - 32}
          >
            <sprite src="ui/piece" w={26} h={26} fit="inside" />
            <Text role="pill" size={24} name="num" />
          </row>
        </node>
      </clips>
      <node name="rootSeasonScore" y={-h / 2 - 10} active={false}>
        <row name="root" src="ui/pill_brown" h={38} gap={4} padding={{ left: 8, right: 14 }}>
          <sprite name="sp_item" w={30} h={30} fit="inside" />
          <Text role="pill" size={23} name="txt_season_score" />
        </row>
      </node>
    </node>
  );
}
