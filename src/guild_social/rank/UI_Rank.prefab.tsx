import { prefab } from '../../engine';
import { ListWell, Popup } from '../../ui/kit';
import { RankPodium } from './RankPodium';
import { RankHeads, RankSelfRow } from './RankRows';
import { UI_Rank } from './UI_Rank';

export default prefab(() => (
  <Popup
    name="UI_Rank"
    use={UI_Rank}
    title="txt_rank"
    height="screen"
    gap={8}
    padding={{ left: 26, right: 26, top: 64, bottom: 32 }}
  >
    <RankPodium prefix="item_rankTowerTop" />
    <RankHeads />
    <ListWell name="scrollView" cell="item_rank" gap={4} empty="txt_rank_no_user" />
    <RankSelfRow />
  </Popup>
));
