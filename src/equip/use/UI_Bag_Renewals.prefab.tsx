import { prefab } from '../../engine';
import { Popup, PrimaryButton, StatLine } from '../../ui/kit';
import { CountSlider } from '../../ui/widgets/CountSlider';
import { ItemHead, itemPopupWidth } from '../bag/itemParts';
import { UI_Bag_Renewals } from './UI_Bag_Renewals';

export default prefab(() => (
  <Popup name="UI_Bag_Renewals" use={UI_Bag_Renewals} titleName="nameLbl" closeOutside w={itemPopupWidth}>
    <ItemHead />
    <StatLine text="txt_renewals_get" gainName="txt_renewals_time" stretch />
    <CountSlider name="sliderNode" />
    <PrimaryButton name="btn_confirm" text="txt_renewals" />
  </Popup>
));
