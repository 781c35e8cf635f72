import { prefab } from '../../../engine';
import { PlaceHead, Popup } from '../../../ui/kit';
import { DayLogList } from '../../../ui/lists/DayLog';
import { HerosCanyonBattleLogCell } from './logCells';
import { UI_HerosCanyonBattleLog } from './UI_HerosCanyonBattleLog';

export default prefab(() => (
  <Popup name="UI_HerosCanyonBattleLog" use={UI_HerosCanyonBattleLog} title="txt_heros_canyon_51" height="screen">
    <PlaceHead place="scenery/band_castle" keeper="Spine/Hero/aye" foe="Spine/Hero/yeyu" />
    <DayLogList cell={{ name: 'heros_canyon_log_cell', use: HerosCanyonBattleLogCell }} empty="txt_heros_canyon_52" />
  </Popup>
));
