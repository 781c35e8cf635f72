import { i18nLanguage } from '../../core/language';
import { G_TimerData } from '../../core/TimerData';
import { type Element, escapeText, Label, type NodeProps, type prefab, RichText as Rich } from '../../engine';
import { EmptyState, List, Panel, RichText, Section, Stamp, Text } from '../kit';
import { UIbase } from '../window/UIbase';
import { InfiniteCell } from './InfiniteCell';
import { InfiniteList } from './InfiniteList';

// A log by days. A feature derives its line and its cell, lays out a `DayLogList` and calls `showDayLog`.

const dateHeight = 50;
const lineGap = 6;

export interface TimedLine {
  /** Server seconds. */
  time: number;
}

interface LogDay {
  /** Such as "2026-03-04", in the server's time zone. */
  date: string;
  list: TimedLine[];
}

/** The days keep the order in which they first appear. */
function logDays(lines: readonly TimedLine[]): LogDay[] {
  const days = new Map<string, LogDay>();
  for (const line of lines) {
    const { year, month, day } = G_TimerData.convertTimestampToTimeZone(line.time);
    const date = `${year}-${month}-${day}`;
    if (!days.has(date)) days.set(date, { date, list: [] });
    days.get(date)!.list.push(line);
  }
  return [...days.values()];
}

const shortest = 68;

/** One event with its time. Its layout is a `DayLogLine`. */
export abstract class DayLogItem<Line extends TimedLine = TimedLine> extends UIbase {
  /** Rich text: what players wrote must be escaped. */
  protected abstract describe(line: Line): string;

  /** How the fight ended, where the line tells of one: a stamp says so. */
  protected won?(line: Line): boolean;

  override async Show(line: Line): Promise<void> {
    const { hour, minute } = G_TimerData.convertTimestampToTimeZone(line.time);
    const won = this.won?.(line);
    this.part('txt_time', Label).text = `${hour}:${minute}`;
    this.part('sp_won').active = won === true;
    this.part('sp_lost').active = won === false;
    const words = this.part('rtxt_desc', Rich);
    words.maxWidth = won === undefined ? 486 : 420;
    words.text = this.describe(line);
    this.node.height = Math.max(shortest, words.node.height + 28);
  }

  /** The text may wrap. */
  GetItemSize(): number {
    return this.node.height;
  }
}

export interface FightLine<Fighter> extends TimedLine {
  attack: Fighter;
  defense: Fighter;
  /** The attacker won. */
  isWin: boolean;
  /** The player's side was attacked. */
  defended?: boolean;
}

/** One fight between players. The stamp tells how it ended for the player's side. */
export abstract class FightLogItem<Fighter extends { userName: string }> extends DayLogItem<FightLine<Fighter>> {
  /** The name of the guild or server that a player fought for. */
  protected abstract homeOf(fighter: Fighter): string;

  protected override won({ isWin, defended = false }: FightLine<Fighter>): boolean {
    return isWin !== defended;
  }

  protected describe({ attack, defense, isWin }: FightLine<Fighter>): string {
    return i18nLanguage(isWin ? 'txt_heros_canyon_53' : 'txt_heros_canyon_54', {
      user1: escapeText(attack.userName),
      user2: escapeText(defense.userName),
      guildName1: escapeText(this.homeOf(attack)),
      guildName2: escapeText(this.homeOf(defense)),
    });
  }
}

export function DayLogLine(props: NodeProps): Element {
  return (
    <sprite src="ui/row" w={598} h={shortest} ax={0} ay={1} x={10} {...props}>
      <Text role="note" size={25} name="txt_time" ax={0} margins={{ left: 16, y: 2 }} />
      <RichText size={25} name="rtxt_desc" align="left" ax={0} margins={{ left: 94, y: 2 }} />
      <Stamp name="sp_won" won margins={{ right: 14, y: 2 }} active={false} />
      <Stamp name="sp_lost" won={false} margins={{ right: 14, y: 2 }} active={false} />
    </sprite>
  );
}

/** The events of one day. */
export abstract class DayLogCell extends InfiniteCell {
  /** A `DayLogLine` with the feature's `DayLogItem`. */
  protected abstract readonly lineLayout: ReturnType<typeof prefab>;
  private height = dateHeight;

  override UpdateContent({ date, list }: LogDay): void {
    const root = this.part('root_log_item');
    this.part('txt_date', Label).text = date;
    this.height = dateHeight;
    list.forEach((line, i) => {
      const node = root.children[i] ?? root.addChild(this.lineLayout.create());
      const item = node.get(DayLogItem)!;
      node.active = true;
      node.y = -this.height;
      void item.Show(line);
      this.height += item.GetItemSize() + lineGap;
    });
    for (const spare of root.children.slice(list.length)) spare.active = false;
  }

  /** The height that its content needs. */
  GetCellSize(): number {
    return this.height;
  }
}

function Day(props: NodeProps): Element {
  return (
    <node w={618} h={100} {...props}>
      <Section onTray textName="txt_date" text="" w={590} margins={{ x: 0, top: 2 }} />
      <node name="root_log_item" margins={{ left: 0, top: 0 }} />
    </node>
  );
}

/** `cell` has the name of the list's cell and the feature's `DayLogCell`; `empty` is what an empty log says. */
export function DayLogList({ cell, empty }: { cell: NodeProps; empty: string }): Element {
  return (
    <Panel kind="well" grow padding={10}>
      <Day {...cell} name="template" floating active={false} />
      <List name="root_list">
        <Day {...cell} />
      </List>
      <EmptyState name="root_empty" text={empty} margins={{ x: 0, y: 0 }} active={false} />
    </Panel>
  );
}

/** Fills the `DayLogList` of a window. What the player reads there already stays in its place. */
export function showDayLog(owner: UIbase, lines: readonly TimedLine[]): void {
  const days = logDays(lines);
  /** Measured on a cell that nobody sees. */
  const heightOf = (day: LogDay) => {
    const template = owner.part('template', DayLogCell);
    template.UpdateContent(day);
    return template.GetCellSize();
  };
  owner.part('root_empty').active = days.length === 0;
  owner.part('root_list', InfiniteList).setRows(days, ({ date }) => date, heightOf);
}
