import { prefab } from '../../engine';
import { item_dropRes } from './item_dropRes';

export default prefab(() => <sprite name="item_exp" src="Common/ic_res_exp" w={46} h={46} use={item_dropRes} />);
