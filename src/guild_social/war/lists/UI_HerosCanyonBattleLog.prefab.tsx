import { BattleLogList } from '../../../challenge/cross_arena/BattleLog';
import { prefab } from '../../../engine';
import { Popup } from '../../../ui/kit';
import { UI_HerosCanyonBattleLog } from './UI_HerosCanyonBattleLog';

export default prefab(() => (
  <Popup name="UI_HerosCanyonBattleLog" use={UI_HerosCanyonBattleLog} title="txt_heros_canyon_51" height={960}>
    <BattleLogList />
  </Popup>
));
