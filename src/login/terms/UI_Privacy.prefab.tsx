import { prefab } from '../../engine';
import { RichText } from '../../ui/kit';
import { LongText, textWidth } from './LongText';
import { UI_Privacy } from './UI_Privacy';

export default prefab(() => (
  <LongText name="UI_Privacy" use={UI_Privacy} title="隐私政策">
    <RichText name="lb_txt" size={25} lineHeight={38} align="left" w={textWidth} active={false} />
  </LongText>
));
