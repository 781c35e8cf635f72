import { prefab } from '../../engine';
import { item_dropRes } from '../../equip/drops/item_dropRes';

/** On a pale disc, since the blue fish flies over water. */
export default prefab(() => (
  <shape name="item_fishingexp" color="#FFF3B0" radius={25} w={50} h={50} use={item_dropRes}>
    <sprite src="Common/ic_res_fish_exp" w={40} h={40} />
  </shape>
));
