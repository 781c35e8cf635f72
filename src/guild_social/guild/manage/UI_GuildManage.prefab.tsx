import { prefab } from '../../../engine';
import { DangerButton, GoButton, OpenButton, Panel, Popup, Row } from '../../../ui/kit';
import { MemberCard } from '../members/MemberRow';
import { UI_GuildManage } from './UI_GuildManage';

const w = 192;

export default prefab(() => (
  <Popup name="UI_GuildManage" use={UI_GuildManage} title="UI_Title_GuildInfo">
    <MemberCard />
    <Panel kind="inset" gap={18} padding={{ top: 28, bottom: 26 }}>
      <Row justify="center">
        <OpenButton name="btn_guild_info" w={w} text="公会信息" />
        <OpenButton name="btn_guild_log" w={w} text="公会日志" />
        <DangerButton name="btn_guild_quit" w={w} text="退出公会" />
        <DangerButton name="btn_guild_dismiss" w={w} text="解散公会" active={false} />
      </Row>
      <GoButton name="btn_guild_notice_update" w={230} text="Guild_Tips17" active={false} />
    </Panel>
  </Popup>
));
