import { prefab } from '../../../engine';
import { Popup, Text } from '../../../ui/kit';
import { CardPicture, SkillPanel } from '../cardFace';
import { UI_CardTips } from './UI_CardTips';

export default prefab(() => (
  <Popup name="UI_CardTips" title="卡片满级预览" use={UI_CardTips} w={650} closeOutside>
    <Text role="heading" size={40} name="nameLbl" />
    <CardPicture w={280} ranked={false} />
    <SkillPanel w={562} />
  </Popup>
));
