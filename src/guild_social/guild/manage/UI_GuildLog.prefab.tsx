import { prefab } from '../../../engine';
import { Popup, Text } from '../../../ui/kit';
import { ListWell } from '../parts';
import { LogCell } from './GuildLogCell';
import { UI_GuildLog } from './UI_GuildLog';

export default prefab(() => (
  <Popup name="UI_GuildLog" use={UI_GuildLog} title="UI_Title_GuildLog" height={960} gap={10}>
    <LogCell name="template" floating active={false} />
    <ListWell empty="txt_guild_logs_empty">
      <LogCell />
    </ListWell>
    <Text role="note" text="txt_guild_log_tips" />
  </Popup>
));
