import { prefab } from '../../engine';

/** Half as large as the red point, which only stands where something can be taken. */
export default prefab(() => (
  <node w={22} h={22}>
    <shape color="#5A2E12" radius={11} w={22} h={22} />
    <shape color="#FFC83B" radius={8} w={16} h={16} />
  </node>
));
