import { itemFrame } from '../../ui/effects/itemFrame';

export default itemFrame('item_effect_first', '#FFF3A0', true);
