import { prefab, register } from '../../../engine';
import { DayLogCell, DayLogLine, type FightLine, FightLogItem } from '../../../ui/lists/DayLog';

interface Fighter {
  guildName: string;
  userName: string;
}

export type LogLine = FightLine<Fighter>;

/** One attack with its time. */
export class HerosCanyonBattleLogItem extends FightLogItem<Fighter> {
  static {
    register(HerosCanyonBattleLogItem, 'HerosCanyonBattleLogItem');
  }

  protected homeOf({ guildName }: Fighter): string {
    return guildName;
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
