import { type Node, register } from '../../engine';
import type { serverproto } from '../../net/schema';
import { item_equip } from '../../ui/items/item_equip';
import { UIbase } from '../../ui/window/UIbase';

export const equipSlots = Array.from({ length: 12 }, (_, i) => i + 1);

const iconScale = 0.86;

/** What another player wears. An empty slot names what belongs there; a tap on a piece tells what it gives. */
export class item_equipGrid_EX extends UIbase {
  static {
    register(item_equipGrid_EX, 'item_equipGrid_Ex');
  }

  showAll(worn: Readonly<Record<number, serverproto.EquipSlotData>>): void {
    for (const slot of equipSlots) {
      const piece = worn[slot]?.equip;
      if (piece) this.show(piece);
      else this.setFilled(this.part(String(slot)), false);
    }
  }

  show(piece: serverproto.EquipData): void {
    const slot = this.get(String(piece.equipType));
    if (!slot) return;
    this.setFilled(slot, true);
    void slot.first(item_equip)!.init(piece, undefined, true, iconScale);
  }

  private setFilled(slot: Node, filled: boolean): void {
    slot.child('ic_Stay_tuned')!.active = !filled;
    slot.child('Equip')!.active = filled;
  }
}
