import { Label, register } from '../../engine';
import { UIbase } from '../../ui/window/UIbase';
import { describeBuff, showBuffTile, showSlotLock } from './buffLooks';
import { type Offer, TowerData } from './TowerData';

/** A buff on offer. `CallBack` hears a tap with the cell's index. */
export class item_towerChooseBuff extends UIbase {
  static {
    register(item_towerChooseBuff, 'item_towerChooseBuff');
  }

  private index = 0;

  override InitUI(): void {
    this.bindTouchEnd('btn_click', () => this.CallBack(this.index));
  }

  override init(offer: Offer | undefined, index = 0): void {
    this.index = index;
    this.node.active = offer !== undefined;
    if (!offer) return;
    showBuffTile(this, offer.cfgId, offer.buffQuality);
    showSlotLock(this, index);
    this.part('value', Label).text = `+${describeBuff(offer.cfgId).value}`;
    this.part('up').active = TowerData.Instance.getBuffLevel(offer) !== undefined;
  }

  onChoose(selected: number): void {
    this.part('select').active = selected === this.index;
  }
}
