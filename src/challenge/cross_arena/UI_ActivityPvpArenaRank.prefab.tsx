import { prefab } from '../../engine';
import { RankHeads, RankRow, RankSelfRow } from '../../guild_social/rank/RankRows';
import { ListWell, Popup } from '../../ui/kit';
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
    <ListWell gap={4} empty="txt_rank_no_user">
      <RankRow name="activity_pvpArena_rank_cell" h={130} use={ActivityPvpArenaRankCell} />
    </ListWell>
    <RankSelfRow />
  </Popup>
));
