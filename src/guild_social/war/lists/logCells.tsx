import { i18nLanguage } from '../../../core/language';
import { escapeText, prefab, register } from '../../../engine';
import { DayLogCell, DayLogItem, DayLogLine, type TimedLine } from '../../../ui/lists/DayLog';

interface Fighter {
  guildName: string;
  userName: string;
}

export interface LogLine extends TimedLine {
  attack: Fighter;
  defense: Fighter;
  isWin: boolean;
}

/** One attack with its time. */
export class HerosCanyonBattleLogItem extends DayLogItem<LogLine> {
  static {
    register(HerosCanyonBattleLogItem, 'HerosCanyonBattleLogItem');
  }

  protected override won({ isWin }: LogLine): boolean {
    return isWin;
  }

  protected describe({ attack, defense, isWin }: LogLine): string {
    return i18nLanguage(isWin ? 'txt_heros_canyon_53' : 'txt_heros_canyon_54', {
      user1: escapeText(attack.userName),
      user2: escapeText(defense.userName),
      guildName1: escapeText(attack.guildName),
      guildName2: escapeText(defense.guildName),
    });
  }
}

const lineLayout = prefab(() => <DayLogLine name="heros_canyon_log_item" use={HerosCanyonBattleLogItem} />);

/** The attacks of one day. */
export class HerosCanyonBattleLogCell extends DayLogCell {
  static {
    register(HerosCanyonBattleLogCell, 'HerosCanyonBattleLogCell');
  }

  protected readonly lineLayout = lineLayout;
}
