import { type Element, type LayoutProps, whole } from '../../../engine';
import { RoleHead } from '../../../hero/heads/RoleHead';
import { Panel, Row, SmallButton, Text } from '../../../ui/kit';
import { Line, Power } from '../parts';
import { GuildMemberItem, MemberView } from './GuildMemberItem';

/** Widths of the hall's last two columns, for its rows and their captions. */
export const columns = { status: 116, contribution: 168 } as const;

/** A player's head with the mark of the job, as `showPlayer` and `showJob` fill it. */
function MemberHead({ scale = 0.8 }: { scale?: number }): Element {
  return (
    <node w={120 * scale} h={120 * scale}>
      <RoleHead scale={scale} />
      <node name="root_job" w={84} h={32} margins={{ x: 0, bottom: -6 }} active={false}>
        <sprite name="sp_job" margins={whole} />
        <Text role="count" size={20} name="txt_job" y={1} />
      </node>
    </node>
  );
}

/** One member at the top of a window. */
export function MemberCard(): Element {
  return (
    <Panel padding={{ left: 26, right: 26, top: 18, bottom: 24 }}>
      <Row gap={22}>
        <MemberHead scale={1} />
        <column grow w={10} gap={10} align="start">
          <Line role="heading" name="txt_name" h={44} />
          <Power />
        </column>
      </Row>
    </Panel>
  );
}

/** The frame of a list's cell about a player. */
export function PlayerRow({ children, ...props }: LayoutProps): Element {
  return (
    <row src="ui/row" w={618} h={122} gap={8} padding={{ left: 16, right: 14, bottom: 4 }} {...props}>
      <MemberHead />
      {children}
    </row>
  );
}

/** The layout of a `GuildMemberItem`. */
export function MemberRow({ view }: { view: MemberView }): Element {
  const isInfo = view === MemberView.info;
  return (
    <PlayerRow name="guild_member_item" use={[GuildMemberItem, { __showType__: view }]}>
      <column grow w={10} gap={4} align="start" padding={{ left: 4 }}>
        <Line size={28} name="txt_name" />
        {isInfo ? <Line role="note" name="txt_level" h={32} /> : <Power />}
      </column>
      {isInfo
        ? [<Power />]
        : [
            <Text size={24} name="txt_status" w={columns.status} h={34} />,
            <column w={columns.contribution} gap={4}>
              <Text size={24} name="txt_contribute" w={columns.contribution} h={32} />
              <SmallButton name="btn_kick_out" tone="red" text="踢出公会" h={52} active={false} />
              <SmallButton name="btn_job_exchange" tone="blue" text="职位变更" h={52} active={false} />
            </column>,
          ]}
    </PlayerRow>
  );
}
