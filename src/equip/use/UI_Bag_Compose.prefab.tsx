import { prefab } from '../../engine';
import { Popup, PrimaryButton, StatLine } from '../../ui/kit';
import { CountSlider } from '../../ui/widgets/CountSlider';
import { ItemHead, itemPopupWidth } from '../bag/itemParts';
import { UI_Bag_Compose } from './UI_Bag_Compose';

export default prefab(() => (
  <Popup name="UI_Bag_Compose" use={UI_Bag_Compose} titleName="nameLbl" closeOutside w={itemPopupWidth}>
    <ItemHead />
    <StatLine text="消耗碎片" valueName="piecesLbl" stretch />
    <CountSlider name="sliderNode" />
    <PrimaryButton name="confirmBtn" text="合成" />
  </Popup>
));
