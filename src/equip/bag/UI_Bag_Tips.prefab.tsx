import { prefab } from '../../engine';
import { GoButton, Popup } from '../../ui/kit';
import { ItemContents, ItemHead } from './itemParts';
import { UI_Bag_Tips } from './UI_Bag_Tips';

export default prefab(() => (
  <Popup name="UI_Bag_Tips" use={UI_Bag_Tips} titleName="nameLbl" closeOutside>
    <ItemHead />
    <ItemContents />
    <GoButton name="btn_active" text="txt_bag_headframe_actived" />
  </Popup>
));
