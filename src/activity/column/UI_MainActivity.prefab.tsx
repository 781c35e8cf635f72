import { prefab } from '../../engine';
import { UI_MainActivity } from './UI_MainActivity';

export default prefab(() => (
  <node name="UI_MainActivity" use={UI_MainActivity}>
    <scroll name="view" horizontal w={10} h={10} ax={0} ay={1}>
      <node name="root_activity" ax={0} ay={1} />
    </scroll>
    <node name="activity_switch" active={false}>
      <button name="btn_switch" w={40} h={64}>
        <sprite name="arrow" src="UIMain/ic_activity_fold" w={34} h={54} />
      </button>
      <button name="btn_more" w={40} h={64} y={-66}>
        <sprite src="UIMain/ic_activity_more" w={34} h={54} />
        <node name="more_waits" w={68} h={100} scale={0.6} />
      </button>
    </node>
  </node>
));
