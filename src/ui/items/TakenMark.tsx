import type { Element } from '../../engine';

/** Side of an icon's tile. */
export const tile = 108;

/** A tick over a darkened tile: the reward was taken. */
export function TakenMark(): Element {
  return (
    <node name="geted">
      <shape color="#1B1008A0" radius={20} w={tile - 4} h={tile - 4} />
      <sprite src="ui/tick" w={62} h={62} />
    </node>
  );
}
