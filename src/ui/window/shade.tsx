import { build, type Node, whole } from '../../engine';

/** The darkness behind windows. */
export const shadeColor = '#0B1B22C4';
/** For results without a frame, whose texts would mix with those of the window below. */
export const deepShadeColor = '#0B1F27F0';

/** Darkens all that lies behind and keeps touches away from it. */
export function createShade(): Node {
  return build(
    <block name="bg" margins={whole}>
      <shape color={shadeColor} margins={whole} />
    </block>,
  );
}
