import { LUCK_MSG } from '../../core/Enums';
import { Button, Label, ProgressBar, register } from '../../engine';
import { setUsable } from '../../ui/kit';
import { PopWindow } from '../../ui/window/PopWindow';
import { G_ActivityLuckData as luck } from './ActivityLuckData';

/** Explains the free move and starts it; the cell is then chosen on the board. */
export class UI_Luck_Auto_Move extends PopWindow {
  static {
    register(UI_Luck_Auto_Move, 'UI_Luck_Auto_Move');
  }

  override InitUI(): void {
    super.InitUI();
    this.bindTouchEnd('btn_close_left', () => this.Close());
    this.bindTouchEnd('btn_use', () => {
      luck.isFreeMoving = true;
      this.emit(LUCK_MSG.LUCK_FREE_MOVE_CHANGE);
      this.Close();
    });
  }

  override init(): void {
    const { score, freeMoveScore } = luck;
    this.part('lb_progress', Label).text = `${score}/${freeMoveScore}`;
    this.part('ProgressBar', ProgressBar).progress = luck.isHaveFreeMove() ? 1 : score / freeMoveScore;
    setUsable(this.part('btn_use', Button), luck.isHaveFreeMove());
  }
}
