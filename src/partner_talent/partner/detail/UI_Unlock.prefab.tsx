import { prefab } from '../../../engine';
import { Celebration, colors, TapToClose, Text } from '../../../ui/kit';
import { UI_Unlock } from './UI_Unlock';

export default prefab(() => (
  <node name="UI_Unlock" use={UI_Unlock}>
    <TapToClose name="bg" shade="deep" />
    <node name="root">
      <sprite name="rays" src="ui/rays" w={720} h={720} y={40} color={colors.shine} />
      <sprite src="ui/halo" w={520} h={520} y={40} />
      <skeleton name="anim_node" y={-140} scale={1.6} />
      <Celebration title="解锁成功" y={390} light={false} />
      <Text role="sceneLarge" size={48} name="lb_name" y={-230} />
      <row name="attribute" src="ui/pill_green" h={52} padding={{ left: 28, right: 28 }} y={-306}>
        <Text role="tag" size={28} name="lb_attr" />
      </row>
      <Text role="sceneSmall" text="点击任意处关闭" y={-470} opacity={190} />
    </node>
  </node>
));
