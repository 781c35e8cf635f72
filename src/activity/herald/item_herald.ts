import { G_FunUnlockMgr } from '../../adventure/FunUnlockMgr';
import { COMMON_MSG, EUnlockId } from '../../core/Enums';
import { player } from '../../data/player';
import { Label, ProgressBar, register, Sprite } from '../../engine';
import { openUI } from '../../ui/page/opening';
import { showRedPoint } from '../../ui/redpoint/showRedPoint';
import { UIbase } from '../../ui/window/UIbase';
import { G_HeraldData, type HeraldRow } from './HeraldData';
import { showFunctionIcon } from './item_funUnlockReward';

const changes = [COMMON_MSG.TASK_CHANGE, COMMON_MSG.HERALD_CHANGE, COMMON_MSG.FUN_UNLOCK, COMMON_MSG.ROLE_LEVEL_UP];

/** On the main screen: the first function whose reward is not claimed, and how far the player is from it. */
export class item_herald extends UIbase {
  static {
    register(item_herald, 'item_herald');
  }

  override InitUI(): void {
    this.bindTouchEnd('btn_herald', () => openUI('UI_FunUnlockReward'));
    for (const event of changes) this.on(event, this.refresh);
    this.refresh();
  }

  private refresh(): void {
    const row = player.isFunUnlock(EUnlockId.functionHerald) ? G_HeraldData.getFirstUnReceiveCfg() : undefined;
    this.part('btn_herald').active = row !== undefined;
    if (!row) return;
    showFunctionIcon(this.part('icon', Sprite), row);
    this.part('title', Label).text = row.FunName;
    this.showProgress(row);
    showRedPoint(this.part('red'), G_HeraldData.isHaveReward(), -7, -7);
  }

  private showProgress({ FunUnloeckID }: HeraldRow): void {
    const conditions = G_FunUnlockMgr.getUnlockProgress(FunUnloeckID);
    const missing = !player.isFunUnlock(FunUnloeckID) && conditions.find(({ curr, total }) => curr < total);
    const all = conditions[0]?.total ?? 1;
    const { curr, total, tip } = missing || { curr: all, total: all, tip: '完成' };
    this.part('lb_tips', Label).text = tip;
    this.part('lb_progress', Label).text = `${curr}/${total}`;
    this.part('progressBar', ProgressBar).progress = curr / total;
  }
}
