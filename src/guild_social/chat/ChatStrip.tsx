import { type Element, type NodeProps, whole } from '../../engine';
import { Badge } from '../../ui/kit';
import { bubbleMargin, ChatEntrace, stripHeight } from './ChatEntrace';

const buttonSide = 58;

/** The layout of a `ChatEntrace`. */
export function ChatStrip({ w = 556, ...props }: NodeProps): Element {
  const width = w - buttonSide - 4;
  return (
    <node name="chat_entrace" w={w} h={stripHeight + 12} {...props} use={ChatEntrace}>
      <mask name="strip_mask" w={width} h={stripHeight} margins={{ right: 0, y: 0 }}>
        <button name="root_chat" w={width} h={stripHeight} transition="none" active={false}>
          <sprite src="ui/pill_light" margins={whole} />
          <node name="root_content" x={bubbleMargin - width / 2} />
        </button>
      </mask>
      <button name="btn_entrace" w={buttonSide} h={buttonSide} margins={{ left: 0, y: 0 }}>
        <sprite src="UIMain/ic_chat" margins={whole} />
        <Badge of="CHAT" />
      </button>
    </node>
  );
}
