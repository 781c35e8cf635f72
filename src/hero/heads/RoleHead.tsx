import { type Element, type NodeProps, whole } from '../../engine';
import { item_role_head } from './item_role_head';

/** Side of the widget at scale 1. Ornaments of frames stick out a little. */
const side = 120;

/** A player's head in its frame, for layouts that hold one. Its component is `item_role_head`; `scale` sizes it. */
export function RoleHead({ name = 'item_role_head', ...props }: NodeProps): Element {
  return (
    <node w={side} h={side} {...props} name={name} use={item_role_head}>
      <button name="btn_click" margins={whole}>
        <shape color="#FFF0C3" radius={20} w={98} h={98} />
        <node scale={0.82} y={-1}>
          <sprite name="sp_headImg" src="Heads/frame_head_bg" w={108} h={108} />
        </node>
        <sprite name="sp_headFrame" />
        <node name="root_headFrameAnim" />
      </button>
    </node>
  );
}
