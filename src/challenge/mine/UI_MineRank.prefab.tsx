import { type Element, type LayoutProps, prefab } from '../../engine';
import {
  RankGuildRow,
  RankGuildSelfRow,
  RankHeads,
  RankRewardRow,
  RankRow,
  RankSelfRow,
} from '../../guild_social/rank/RankRows';
import { ListWell, Popup, Tabs } from '../../ui/kit';
import { Deadline } from './parts';
import { MineRankGuild, MineRankReward, MineRankUser, rankTabs, UI_MineRank } from './UI_MineRank';

const page = { w: 10, h: 10, grow: true, stretch: true, gap: 8, active: false };
const cellHeight = 134;

function Ranking({ who, empty, children, ...props }: LayoutProps & { who: string; empty: string }): Element {
  return (
    <column {...page} {...props}>
      <Deadline template="txt_mine_tips_23" />
      <RankHeads who={who} />
      <ListWell gap={2} empty={empty}>
        {children}
      </ListWell>
    </column>
  );
}

export default prefab(() => (
  <Popup name="UI_MineRank" use={UI_MineRank} title="txt_mine_tips_18" titleName="txt_title" height="screen" gap={10}>
    <Tabs tabs={rankTabs.map(({ text }, tab) => ({ name: `tab_${tab}`, text }))} />
    <Ranking name="mine_rank_user" use={MineRankUser} who="txt_user" empty="txt_rank_no_user">
      <RankRow name="mine_rank_user_cell" h={cellHeight} />
    </Ranking>
    <Ranking name="mine_rank_guild" use={MineRankGuild} who="txt_guild" empty="txt_rank_no_guild">
      <RankGuildRow name="mine_rank_guild_cell" h={cellHeight} />
    </Ranking>
    <column name="mine_rank_reward" use={MineRankReward} {...page}>
      <ListWell gap={2}>
        <RankRewardRow name="mine_rank_reward_cell" h={cellHeight} />
      </ListWell>
    </column>
    <RankSelfRow name="mine_rank_user_self" active={false} />
    <RankGuildSelfRow name="mine_rank_guild_self" active={false} />
  </Popup>
));
