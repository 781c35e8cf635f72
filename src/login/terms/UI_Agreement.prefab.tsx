import { prefab } from '../../engine';
import { Text } from '../../ui/kit';
import { LongText, textWidth } from './LongText';
import { UI_Agreement } from './UI_Agreement';

export default prefab(() => (
  <LongText name="UI_Agreement" use={UI_Agreement} title="用户协议">
    <Text name="lb_txt" size={25} lineHeight={38} align="left" w={textWidth} active={false} />
  </LongText>
));
