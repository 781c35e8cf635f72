import { ItemUseType } from '../core/Enums';
import { TableHelper } from '../core/TableHelper';
import { isEquipId } from '../data/access/equipId';
import { Button, clickOf, type Element, type NodeProps, register, Sprite } from '../engine';
import { showEquip, showItemIcon } from '../ui/items/icons';
import type { IconRow } from '../ui/items/item_tools';
import { openUI } from '../ui/page/opening';
import { Effect_Enum, playSound } from '../ui/sound/SoundMgr';
import { GuiWindow } from '../ui/window/GuiWindow';

/** A plain icon of an item or a piece of equipment, without count and lights. */
export class item_territory_tools extends GuiWindow {
  static {
    register(item_territory_tools, 'item_territory_tools');
  }

  item: IconRow | undefined;
  tips = false;

  init(row?: IconRow, configId = 1, num = 1, tips = false, scale = 1): void {
    this.item = row ?? rowOf(configId, num);
    this.tips = tips;
    this.node.setScale(scale);
    this.node.get(Button)!.enabled = tips;
    this.part('piece').active = this.item?.useType === ItemUseType.piece;
    const id = Number(this.item?.config.Id);
    (isEquipId(id) ? showEquip : showItemIcon)(id, this.part('icon', Sprite), this.part('bg', Sprite));
  }

  showTips(): boolean {
    if (!this.tips || !this.item) return false;
    playSound(Effect_Enum.click);
    void openUI(isEquipId(Number(this.item.config.Id)) ? 'UI_Equip_Info' : 'UI_Bag_Tips', this.item as never);
    return true;
  }
}

function rowOf(configId: number, num: number): IconRow | undefined {
  if (isEquipId(configId)) return TableHelper.createTableRow('EquipCfg', configId);
  const row = TableHelper.createTableRow('ItemCfg', configId);
  row?.bind({ id: 0, configId, num });
  return row;
}

export function TerritoryItem(props: NodeProps): Element {
  return (
    <button w={104} h={104} {...props} use={item_territory_tools} click={clickOf(item_territory_tools, 'showTips')}>
      <sprite name="bg" w={104} h={104} />
      <sprite name="icon" w={76} h={76} y={2} fit="inside" />
      <sprite name="piece" src="ui/piece" w={34} h={34} margins={{ left: 7, top: 7 }} active={false} />
    </button>
  );
}
