import { prefab } from '../../../engine';
import { Popup, Text } from '../../../ui/kit';
import { DayLogList } from '../../../ui/lists/DayLog';
import { GuildLogCell } from './GuildLogCell';
import { UI_GuildLog } from './UI_GuildLog';

export default prefab(() => (
  <Popup name="UI_GuildLog" use={UI_GuildLog} title="UI_Title_GuildLog" height={960} gap={10}>
    <DayLogList cell={{ name: 'guild_log_cell', use: GuildLogCell }} empty="txt_guild_logs_empty" />
    <Text role="note" text="txt_guild_log_tips" />
  </Popup>
));
