import { prefab, whole } from '../../engine';
import { RoleHead } from '../../hero/heads/RoleHead';
import { SmallButton, Text } from '../../ui/kit';
import { calls } from '../../ui/window/buttons';
import { item_territory_log } from './item_territory_log';

const sentence = { size: 24, lineHeight: 32, w: 298, h: 68, align: 'left', ax: 0, x: -178, y: -22 } as const;

export default prefab(() => (
  <sprite name="item_territory_log" src="ui/card" w={618} h={146} use={item_territory_log}>
    <node margins={whole}>
      <RoleHead scale={0.86} x={-242} y={2} />
      <RoleHead name="item_role_head_robot" scale={0.86} x={-242} y={2} />
      <Text role="heading" size={29} name="nickName" w={330} h={38} align="left" ax={0} x={-178} y={36} />
      <Text name="green" {...sentence} />
      <Text name="red" {...sentence} />
      <sprite name="booty" w={68} h={68} x={182} y={-14} fit="inside" />
      <Text role="note" name="time" ax={1} x={290} y={40} />
      <SmallButton name="btn_strike" tone="blue" w={92} h={52} text="反击" x={246} y={-16} click={calls('click')} />
    </node>
  </sprite>
));
