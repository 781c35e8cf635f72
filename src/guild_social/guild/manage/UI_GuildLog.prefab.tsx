import { prefab } from '../../../engine';
import { PlaceHead, Popup } from '../../../ui/kit';
import { DayLogList } from '../../../ui/lists/DayLog';
import { GuildLogCell } from './GuildLogCell';
import { UI_GuildLog } from './UI_GuildLog';

export default prefab(() => (
  <Popup name="UI_GuildLog" use={UI_GuildLog} title="UI_Title_GuildLog" height="screen">
    <PlaceHead place="scenery/band_castle" keeper="Spine/Partner/scholar" says="txt_guild_log_tips" />
    <DayLogList cell={{ name: 'guild_log_cell', use: GuildLogCell }} empty="txt_guild_logs_empty" />
  </Popup>
));
