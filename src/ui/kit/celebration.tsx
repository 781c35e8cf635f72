import { type ClipData, Clips, type Element, type NodeProps } from '../../engine';
import { TurningLight } from '../effects/shine';
import { Festivity } from './festivity';
import { Text } from './text';

const open: ClipData = {
  duration: 0.45,
  tracks: {
    ribbon: {
      scale: [
        [0, 0.3, 'backOut'],
        [0.25, 1],
      ],
    },
    light: {
      scale: [
        [0, 0.2, 'cubicOut'],
        [0.45, 1],
      ],
      opacity: [
        [0, 0],
        [0.3, 255],
      ],
    },
  },
};

/** Something huge falls from above. */
const fall: ClipData = {
  duration: 0.45,
  tracks: {
    ...open.tracks,
    ribbon: {
      scale: [
        [0, 2.2, 'backOut'],
        [0.28, 1],
      ],
    },
  },
};

export interface CelebrationProps extends NodeProps {
  /** On the ribbon: a language key or the words. */
  title?: string;
  titleName?: string;
  /** False where the window has a turning light of its own. */
  light?: boolean;
}

/** The head of windows that have something to celebrate: a ribbon before turning light. Its clip opens it. */
export function Celebration({ title = '', titleName = '', light = true, ...props }: CelebrationProps): Element {
  return (
    <node w={560} h={170} {...props} use={[[Clips, { clips: { open, fall }, playOnShow: true }], Festivity]}>
      <node name="light" y={-40}>
        {light && <TurningLight size={720} />}
      </node>
      <node name="ribbon">
        <row name="board" src="ui/ribbon" padding={{ left: 90, right: 84, top: 16, bottom: 30 }}>
          <Text role="title" size={52} name={titleName} text={title} />
        </row>
        <sprite src="ui/star_on" w={64} h={64} x={-176} y={34} angle={14} />
        <sprite src="ui/star_on" w={64} h={64} x={176} y={34} angle={-14} />
        <sprite src="ui/star_on" w={88} h={88} y={78} />
      </node>
    </node>
  );
}
