import { CROSS_PVP_ARENA_MSG } from '../../core/Enums';
import { register } from '../../engine';
import { RankPager } from '../../guild_social/rank/RankPager';
import { UserData } from '../../login/UserData';
import { InfiniteList } from '../../ui/lists/InfiniteList';
import { PopWindow } from '../../ui/window/PopWindow';
import { G_ActivityPvpArenaData } from './ActivityPvpArenaData';
import { showBattleLog } from './BattleLog';

/** The player's attacks and defences of this round. */
export class UI_ActivityPvpArenaBattleLog extends PopWindow {
  static {
    register(UI_ActivityPvpArenaBattleLog, 'UI_ActivityPvpArenaBattleLog');
  }

  private pager!: RankPager;

  override _onLoad(): void {
    this.pager = new RankPager(this.part('root_list', InfiniteList), { load: page => this.load(page) });
    // After each fight, also one that another player has begun.
    this.on(CROSS_PVP_ARENA_MSG.EVENT, (kind: CROSS_PVP_ARENA_MSG) => {
      if (!this.isClose && kind === CROSS_PVP_ARENA_MSG.ON_BATTLE_INFO_UPDATE) this.pager.renew();
    });
  }

  override init(): void {
    G_ActivityPvpArenaData.clearBattleLogList();
    showBattleLog(this, []);
    this.part('root_empty').active = false;
    void this.pager.start();
  }

  private async load(page: number): Promise<boolean | undefined> {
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
