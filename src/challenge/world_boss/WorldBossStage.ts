import { BattleMode } from '../../battle/BattleMode';
import type { BattleMgr_WorldBoss } from '../../battle/modes/BattleMgr_WorldBoss';
import { Label, ProgressBar, register, stopTweens, tween } from '../../engine';
import { UIbase } from '../../ui/window/UIbase';
import { WBossDmgRewardCFGUtils } from './WBossCFGUtils';
import { G_WorldBossData } from './WorldBossData';
import { stageAt } from './worldBossRules';

/** Seconds in which the bar fills its whole length, and for which it rests empty after a stage. */
const fillTime = 0.5;
const pause = 0.3;

/** In the battle screen: the stage that the damage has reached, and how full it is. */
export class WorldBossStage extends UIbase {
  static {
    register(WorldBossStage, 'WorldBossStage');
  }

  private stages: ReturnType<typeof WBossDmgRewardCFGUtils.getCFGByBossId> | undefined;
  private shownStage = 0;

  override init(): void {
    this.part('bar_stage', ProgressBar).progress = 0;
    void this.Show();
  }

  override async Show(): Promise<void> {
    this.showDamage((BattleMode.manager as BattleMgr_WorldBoss | undefined)?.curBossDamage ?? 0);
  }

  showDamage(damage: number): void {
    this.stages ??= WBossDmgRewardCFGUtils.getCFGByBossId(G_WorldBossData.getCurrentBossId());
    const { index, done } = stageAt(this.stages, Math.floor(damage));
    const stage = this.stages[index];
    if (!stage) return;
    this.part('txt_stage', Label).text = String(stage.HpBoxNum);
    this.part('txt_damage', Label).text = `${done}/${stage.Damage}`;

    const bar = this.part('bar_stage', ProgressBar);
    const target = done / stage.Damage;
    const startsAnew = index > this.shownStage || bar.progress > target;
    this.shownStage = index;
    stopTweens(bar);
    const steps = tween(bar);
    if (startsAnew) {
      steps
        .to((1 - bar.progress) * fillTime, { progress: 1 })
        .set({ progress: 0 })
        .delay(pause);
    }
    steps.to((target - (startsAnew ? 0 : bar.progress)) * fillTime, { progress: target });
  }
}
