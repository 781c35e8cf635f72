import { prefab } from '../../../engine';
import { ListWell, Popup, Row, SmallButton } from '../../../ui/kit';
import { Line, Power } from '../parts';
import { GuildApplyItem } from './GuildApplyItem';
import { JoinSettings } from './JoinSettingsPanel';
import { PlayerRow } from './MemberRow';
import { UI_GuildApplyList } from './UI_GuildApplyList';

export default prefab(() => (
  <Popup name="UI_GuildApplyList" use={UI_GuildApplyList} title="UI_Title_GuildApplyList" height="screen">
    <ListWell empty="txt_no_guild_apply_list" gap={6}>
      <PlayerRow name="guild_apply_item" use={GuildApplyItem} h={120}>
        <column grow w={10} gap={4} padding={{ left: 4 }}>
          <Line size={28} name="txt_name" />
          <Row gap={4}>
            <Line role="note" name="txt_level" w={70} h={32} />
            <Power />
          </Row>
        </column>
        <SmallButton name="btn_decline" tone="red" text="拒绝" w={108} />
        <SmallButton name="btn_agree" text="同意" w={108} />
      </PlayerRow>
    </ListWell>
    <Row justify="end">
      <SmallButton name="btn_decline_all" tone="red" text="一键拒绝" />
    </Row>
    <JoinSettings />
  </Popup>
));
