import { prefab } from '../../engine';
import { Panel, Popup, PrimaryButton, Section } from '../../ui/kit';
import { RewardRow } from '../../ui/widgets/RewardRow';
import { ItemHead, itemPopupWidth } from '../bag/itemParts';
import { UI_Bag_Resolve } from './UI_Bag_Resolve';

export default prefab(() => (
  <Popup name="UI_Bag_Resolve" use={UI_Bag_Resolve} titleName="nameLbl" closeOutside w={itemPopupWidth}>
    <ItemHead />
    <Section text="txt_resolve_get" />
    <Panel kind="inset">
      <RewardRow name="rootRewards" iconScale={0.9} />
    </Panel>
    <PrimaryButton name="btn_resolve" text="txt_resolve" />
  </Popup>
));
