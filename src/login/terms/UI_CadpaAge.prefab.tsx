import { prefab } from '../../engine';
import { Text } from '../../ui/kit';
import { LongText, textWidth } from './LongText';
import { UI_CadpaAge } from './UI_CadpaAge';

export default prefab(() => (
  <LongText name="UI_CadpaAge" use={UI_CadpaAge} title="适龄提示">
    <Text text="txt_ageratenotice_16" size={26} lineHeight={42} align="left" w={textWidth} />
  </LongText>
));
