import { type Element, type LayoutProps, whole } from '../../engine';
import { RoleHead } from '../../hero/heads/RoleHead';
import { Text } from '../../ui/kit';
import { RewardRow } from '../../ui/widgets/RewardRow';
import { GuildFlag } from '../guild/flag/GuildFlag';
import { RankCell, RankGuildCell, RankGuildSelfItem, RankRewardCell, RankSelfItem } from './rankCells';

// The rows of all rankings. A cell is inside its `List` or a layout of its own; `use` takes a subclass.

const placeWidth = 92;
const scoreWidth = 150;
const row = { src: 'ui/row', w: 618, h: 120, gap: 10, padding: { left: 12, right: 16, bottom: 4 } };

/** A medal or a number; `showPlace` fills it. */
export function Place({ w = placeWidth, children }: Pick<LayoutProps, 'w' | 'children'>): Element {
  return (
    <node w={w} h={76}>
      <sprite name="icon_medal" w={72} h={76} fit="inside" active={false} />
      <node name="root_rank_number">
        <Text role="heading" name="txt_rank" w={w} h={44} />
      </node>
      {children}
    </node>
  );
}

/** A player's job title; `showJob` fills it. */
export function JobBadge(props: LayoutProps): Element {
  return (
    <row name="job" h={40} gap={4} padding={{ left: 8, right: 14 }} {...props}>
      <sprite name="sp_job_frame" margins={whole} />
      <sprite name="sp_job" w={32} h={32} fit="inside" />
      <Text size={23} name="txt_job" />
    </row>
  );
}

const Score = () => <Text role="price" size={28} name="txt_score" w={scoreWidth} h={76} />;

interface RankHeadsProps extends Pick<LayoutProps, 'children'> {
  who?: string;
  score?: string;
  onTray?: boolean;
}

/** The heads of the columns, above the list. Children come before the last one, which is named "txt_score_head". */
export function RankHeads({
  who = 'txt_user',
  score = 'txt_score',
  onTray = false,
  children,
}: RankHeadsProps): Element {
  const role = onTray ? 'pill' : 'note';
  return (
    <row stretch h={34} gap={10} padding={{ left: 22, right: 26 }}>
      <Text role={role} size={23} text="txt_ranking" w={placeWidth} h={34} />
      <Text role={role} size={23} text={who} w={10} h={34} grow />
      {children}
      <Text role={role} size={23} name="txt_score_head" text={score} w={scoreWidth} h={34} />
    </row>
  );
}

/** Component `RankCell`. Children come before the score. */
export function RankRow({ children, ...props }: LayoutProps): Element {
  return (
    <row {...row} use={RankCell} {...props}>
      <Place />
      <node w={96} h={96}>
        <RoleHead scale={0.8} />
      </node>
      <column w={10} grow align="start" gap={4}>
        <Text size={29} name="txt_name" h={40} w={10} stretch align="left" />
        <JobBadge />
      </column>
      {children}
      <Score />
    </row>
  );
}

/** Component `RankGuildCell`. */
export function RankGuildRow({ children, ...props }: LayoutProps): Element {
  return (
    <row {...row} use={RankGuildCell} {...props}>
      <Place />
      <GuildFlag scale={0.44} />
      <Text size={29} name="txt_name" h={44} w={10} grow align="left" />
      {children}
      <Score />
    </row>
  );
}

/** Component `RankSelfItem`, below the list. */
export function RankSelfRow({ children, ...props }: LayoutProps): Element {
  return (
    <row
      name="root_rank_self"
      src="ui/row_on"
      stretch
      h={100}
      gap={10}
      padding={{ left: 22, right: 26, bottom: 4 }}
      use={RankSelfItem}
      {...props}
    >
      <Place>
        <Text name="txt_rank_none" text="txt_rank_none" active={false} />
      </Place>
      {children ?? <Text size={29} text="txt_rank_self" h={44} w={10} grow />}
      <Score />
    </row>
  );
}

/** Component `RankGuildSelfItem`, below the list. */
export function RankGuildSelfRow(props: LayoutProps): Element {
  return (
    <RankSelfRow name="root_rank_guild_self" use={RankGuildSelfItem} {...props}>
      <GuildFlag scale={0.38} />
      <Text size={29} name="txt_name" h={44} w={10} grow align="left" />
    </RankSelfRow>
  );
}

/** Component `RankRewardCell`. */
export function RankRewardRow(props: LayoutProps): Element {
  return (
    <row {...row} use={RankRewardCell} {...props}>
      <Place w={150} />
      <RewardRow name="root_reward" grow />
    </row>
  );
}
