import { Label, RichText, register, Sprite } from '../../engine';
import { FishData } from '../FishData';
import { type FishInfo, fishRow } from '../FishRecord';
import { CatchPopup } from './CatchPopup';

/** A catch that is no fish. It can only be broken down. */
export class UI_Fish_Get_Sundries extends CatchPopup {
  static {
    register(UI_Fish_Get_Sundries, 'UI_Fish_Get_Sundries');
  }

  override _onLoad(): void {
    this.bindTouchEnd('btn_confirm', this.breakDown);
  }

  override init(fish: FishInfo, taskOver?: () => void, taskBreak?: () => void): void {
    this.offer(fish, taskOver, taskBreak);
    const { config } = fishRow(fish)!;
    this.part('icon', Sprite).path = FishData.Instance.getFishIcon(config);
    this.part('Name', Label).text = config.Name;
    this.part('desc', RichText).text = config.Desc;
  }
}
