import { i18nLanguage } from '../../core/language';
import { G_TimerData } from '../../core/TimerData';
import { type Element, escapeText, Label, type NodeProps, prefab, RichText as Rich, register } from '../../engine';
import { EmptyState, List, Panel, RichText, Section, Text } from '../../ui/kit';
import { InfiniteCell } from '../../ui/lists/InfiniteCell';
import { InfiniteList } from '../../ui/lists/InfiniteList';
import { UIbase } from '../../ui/window/UIbase';

const mostLines = 200;
const dateHeight = 50;
const lineGap = 10;

interface Fighter {
  userName: string;
  /** His server, or his guild. */
  serveiceName: string;
}

export interface LogLine {
  /** Server seconds. */
  time: number;
  attack: Fighter;
  defense: Fighter;
  isWin: boolean;
}

interface LogDay {
  /** Such as "2026-03-04", in the server's time zone. */
  date: string;
  list: LogLine[];
}

/** The newest lines by days, newest first. */
export function logDays(lines: readonly LogLine[]): LogDay[] {
  const days: LogDay[] = [];
  for (const line of [...lines].sort((a, b) => b.time - a.time).slice(0, mostLines)) {
    const { year, month, day } = G_TimerData.convertTimestampToTimeZone(line.time);
    const date = `${year}-${month}-${day}`;
    if (days.at(-1)?.date !== date) days.push({ date, list: [] });
    days.at(-1)!.list.push(line);
  }
  return days;
}

/** One fight with its time. */
export class ActivityPvpArenaBattleLogItem extends UIbase {
  static {
    register(ActivityPvpArenaBattleLogItem, 'ActivityPvpArenaBattleLogItem');
  }

  /** Of its text, which may wrap. */
  get height(): number {
    return this.part('rtxt_desc').height;
  }

  override async Show({ time, attack, defense, isWin }: LogLine): Promise<void> {
    const { hour, minute } = G_TimerData.convertTimestampToTimeZone(time);
    this.part('txt_time', Label).text = `${hour}:${minute}`;
    this.part('rtxt_desc', Rich).text = i18nLanguage(isWin ? 'txt_heros_canyon_53' : 'txt_heros_canyon_54', {
      user1: escapeText(attack.userName),
      user2: escapeText(defense.userName),
      guildName1: escapeText(attack.serveiceName),
      guildName2: escapeText(defense.serveiceName),
    });
  }
}

const lineLayout = prefab(() => (
  <node name="activity_pvpArena_log_item" use={ActivityPvpArenaBattleLogItem}>
    <Text role="note" size={25} name="txt_time" ax={0} ay={1} x={20} />
    <RichText size={25} name="rtxt_desc" align="left" ax={0} ay={1} x={104} w={500} />
  </node>
));

/** The fights of one day. */
export class ActivityPvpArenaBattleLogCell extends InfiniteCell {
  static {
    register(ActivityPvpArenaBattleLogCell, 'ActivityPvpArenaBattleLogCell');
  }

  /** What its content needs. */
  height = dateHeight;

  override UpdateContent({ date, list }: LogDay): void {
    const root = this.part('root_log_item');
    this.part('txt_date', Label).text = date;
    this.height = dateHeight;
    list.forEach((line, i) => {
      const node = root.children[i] ?? root.addChild(lineLayout.create());
      const item = node.get(ActivityPvpArenaBattleLogItem)!;
      node.active = true;
      node.y = -this.height;
      void item.Show(line);
      this.height += item.height + lineGap;
    });
    for (const spare of root.children.slice(list.length)) spare.active = false;
  }
}

function LogCell(props: NodeProps): Element {
  return (
    <node name="activity_pvpArena_log_cell" w={618} h={100} {...props} use={ActivityPvpArenaBattleLogCell}>
      <Section textName="txt_date" text="" w={590} margins={{ x: 0, top: 2 }} />
      <node name="root_log_item" margins={{ left: 0, top: 0 }} />
    </node>
  );
}

/** Shows fights by days in the `BattleLogList` of a window. */
export function showBattleLog(owner: UIbase, lines: readonly LogLine[], keepPosition = false): void {
  const days = logDays(lines);
  // Each day is measured once on a cell that nobody sees.
  const template = owner.part('template', ActivityPvpArenaBattleLogCell);
  const heights = days.map(day => {
    template.UpdateContent(day);
    return template.height;
  });
  const list = owner.part('root_list', InfiniteList);
  const offset = list.getScrollView()?.offset;
  owner.part('root_empty').active = days.length === 0;
  list.Init({ GetCellNumber: () => days.length, GetCellSize: i => heights[i]!, GetCellData: i => days[i] });
  if (keepPosition && offset) list.getScrollView()?.scrollTo(offset);
}

export function BattleLogList(): Element {
  return (
    <Panel kind="inset" grow padding={10}>
      <LogCell name="template" floating active={false} />
      <List name="root_list">
        <LogCell />
      </List>
      <EmptyState name="root_empty" text="txt_heros_canyon_52" margins={{ x: 0, y: 0 }} active={false} />
    </Panel>
  );
}
