import { i18nLanguage } from '../../core/language';
import { type Element, escapeText, prefab, register } from '../../engine';
import { DayLogCell, DayLogItem, DayLogLine, DayLogList, showDayLog, type TimedLine } from '../../ui/lists/DayLog';
import type { UIbase } from '../../ui/window/UIbase';

const mostLines = 200;

interface Fighter {
  userName: string;
  serveiceName: string;
}

export interface LogLine extends TimedLine {
  attack: Fighter;
  defense: Fighter;
  isWin: boolean;
}

/** One fight with its time. */
export class ActivityPvpArenaBattleLogItem extends DayLogItem<LogLine> {
  static {
    register(ActivityPvpArenaBattleLogItem, 'ActivityPvpArenaBattleLogItem');
  }

  protected override won({ isWin }: LogLine): boolean {
    return isWin;
  }

  protected describe({ attack, defense, isWin }: LogLine): string {
    return i18nLanguage(isWin ? 'txt_heros_canyon_53' : 'txt_heros_canyon_54', {
      user1: escapeText(attack.userName),
      user2: escapeText(defense.userName),
      guildName1: escapeText(attack.serveiceName),
      guildName2: escapeText(defense.serveiceName),
    });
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
export function showBattleLog(owner: UIbase, lines: readonly LogLine[], keepPosition = false): void {
  showDayLog(owner, [...lines].sort((a, b) => b.time - a.time).slice(0, mostLines), keepPosition);
}

export function BattleLogList(): Element {
  const cell = { name: 'activity_pvpArena_log_cell', use: ActivityPvpArenaBattleLogCell };
  return <DayLogList cell={cell} empty="txt_heros_canyon_52" />;
}
