import { BattleData } from '../../battle/BattleData';
import { BattleMode, EBattleMode } from '../../battle/BattleMode';
import { BATTLE_MSG, EFreeUse, LEADER_BOSS_MSG, SHARE_MSG } from '../../core/Enums';
import { TableHelper } from '../../core/TableHelper';
import { register } from '../../engine';
import { serverproto } from '../../net/schema';
import { InfiniteList } from '../../ui/lists/InfiniteList';
import { PopWindow } from '../../ui/window/PopWindow';
import { sendSwapMsg } from './sweep';

/** The ladder of bosses. The next one is challenged, the last beaten one is swept. */
export class UI_Leader extends PopWindow {
  static {
    register(UI_Leader, 'UI_Leader');
  }

  private list!: InfiniteList;

  override _onLoad(): void {
    this.list = this.part('root_list', InfiniteList);
    this.on(BATTLE_MSG.ON_BOSS_CHALLENGE_END, this.showLadder);
    this.on(BATTLE_MSG.BOSS_CHALLENGE_SWAP, () => this.list.Refresh());
    this.on(LEADER_BOSS_MSG.ON_LEARDER_BOSS_DATA_UPDATE, () => this.list.Refresh());
    // Here and not in the row, which may show another boss by the end of the video.
    this.on(SHARE_MSG.ON_SHARE, (id: number, _behavior: number, success: boolean) => {
      if (id === EFreeUse.bossSweep && success) void this.ask(() => sendSwapMsg(serverproto.ReqStyle.StyleAd));
    });
  }

  /** Also when a battle has closed, after which the player may be too weak for the next one. */
  override OnEnable(): void {
    this.list.Refresh();
  }

  override init(): this {
    this.showLadder();
    return this;
  }

  /** Brings the rows around the current boss into view. */
  private showLadder(): void {
    const bosses = TableHelper.getAllConfigs('BossLvCfg');
    const current = BattleData.Instance.bossChallengeInfo?.curLevel ?? 1;
    this.list.setRows(bosses);
    this.list.stopAutoScroll();
    this.list.ShowRow(current - 1);
    void BattleMode.prepare(EBattleMode.BOSS_CHALLENGE);
  }
}
