import { prefab } from '../../engine';
import { ListWell, Popup, Text } from '../../ui/kit';
import { ActivityPvpArenaServersCell, UI_ActivityPvpArenaServers } from './UI_ActivityPvpArenaServers';

export default prefab(() => (
  <Popup
    name="UI_ActivityPvpArenaServers"
    use={UI_ActivityPvpArenaServers}
    title="txt_pvp_arena_05"
    w={600}
    height={672}
  >
    <ListWell gap={4}>
      <row
        name="activity_pvpArena_servers_cell"
        src="ui/row"
        w={528}
        h={130}
        gap={24}
        padding={{ left: 34, bottom: 4 }}
        use={ActivityPvpArenaServersCell}
      >
        <sprite src="UIMainWin/UI_Arena/ic_server" w={80} h={80} />
        <Text role="heading" name="txt_name" />
      </row>
    </ListWell>
  </Popup>
));
