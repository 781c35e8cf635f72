import { prefab } from '../../engine';
import { UI_TopEffect } from './UI_TopEffect';

export default prefab(() => (
  <node name="UI_TopEffect" use={UI_TopEffect}>
    <node name="tips" />
  </node>
));
