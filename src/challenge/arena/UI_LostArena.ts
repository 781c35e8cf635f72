import { BattleMode } from '../../battle/BattleMode';
import { register } from '../../engine';
import { payToWin } from '../../ui/payToWin';
import { Effect_Enum, playSound } from '../../ui/sound/SoundMgr';
import { RewardIcons } from '../../ui/widgets/RewardRow';
import { MiddleWindow } from '../../ui/window/MiddleWindow';
import { battle_vs_result, type DuelResult } from './battle_vs_result';

/** A lost arena fight with both scores. Closing it leaves the battle. */
export class UI_LostArena extends MiddleWindow {
  static {
    register(UI_LostArena, 'UI_LostArena');
  }

  override init(
    _kind?: 'init' | 'initVs' | 'initVsRevenge',
    result?: DuelResult,
    opponentUid = '',
    isRobot = false,
  ): void {
    playSound(Effect_Enum.battlelose);
    this.part('battle_vs_result').active = result !== undefined;
    this.part('rewards').active = Boolean(result?.rewardList.length);
    if (!result) return;
    this.part('battle_vs_result', battle_vs_result).bindData(result, opponentUid, isRobot);
    void this.part('rewardNode', RewardIcons).show(result.rewardList);
  }

  /** An offer comes once the scores have been read. */
  override _afterClose(): void {
    BattleMode.leave(false);
    void payToWin();
  }
}
