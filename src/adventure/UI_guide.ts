import { COMMON_MSG, EPAUSEREASON } from '../core/Enums';
import { EventMgr } from '../core/EventMgr';
import { game, register } from '../engine';
import { openWindow } from '../ui/neighbours';
import { UIbase } from '../ui/window/UIbase';

/** Lies over the whole game while a player is in it, and tells everybody of each touch without taking it. */
export class UI_guide extends UIbase {
  static {
    register(UI_guide, 'UI_guide');
  }

  static Instance: UI_guide | undefined;

  private stopWatching: () => void = () => {};

  override _onLoad(): void {
    const { GameEvent } = EventMgr.Instance;
    this.stopWatching = game.touch.observe((type, touch) => {
      if (type === 'touch-start') GameEvent.Dispatch(COMMON_MSG.CLICK_START);
      if (type === 'touch-end' || type === 'touch-cancel') GameEvent.Dispatch(COMMON_MSG.CLICK, touch);
    });
  }

  override _onDestroy(): void {
    this.stopWatching();
  }

  /** Ends whatever the guide was doing. */
  over(): void {
    openWindow('Scene_main')?.changeEquipPause(EPAUSEREASON.GUIDE, false);
  }
}
