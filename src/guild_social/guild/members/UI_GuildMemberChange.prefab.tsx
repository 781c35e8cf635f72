import { type Element, prefab } from '../../../engine';
import { DangerButton, Popup, Row, Text } from '../../../ui/kit';
import { MemberCard } from './MemberRow';
import { UI_GuildMemberChange } from './UI_GuildMemberChange';

function JobButton({ job, icon, text }: { job: string; icon: string; text?: string }): Element {
  return (
    <button name={`btn_${job}`} w={190} h={176}>
      <node y={22}>
        <sprite src="ui/round_blue" w={124} h={124} />
        <sprite src={icon} w={76} h={76} y={6} />
      </node>
      <Text name={`txt_${job}`} text={text ?? ''} y={-66} />
    </button>
  );
}

export default prefab(() => (
  <Popup name="UI_GuildMemberChange" use={UI_GuildMemberChange} title="UI_Title_GuildMemberChange" gap={22} companion>
    <MemberCard />
    <Row justify="center">
      <JobButton job="leader" icon="UIMainWin/UI_Guild/icon_leader" text="txt_guild_job_exchange_to_leader" />
      <JobButton job="vice_leader" icon="UIMainWin/UI_Guild/icon_vice" />
      <JobButton job="member" icon="UIMainWin/UI_Guild/icon_member" text="txt_job_3" />
    </Row>
    <DangerButton name="btn_kick_out" w={260} text="踢出公会" />
  </Popup>
));
