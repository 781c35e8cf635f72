import type { Element } from '../../../engine';
import { colors } from '../../../ui/kit';

/** The dragon's breath on the hero's chest. It shows for a moment only, so it is at its full size at once. */
export function DragonFire({ name, size }: { name: string; size: number }): Element {
  return (
    <node name={name}>
      <sprite src="ui/glow" w={size * 1.4} h={size * 1.4} y={110} color="#FF7A2E" />
      <sprite src="ui/rays" w={size} h={size} y={110} color={colors.shine} />
      <sprite src="ui/flame" w={size * 0.5} h={size * 0.6} y={120} color="#FFB347" />
    </node>
  );
}
