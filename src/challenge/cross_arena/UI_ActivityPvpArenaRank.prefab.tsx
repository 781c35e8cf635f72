import { prefab } from '../../engine';
import { RankHeads, RankRow, RankSelfRow } from '../../guild_social/rank/RankRows';
import { EmptyState, List, Panel, Popup } from '../../ui/kit';
import { ActivityPvpArenaRankCell } from './playerCards';
import { UI_ActivityPvpArenaRank } from './UI_ActivityPvpArenaRank';

export default prefab(() => (
  <Popup
    name="UI_ActivityPvpArenaRank"
    use={UI_ActivityPvpArenaRank}
    title="txt_heros_canyon_25"
    height="screen"
    gap={8}
  >
    <RankHeads />
    <Panel kind="inset" grow padding={10}>
      <List name="root_list" gap={4}>
        <RankRow name="activity_pvpArena_rank_cell" h={130} use={ActivityPvpArenaRankCell} />
      </List>
      <EmptyState name="root_empty" text="txt_rank_no_user" margins={{ x: 0, y: 0 }} active={false} />
    </Panel>
    <RankSelfRow />
  </Popup>
));
