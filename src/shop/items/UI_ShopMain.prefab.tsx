import { prefab } from '../../engine';
import { GoodsLayout } from './GoodsLayout';
import { UI_ShopMain } from './UI_ShopMain';

export default prefab(() => (
  <GoodsLayout name="UI_ShopMain" use={UI_ShopMain} title="商店" titleName="lb_window_title" />
));
