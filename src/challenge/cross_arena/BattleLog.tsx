import { type Element, prefab, register } from '../../engine';
import { DayLogCell, DayLogLine, DayLogList, type FightLine, FightLogItem, showDayLog } from '../../ui/lists/DayLog';
import type { UIbase } from '../../ui/window/UIbase';

const mostLines = 200;

interface Fighter {
  userName: string;
  serveiceName: string;
}

export type LogLine = FightLine<Fighter>;

/** One fight with its time. */
export class ActivityPvpArenaBattleLogItem extends FightLogItem<Fighter> {
  static {
    register(ActivityPvpArenaBattleLogItem, 'ActivityPvpArenaBattleLogItem');
  }

  protected homeOf({ serveiceName }: Fighter): string {
    return serveiceName;
  }
}

const lineLayout = prefab(() => <DayLogLine name="activity_pvpArena_log_item" use={ActivityPvpArenaBattleLogItem} />);

/** The fights of one day. */
export class ActivityPvpArenaBattleLogCell extends DayLogCell {
  static {
    register(ActivityPvpArenaBattleLogCell, 'ActivityPvpArenaBattleLogCell');
  }

  protected readonly lineLayout = lineLayout;
}

/** Shows the newest fights, newest first, in the `BattleLogList` of a window. */
export function showBattleLog(owner: UIbase, lines: readonly LogLine[]): void {
  showDayLog(owner, [...lines].sort((a, b) => b.time - a.time).slice(0, mostLines));
}

export function BattleLogList(): Element {
  const cell = { name: 'activity_pvpArena_log_cell', use: ActivityPvpArenaBattleLogCell };
  return <DayLogList cell={cell} empty="txt_heros_canyon_52" />;
}
