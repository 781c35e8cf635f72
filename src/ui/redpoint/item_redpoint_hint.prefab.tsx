import { prefab } from '../../engine';

/**
 * Half as large as the red point, which only shows where something can be taken. Its glint tells it from the golden
 * buttons on which it often lies.
 */
export default prefab(() => (
  <node w={22} h={22}>
    <shape color="#5A2E12" radius={11} w={22} h={22} />
    <shape color="#FFC83B" radius={8} w={16} h={16} />
    <shape color="#FFFBE6" radius={4} w={8} h={8} x={-2} y={2} />
  </node>
));
