import { type Element, prefab } from '../../../engine';
import { Bar, Column, ListWell, OpenButton, Popup, RoundButton, Row, Text } from '../../../ui/kit';
import { GuildRules } from '../parts';
import { GuildDetails, Written } from '../search/GuildDetails';
import { MemberView } from './GuildMemberItem';
import { columns, MemberRow } from './MemberRow';
import { UI_GuildLounge } from './UI_GuildLounge';

function EditButton({ name }: { name: string }): Element {
  return <RoundButton name={name} tone="blue" icon="UIMainWin/UI_Guild/icon_edit" w={52} active={false} />;
}

export default prefab(() => (
  <Popup name="UI_GuildLounge" use={UI_GuildLounge} title="UI_Title_GuildLounge" height="screen" gap={10}>
    <GuildDetails beside={<EditButton name="btn_rename" />}>
      <Row gap={4} padding={{ left: 8, bottom: 4 }}>
        <Text role="note" size={24} text="公会经验：" />
        <Bar name="bar_exp" tone="blue" textName="txt_exp" w={470} />
      </Row>
      <Written caption="Guild_Tips15" name="txt_announce" />
      <Written caption="Guild_Tips16" name="txt_notice">
        <EditButton name="btn_notice_update" />
      </Written>
    </GuildDetails>
    <Column stretch grow h={10} gap={4}>
      <Row gap={8} padding={{ left: 24, right: 24 }}>
        <Text role="note" text="txt_guild_member" grow w={10} h={32} />
        <Text role="note" text="txt_guild_member_online_time" w={columns.status} h={32} />
        <Text role="note" text="txt_guild_contribute_log" w={columns.contribution} h={32} />
      </Row>
      <ListWell gap={6}>
        <MemberRow view={MemberView.management} />
      </ListWell>
    </Column>
    <Row justify="center" gap={80} padding={{ left: 190 }}>
      <OpenButton name="btn_manage" w={230} text="管理" />
      <GuildRules />
    </Row>
  </Popup>
));
