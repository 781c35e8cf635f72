import { item_funUnlockCtr } from '../../adventure/item_funUnlockCtr';
import { EUnlockId } from '../../core/Enums';
import { clickOf, prefab } from '../../engine';
import { Badge } from '../../ui/kit';
import { Countdown } from '../../ui/widgets/Countdown';
import { item_season_UImain } from './item_season_UImain';

export default prefab(() => (
  <node
    name="item_season_UImain"
    w={130}
    h={146}
    use={[item_season_UImain, [item_funUnlockCtr, { unlockId: EUnlockId.KEY_69 }]]}
  >
    <button name="root" w={130} h={146} click={clickOf(item_season_UImain, 'click')}>
      <sprite name="icon" w={109} h={100} y={23} />
      <sprite src="ui/pill_night" w={130} h={52} y={-46} />
      <Countdown name="txt_timer" rich role="pill" size={19} align="center" w={130} y={-46} />
      <Badge of="SEASON_ENTRACE" right={14} top={8} />
    </button>
  </node>
));
