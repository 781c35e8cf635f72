import { Label, RichText, register, Sprite } from '../../engine';
import type { serverproto } from '../../net/schema';
import { equipLooks } from '../../ui/items/equipLooks';
import { FishData } from '../FishData';
import { FishPopup, sizeText } from '../FishPopup';
import type { FishRow } from '../FishRecord';
import { E_FISH_TYPE } from '../fishRules';

/** One breed, with the greatest size that was caught. */
export class UI_Fish_Illustrated_Tips extends FishPopup {
  static {
    register(UI_Fish_Illustrated_Tips, 'UI_Fish_Illustrated_Tips');
  }

  override init({ config, type }: FishRow, best?: serverproto.FishCollectData): void {
    this.part('Name', Label).text = config.QualityName + config.Name;
    this.part('Type', Label).text = type ?? '';
    this.part('fishSize').active = config.Type !== E_FISH_TYPE.type_5;
    this.part('fishSize', Label).text = best ? sizeText(best.fishSize) : '未获得';
    this.part('desc', RichText).text = config.Desc;
    this.part('boxDesc', RichText).text = config.BoxDesc;
    this.part('icon', Sprite).path = FishData.Instance.getFishIcon(config);
    this.part('tile', Sprite).path = equipLooks.getBgUrl(best?.quality ?? 1);
    this.part('border', Sprite).path = equipLooks.getBorderUrl(best?.quality ?? 1);
  }
}
