import { type ClipData, Clips, type Element, type NodeProps } from '../../engine';

const item_text_bubble: ClipData = {
  duration: 0.25,
  tracks: {
    '': {
      scale: [
        [0, 0.4, 'backOut'],
        [0.25, 1],
      ],
    },
  },
};

export interface BubbleProps extends Omit<NodeProps, 'use'> {
  /** Where the body stands from the tip of the tail: 0 to the right of it, 1 to the left. */
  side: 0 | 1;
}

/** How far the body reaches past its tail. */
const overhang = 40;

/** A speech bubble whose tail points down at its origin. It springs up whenever it appears. */
export function Bubble({ side, children, ...props }: BubbleProps): Element {
  return (
    <node active={false} {...props} use={[Clips, { clips: { item_text_bubble }, playOnShow: true }]}>
      <row
        name="body"
        src="ui/sheet"
        ax={side}
        ay={0}
        x={side ? overhang : -overhang}
        y={6}
        padding={{ left: 18, right: 18, top: 12, bottom: 18 }}
      >
        {children}
      </row>
      <sprite src="ui/sheet_tail" y={6} />
    </node>
  );
}
