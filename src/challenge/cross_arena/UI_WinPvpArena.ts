import { UI_Win } from '../../battle/ui/resultWindows';
import { Label, register } from '../../engine';
import type { FightResult } from './ActivityPvpArenaData';

/** A fight won in the arena across servers: its rewards and the points. */
export class UI_WinPvpArena extends UI_Win {
  static {
    register(UI_WinPvpArena, 'UI_WinPvpArena');
  }

  override init(kind: 'init' = 'init', result?: FightResult): void {
    super.init(kind, result?.rewards);
    this.part('txt_add_score', Label).text = result ? String(result.addScore) : '';
  }
}
