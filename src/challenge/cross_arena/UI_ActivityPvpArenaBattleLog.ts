import { register } from '../../engine';
import { UserData } from '../../login/UserData';
import { G_ActivityPvpArenaData } from './ActivityPvpArenaData';
import { showBattleLog } from './BattleLog';
import { FightListWindow } from './FightListWindow';

/** The player's attacks and defences of this round. */
export class UI_ActivityPvpArenaBattleLog extends FightListWindow {
  static {
    register(UI_ActivityPvpArenaBattleLog, 'UI_ActivityPvpArenaBattleLog');
  }

  override init(): void {
    G_ActivityPvpArenaData.clearBattleLogList();
    showBattleLog(this, []);
    this.part('root_empty').active = false;
    void this.pager.start();
  }

  protected override async load(page: number): Promise<boolean | undefined> {
    const reply = await G_ActivityPvpArenaData.requestFightHistory(page);
    if (reply && this.valid) this.rebuild();
    return reply && !reply.isEnd;
  }

  rebuild(): void {
    const own = UserData.Instance.userBase.nick_name;
    const lines = G_ActivityPvpArenaData.getBattleLogList().map(fight => ({
      time: Number(fight.AttackTime),
      attack: { userName: fight.AttackerName, serveiceName: fight.AttackServiceName },
      defense: { userName: fight.DefenderName, serveiceName: fight.DefenderServiceName },
      isWin: fight.Succ,
      defended: fight.DefenderName === own && fight.AttackerName !== own,
    }));
    showBattleLog(this, lines);
  }
}
