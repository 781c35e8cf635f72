import { showBattleLog } from '../../../challenge/cross_arena/BattleLog';
import { register } from '../../../engine';
import { PopWindow } from '../../../ui/window/PopWindow';
import { G_HerosCanyonData } from '../HerosCanyonData';

/** The fights of the player's room, by days. */
export class UI_HerosCanyonBattleLog extends PopWindow {
  static {
    register(UI_HerosCanyonBattleLog, 'UI_HerosCanyonBattleLog');
  }

  override init(): void {
    void this.load();
  }

  private async load(): Promise<void> {
    const history = await G_HerosCanyonData.requestBattleLogList();
    if (!this.valid) return;
    const lines = history.map(fight => ({
      time: Number(fight.AttackTime),
      attack: { userName: fight.AttackUserName, serveiceName: fight.AttackGuildName },
      defense: { userName: fight.DefendUserName, serveiceName: fight.DefendGuildName },
      isWin: fight.Succ,
    }));
    showBattleLog(this, lines);
  }
}
