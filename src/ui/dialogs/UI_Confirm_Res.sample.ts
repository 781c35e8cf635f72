import { EItemId } from '../../core/Enums';
import { supplyPlayer } from '../../data/player';
import type { Sample } from '../../gallery/sample';

export default {
  args: [EItemId.fishingrefresh, '是否立即刷新全部订单？', 2],
  before: () => supplyPlayer({ ownNum: () => 5 }),
  backdrop: 'BattleBG/scene_meadow',
} satisfies Sample;
