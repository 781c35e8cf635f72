import type { ClipData, Element } from '../../engine';
import { TurningLight } from '../../ui/effects/shine';
import { item_heroBox } from './item_heroBox';

const hero_box: ClipData = {
  duration: 1.4,
  loop: true,
  quick: true,
  tracks: {
    '': {
      angle: [
        [0, 0],
        [0.1, 9],
        [0.25, -9],
        [0.4, 6],
        [0.55, 0],
      ],
      scale: [
        [0, 1, 'cubicOut'],
        [0.25, 1.12, 'cubicIn'],
        [0.55, 1],
      ],
    },
  },
};

/** The chest of the extra reward. Its component is `item_heroBox`. */
export function HeroBox({ size }: { size: number }): Element {
  return (
    <node name="hero_box" w={size} h={size} use={item_heroBox}>
      <node name="light" active={false}>
        <TurningLight size={size * 1.8} />
      </node>
      <clips name="chest" of={{ hero_box }}>
        <sprite src="UIMainWin/UI_DrawHero/hero_box" w={size} h={size} fit="inside" />
      </clips>
    </node>
  );
}
