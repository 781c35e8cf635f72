import type { KeyVal } from '../../core/cellText';
import { attrName, attrNumString } from '../../data/access/attributes';
import type { Row_EquipCfg } from '../../data/rows/items';
import { Label, register } from '../../engine';
import { item_equip } from '../../ui/items/item_equip';
import { Effect_Enum, playSound } from '../../ui/sound/SoundMgr';
import { UIbase } from '../../ui/window/UIbase';
import { EquipData } from '../EquipData';

/** One piece in the suit cabinet with what it adds: grey until it is collected and activated. */
export class item_suit extends UIbase {
  static {
    register(item_suit, 'item_suit');
  }

  private suitId = 0;
  private slot = 0;

  override _onLoad(): void {
    this.bindTouchEnd('canActive', this.activate);
  }

  override init({ config }: Row_EquipCfg, suitId: number, attribute?: KeyVal): void {
    const equipment = EquipData.Instance;
    this.suitId = suitId;
    this.slot = config.EquipType;
    const row = equipment.createRow(config.Id)!;
    const grey = !equipment.getSuitPos(suitId, this.slot)?.active;
    void this.part('item_equip', item_equip).init({ ...row.pb!, suitId }, row, false, 1, false, true, false, grey);
    this.showMarker();
    const label = this.part('attr', Label);
    label.text = attribute ? `${attrName(attribute.key)} ${attrNumString(attribute)}` : '';
    label.color = grey ? '#adadad' : '#0FE263';
  }

  private showMarker(): void {
    this.part('canActive').active = EquipData.Instance.getSuitPos(this.suitId, this.slot)?.active === false;
  }

  private async activate(): Promise<void> {
    this.part('canActive').active = false;
    const { suitId, slot } = this;
    const activate = () => EquipData.Instance.activeSuitEquip(suitId, slot).then(() => playSound(Effect_Enum.wear));
    await this.ask(activate, { key: suitId });
    if (this.valid) this.showMarker();
  }
}
