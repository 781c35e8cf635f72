import { register } from '../../engine';
import { Effect_Enum, playSound } from '../../ui/sound/SoundMgr';
import type { FishInfo } from '../FishRecord';
import { E_FISH_HANDLETYPE } from '../fishRules';
import { CatchPopup } from './CatchPopup';
import { item_fish_newfish } from './item_fish_newfish';
import { Trophy } from './Trophy';

/** A catch for which the tank has room. */
export class UI_Fish_Get extends CatchPopup {
  static {
    register(UI_Fish_Get, 'UI_Fish_Get');
  }

  override _onLoad(): void {
    this.bindTouchEnd('btn_confirm', this.confirm);
  }

  override init(fish: FishInfo, taskOver?: () => void, taskBreak?: () => void): void {
    this.offer(fish, taskOver, taskBreak);
    playSound(Effect_Enum.getitem);
    this.part('newFish', item_fish_newfish).init(fish);
    this.part('trophy', Trophy).show(fish);
  }

  private async confirm(): Promise<void> {
    if (await this.send(E_FISH_HANDLETYPE.Fish_Handle_Type_Keep)) this.finish();
  }
}
