import { prefab } from '../../../engine';
import { OpenButton, Panel, Popup, Row, SmallButton } from '../../../ui/kit';
import { MemberCard } from '../members/MemberRow';
import { UI_GuildManage } from './UI_GuildManage';

const w = 250;

export default prefab(() => (
  <Popup name="UI_GuildManage" use={UI_GuildManage} title="UI_Title_GuildInfo" companion>
    <MemberCard />
    <Panel kind="inset" gap={18} padding={{ top: 28, bottom: 26 }}>
      <Row justify="center" gap={24}>
        <OpenButton name="btn_guild_info" w={w} text="公会信息" />
        <OpenButton name="btn_guild_log" w={w} text="公会日志" />
      </Row>
      <OpenButton name="btn_guild_notice_update" w={w} text="Guild_Tips17" active={false} />
    </Panel>
    <Row justify="end">
      <SmallButton name="btn_guild_quit" tone="red" text="退出公会" />
      <SmallButton name="btn_guild_dismiss" tone="red" text="解散公会" active={false} />
    </Row>
  </Popup>
));
