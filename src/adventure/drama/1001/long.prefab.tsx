import { prefab } from '../../../engine';

/** The black dragon. Its origin lies behind it, so that it stands within the screen at the drama's positions. */
export default prefab(() => (
  <node name="long">
    <skeleton src="Spine/Boss/black_dragon" play="idle" x={-105} scale={1.3} scaleX={-1.3} />
  </node>
));
