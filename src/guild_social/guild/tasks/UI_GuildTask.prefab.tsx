import { prefab } from '../../../engine';
import { Column, ListWell, Popup, SmallButton, Tag, Text } from '../../../ui/kit';
import { RewardRow } from '../../../ui/widgets/RewardRow';
import { Line } from '../parts';
import { ActivityPanel } from './GuildActivityRewards';
import { GuildTaskItem } from './GuildTaskItem';
import { UI_GuildTask } from './UI_GuildTask';

const button = { w: 156, h: 60, active: false };

export default prefab(() => (
  <Popup name="UI_GuildTask" use={UI_GuildTask} title="UI_Title_GuildTask" height="screen">
    <Column name="root_activity_rewards" stretch>
      <ActivityPanel />
    </Column>
    <ListWell gap={6}>
      <row
        name="guild_task_item"
        use={GuildTaskItem}
        src="ui/row"
        w={618}
        h={163}
        padding={{ left: 20, right: 20, bottom: 4 }}
      >
        <column grow w={10} gap={6}>
          <Line name="txt_title" size={28} />
          <RewardRow name="root_rewards" align="start" />
        </column>
        <column gap={10}>
          <Text name="txt_progress" />
          <node w={button.w} h={button.h}>
            <SmallButton name="btn_rewards" text="txt_receive" {...button} />
            <SmallButton name="btn_rewards_free" icon="ui/video" text="免费" {...button} />
            <SmallButton name="btn_goto" tone="blue" text="txt_goto" {...button} />
            <Tag name="root_has_completed" tone="grey" text="已完成" active={false} />
          </node>
        </column>
      </row>
    </ListWell>
  </Popup>
));
