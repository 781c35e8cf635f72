import { type Element, type Use, whole } from '../../engine';
import { RankHeads, RankRewardRow, RankRow, RankSelfRow } from '../../guild_social/rank/RankRows';
import { EmptyState, List, Panel, RichText } from '../../ui/kit';
import { SeasonTabs } from '../window/SeasonTab';
import { SeasonRankContent } from './SeasonRankContent';
import { SeasonRankRewardContent } from './SeasonRankRewardContent';

export interface SeasonRankPageProps {
  name: string;
  /** `SeasonRank` or a subclass. */
  use: Use;
  /** The label of the first tab. */
  listTab?: string;
  /** The hint below the list, which the class makes a link. */
  tips?: string;
}

/** The layout of a `SeasonRank`. */
export function SeasonRankPage({ name, use, listTab = 'txt_season_02', tips }: SeasonRankPageProps): Element {
  return (
    <node name={name} w={638} h={915} use={use}>
      <Panel kind="well" w={10} h={10} margins={whole} gap={8} padding={10}>
        <SeasonTabs tabs={[{ text: listTab }, { text: 'txt_season_03' }]} />
        <node w={10} h={10} grow stretch>
          <column name="content_0" w={10} h={10} margins={whole} use={SeasonRankContent}>
            <RankHeads onTray />
            <List name="root_list">
              <RankRow name="season_rank_cell" h={124} />
            </List>
            <EmptyState name="root_empty" text="txt_rank_no_user" floating active={false} />
          </column>
          <column name="content_1" w={10} h={10} margins={whole} use={SeasonRankRewardContent}>
            <List name="root_list">
              <RankRewardRow name="season_rank_reward_cell" h={115} />
            </List>
          </column>
        </node>
        <RankSelfRow name="root_self" />
        {tips && (
          <button name="btn_tips" w={600} h={40}>
            <RichText role="pill" text={tips} />
          </button>
        )}
      </Panel>
    </node>
  );
}
