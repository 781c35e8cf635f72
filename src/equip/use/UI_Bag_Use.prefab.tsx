import { prefab } from '../../engine';
import { Popup, PrimaryButton } from '../../ui/kit';
import { CountSlider } from '../../ui/widgets/CountSlider';
import { ItemContents, ItemHead, itemPopupWidth } from '../bag/itemParts';
import { UI_Bag_Use } from './UI_Bag_Use';

export default prefab(() => (
  <Popup name="UI_Bag_Use" use={UI_Bag_Use} titleName="nameLbl" closeOutside w={itemPopupWidth}>
    <ItemHead />
    <ItemContents />
    <CountSlider name="sliderNode" />
    <PrimaryButton name="confirmBtn" text="使用" />
  </Popup>
));
