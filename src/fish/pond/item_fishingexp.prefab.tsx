import { prefab } from '../../engine';
import { item_dropRes } from '../../equip/drops/item_dropRes';

export default prefab(() => (
  <sprite name="item_fishingexp" src="Common/ic_res_fish_exp" w={46} h={46} use={item_dropRes} />
));
