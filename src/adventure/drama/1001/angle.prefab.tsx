import { type ClipData, prefab } from '../../../engine';
import { TurningLight } from '../../../ui/effects/shine';

const descend: ClipData = {
  duration: 0.8,
  tracks: {
    spirit: {
      y: [
        [0, 260, 'cubicOut'],
        [0.8, 0],
      ],
      opacity: [
        [0, 0],
        [0.5, 255],
      ],
    },
  },
};

/** The star spirit comes down beside the fallen hero. */
export default prefab(() => (
  <node name="angle">
    <clips of={{ descend }} play x={130} y={10} scale={0.85} scaleX={-0.85}>
      <node name="spirit">
        <node y={110}>
          <TurningLight size={380} />
        </node>
        <skeleton src="Spine/NPC/angel" play="idle" />
      </node>
    </clips>
  </node>
));
