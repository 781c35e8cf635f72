import type { Sample } from '../../gallery/sample';
import { sampleShopper } from '../sampleShopper';

export default {
  before: () => sampleShopper({ shopList: [{ ShopId: 2, buyList: [{ goodsId: 1, buyNum: 2 }] }] }),
} satisfies Sample;
