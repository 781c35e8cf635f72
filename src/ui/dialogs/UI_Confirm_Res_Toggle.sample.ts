import { checkBoxType, EItemId } from '../../core/Enums';
import { supplyPlayer } from '../../data/player';
import type { Sample } from '../../gallery/sample';

export default {
  args: [checkBoxType.season_pet_refresh, EItemId.spar, '是否立即刷新自己的补给价格？', 50],
  before: () => supplyPlayer({ ownNum: () => 18 }),
  backdrop: 'BattleBG/scene_meadow',
} satisfies Sample;
