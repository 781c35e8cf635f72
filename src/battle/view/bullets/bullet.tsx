import { type ClipData, type Color, type Prefab, prefab } from '../../../engine';

const spin: ClipData = {
  duration: 0.3,
  loop: true,
  quick: true,
  tracks: {
    body: {
      angle: [
        [0, 0],
        [0.3, -360],
      ],
    },
  },
};

/** A projectile that flies to the right with a tail of light. It is turned towards its target when it is shot. */
export function bullet(src: string, tail: Color, spins = false): Prefab {
  return prefab(() => (
    <clips of={{ spin }} play={spins}>
      <sprite src="ui/glow" w={190} h={46} x={-62} color={tail} />
      <sprite src="ui/spark" w={28} h={28} x={-84} y={12} color={tail} />
      <sprite src="ui/spark" w={20} h={20} x={-126} y={-9} color={tail} />
      <sprite name="body" src={src} />
    </clips>
  ));
}
