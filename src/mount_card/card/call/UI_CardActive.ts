import { register } from '../../../engine';
import { Effect_Enum, playSound } from '../../../ui/sound/SoundMgr';
import { MiddleWindow } from '../../../ui/window/MiddleWindow';
import { item_card_summon } from './item_card_summon';

const SHOW_TIME = 2;

/** Shows a card that has just been activated, and closes by itself. */
export class UI_CardActive extends MiddleWindow {
  static {
    register(UI_CardActive, 'UI_CardActive');
  }

  static Instance: UI_CardActive | undefined;

  override init(pieceId: number, over?: () => void): void {
    playSound(Effect_Enum.getitem);
    this.part('card', item_card_summon).init(pieceId, 0, { x: 0, y: 0 }, 0, 2);
    this.unscheduleAll();
    this.scheduleOnce(() => {
      this.close();
      over?.();
    }, SHOW_TIME);
  }
}
