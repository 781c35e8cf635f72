import { prefab, whole } from '../../engine';
import { RankPodium } from '../../guild_social/rank/RankPodium';
import { RankGuildRow, RankGuildSelfRow, RankHeads, RankRow, RankSelfRow } from '../../guild_social/rank/RankRows';
import { ListWell, Popup, Tabs, Tag } from '../../ui/kit';
import { WorldBossRankAngerItem, WorldBossRankDamageItem } from './rankItems';
import { bossRankTabs, UI_WorldBossRank, WorldBossRankAnger, WorldBossRankDamage } from './UI_WorldBossRank';

const page = { w: 10, h: 10, grow: true, stretch: true, gap: 6, active: false };

const Podium = () => <RankPodium prefix="item_rank_top_" scene="BattleBG/scene_temple" />;
const OwnFrame = () => <sprite name="sp_self" src="ui/row_on" margins={whole} z={-1} active={false} />;

export default prefab(() => (
  <Popup name="UI_WorldBossRank" use={UI_WorldBossRank} title="txt_rank" height="screen" gap={6}>
    <Tabs tabs={bossRankTabs} />
    <column name="worldBoss_rank_damage" use={WorldBossRankDamage} {...page}>
      <Podium />
      <RankHeads score="txt_damage" />
      <ListWell gap={2} empty="txt_rank_no_user">
        <RankRow name="worldBoss_rank_damage_item" h={110} use={WorldBossRankDamageItem}>
          <OwnFrame />
        </RankRow>
      </ListWell>
      <RankSelfRow h={84} />
    </column>
    <column name="worldBoss_rank_anger" use={WorldBossRankAnger} {...page}>
      <Podium />
      <RankHeads who="txt_guild" />
      <ListWell gap={2} empty="txt_rank_no_guild">
        <RankGuildRow name="worldBoss_rank_anger_item" h={110} use={WorldBossRankAngerItem}>
          <OwnFrame />
          <Tag name="root_defend" tone="blue" text="txt_worldboss_defends" small margins={{ top: -4, right: 4 }} />
          <Tag name="root_defend_next" text="txt_worldboss_defends_next" small margins={{ top: -4, right: 4 }} />
        </RankGuildRow>
      </ListWell>
      <RankGuildSelfRow h={84} />
    </column>
  </Popup>
));
