import { prefab } from '../../engine';
import { colors, Text } from '../kit';
import { digitHeight, item_powerChange_powerNum } from './item_powerChange_powerNum';

/** The strip begins anew with its first digits, so that it seems to have no end. */
const strip = '012345678901';

export default prefab(() => (
  <mask name="item_powerChange_powerNum" w={26} h={digitHeight} use={item_powerChange_powerNum}>
    <node name="nums">
      {Array.from(strip, (digit, i) => (
        <Text role="sceneLarge" size={38} color={colors.shine} text={digit} y={i * digitHeight} />
      ))}
    </node>
    <sprite name="turning" src="ui/glow" w={40} h={60} color="#FFF2B0" opacity={110} active={false} />
  </mask>
));
