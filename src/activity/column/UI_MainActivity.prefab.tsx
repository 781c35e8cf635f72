import { prefab, whole } from '../../engine';
import { SmallButton, Text } from '../../ui/kit';
import { iconSize } from './item_activity';
import { UI_MainActivity } from './UI_MainActivity';

export default prefab(() => (
  <node name="UI_MainActivity" use={UI_MainActivity}>
    <node name="root_drawer" active={false}>
      <button name="btn_beside" w={4000} h={4000} transition="none" />
      <block name="plate" ay={1}>
        <sprite src="ui/sheet" margins={whole} />
        <SmallButton name="btn_less" tone="blue" text="收起" w={150} h={54} margins={{ x: 0, bottom: -30 }} />
      </block>
    </node>
    <node name="root_activity" />
    <button name="btn_all" w={iconSize.width} h={iconSize.height} active={false}>
      <sprite src="UIMain/ic_activity_more" w={72} h={72} y={5} />
      <Text role="sceneSmall" text="更多" size={22} color="#FFF0C3" y={-29} />
      <node name="more_waits" w={96} h={84} y={4} scale={0.7} />
    </button>
    <node name="activity_switch" active={false}>
      <button name="btn_switch" w={40} h={64}>
        <sprite name="arrow" src="UIMain/ic_activity_fold" w={34} h={54} />
      </button>
    </node>
  </node>
));
