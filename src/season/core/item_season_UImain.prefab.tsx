import { item_funUnlockCtr } from '../../adventure/item_funUnlockCtr';
import { EUnlockId } from '../../core/Enums';
import { clickOf, prefab } from '../../engine';
import { Badge, colors } from '../../ui/kit';
import { Countdown } from '../../ui/widgets/Countdown';
import { item_season_UImain } from './item_season_UImain';

export default prefab(() => (
  <node
    name="item_season_UImain"
    w={130}
    h={130}
    use={[item_season_UImain, [item_funUnlockCtr, { unlockId: EUnlockId.seasons }]]}
  >
    <button name="root" w={130} h={130} click={clickOf(item_season_UImain, 'click')}>
      <sprite name="icon" w={94} h={94} y={21} />
      <shape color={colors.night} radius={14} w={118} h={56} y={-37} />
      <Countdown name="txt_timer" rich role="pill" size={25} lineHeight={26} align="center" w={130} y={-37} />
      <Badge of="SEASON_ENTRACE" right={18} top={8} />
    </button>
  </node>
));
