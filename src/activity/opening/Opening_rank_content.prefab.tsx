import { type Element, prefab, ToggleGroup, whole } from '../../engine';
import { RankHeads, RankRewardRow, RankRow } from '../../guild_social/rank/RankRows';
import { List, Panel, space, Text } from '../../ui/kit';
import { item_rank_opening, item_reward_opening, Opening_rank_content } from './openingPages';

function Choice({ name, text, checked = false }: { name: string; text: string; checked?: boolean }): Element {
  return (
    <toggle name={name} w={190} h={54} transition="none" checked={checked}>
      <sprite name="Off" src="ui/small_grey" margins={whole} />
      <sprite name="Checkmark" src="ui/small_blue" margins={whole} active={false} />
      <Text role="smallButton" text={text} y={4} />
    </toggle>
  );
}

const filling = { w: 10, h: 10, grow: true, stretch: true, gap: 6 };

export default prefab(() => (
  <Panel
    name="Opening_rank_content"
    use={Opening_rank_content}
    kind="well"
    w={space.inner}
    h={800}
    gap={8}
    padding={10}
  >
    <row gap={16} use={ToggleGroup}>
      <Choice name="toggle_rank" text="竞速榜单" checked />
      <Choice name="toggle_reward" text="竞速奖励" />
    </row>
    <column name="root_rank" {...filling}>
      <RankHeads onTray who="玩家信息" score="关卡" />
      <List name="root_list" gap={6}>
        <RankRow name="item_rank_opening" use={item_rank_opening} />
      </List>
      <RankRow name="root_rank_self" src="ui/row_on" use={item_rank_opening} />
    </column>
    <column name="root_reward" {...filling} active={false}>
      <List name="list_reward" gap={6}>
        <RankRewardRow name="item_reward_opening" use={item_reward_opening} />
      </List>
    </column>
  </Panel>
));
