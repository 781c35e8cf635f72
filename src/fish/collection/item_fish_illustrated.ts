import { register, Sprite } from '../../engine';
import type { serverproto } from '../../net/schema';
import { equipLooks } from '../../ui/items/equipLooks';
import { openUI } from '../../ui/page/opening';
import { UIbase } from '../../ui/window/UIbase';
import { FishData } from '../FishData';
import type { FishRow } from '../FishRecord';

/** A breed of the collection; grey until one has been caught. */
export class item_fish_illustrated extends UIbase {
  static {
    register(item_fish_illustrated, 'item_fish_illustrated');
  }

  private item: FishRow | undefined;
  private max: serverproto.FishCollectData | undefined;

  override init(row: FishRow, best?: serverproto.FishCollectData): void {
    this.item = row;
    this.max = best;
    const quality = best?.quality ?? row.config.Quality;
    const pictures = {
      tile: equipLooks.getBgUrl(quality),
      border: equipLooks.getBorderUrl(quality),
      icon: FishData.Instance.getFishIcon(row.config),
    };
    for (const [name, path] of Object.entries(pictures)) Object.assign(this.part(name, Sprite), { path, grey: !best });
    this.part('icon').opacity = best ? 255 : 120;
  }

  click(): void {
    void openUI('UI_Fish_Illustrated_Tips', this.item, this.max);
  }
}
