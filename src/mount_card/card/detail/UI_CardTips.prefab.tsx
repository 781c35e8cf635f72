import { prefab } from '../../../engine';
import { NamePlate, Popup, Vista } from '../../../ui/kit';
import { CardPicture, SkillPanel } from '../cardFace';
import { UI_CardTips } from './UI_CardTips';

export default prefab(() => (
  <Popup name="UI_CardTips" title="卡片满级预览" use={UI_CardTips} closeOutside>
    <Vista picture="scenery/altar" h={430}>
      <NamePlate textName="nameLbl" margins={{ left: 18, top: 16 }} w={170} />
      <CardPicture w={250} y={4} ranked={false} />
    </Vista>
    <SkillPanel w={602} />
  </Popup>
));
