import { prefab, whole } from '../../engine';
import { RoleHead } from '../../hero/heads/RoleHead';
import { SmallButton, Text } from '../../ui/kit';
import { calls } from '../../ui/window/buttons';
import { item_territory_log } from './item_territory_log';

const sentence = { size: 23, lineHeight: 31, w: 342, h: 66, align: 'left', ax: 0, x: -178, y: -22 } as const;

export default prefab(() => (
  <sprite name="item_territory_log" src="ui/card" w={618} h={146} use={item_territory_log}>
    <node margins={whole}>
      <RoleHead scale={0.86} x={-242} y={2} />
      <RoleHead name="item_role_head_robot" scale={0.86} x={-242} y={2} />
      <Text role="heading" size={29} name="nickName" w={330} h={38} align="left" ax={0} x={-178} y={36} />
      <Text role="gain" name="green" {...sentence} />
      <Text role="lack" name="red" {...sentence} />
      <Text role="note" name="time" x={230} y={38} />
      <SmallButton name="btn_strike" tone="gold" w={124} text="反击" x={230} y={-18} click={calls('click')} />
    </node>
  </sprite>
));
