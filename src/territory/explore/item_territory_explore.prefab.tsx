import { prefab } from '../../engine';
import { RoleHead } from '../../hero/heads/RoleHead';
import { SmallButton, Text } from '../../ui/kit';
import { calls } from '../../ui/window/buttons';
import { item_territory_explore } from './item_territory_explore';

export default prefab(() => (
  <sprite name="item_territory_explore" src="ui/card" w={618} h={186} use={item_territory_explore}>
    <RoleHead scale={0.9} x={-238} y={4} />
    <RoleHead name="item_role_head_robot" scale={0.9} x={-238} y={4} />
    <Text role="heading" size={29} name="nickName" w={320} h={40} align="left" ax={0} x={-166} y={52} />
    <SmallButton name="btn_goto" w={124} text="前往" x={230} y={52} click={calls('goto')} />
    <row name="list" gap={0} ax={0} x={-174} y={-32} />
  </sprite>
));
