import { EShopId, EShopShowType } from '../../core/Enums';
import type { Sample } from '../../gallery/sample';
import { sampleShop } from '../sampleShopper';

export default {
  args: [EShopShowType.LOOTDROP_BOSS_SUMMON],
  before: () => sampleShop(EShopId.boss, { 100002: 5 }),
} satisfies Sample;
