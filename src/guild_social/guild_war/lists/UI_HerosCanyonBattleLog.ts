import { DATA_CHANGE, EHerosCanyonMatchGuildType as Side } from '../../../core/Enums';
import { register } from '../../../engine';
import { showDayLog } from '../../../ui/lists/DayLog';
import { PopWindow } from '../../../ui/window/PopWindow';
import { G_HerosCanyonData } from '../HerosCanyonData';
import type { LogLine } from './logCells';

const mostLines = 200;

/** The fights of the player's room, by days. */
export class UI_HerosCanyonBattleLog extends PopWindow {
  static {
    register(UI_HerosCanyonBattleLog, 'UI_HerosCanyonBattleLog');
  }

  override _onLoad(): void {
    this.onChangeOf(DATA_CHANGE.HEROS_CANYON, () => this.isClose || this.load());
  }

  override init(): void {
    void this.load();
  }

  private async load(): Promise<void> {
    const history = await G_HerosCanyonData.requestBattleLogList();
    if (!history || !this.valid) return;
    const own = G_HerosCanyonData.getBattleGuildData(Side.SELF)?.guildName;
    const lines = history.slice(0, mostLines).map(
      (fight): LogLine => ({
        time: Number(fight.AttackTime),
        attack: { userName: fight.AttackUserName, guildName: fight.AttackGuildName },
        defense: { userName: fight.DefendUserName, guildName: fight.DefendGuildName },
        isWin: fight.Succ,
        defended: fight.DefendGuildName === own && fight.AttackGuildName !== own,
      }),
    );
    showDayLog(this, lines);
  }
}
