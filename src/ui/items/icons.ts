import { DefaultRes } from '../../core/Enums';
import { TableHelper } from '../../core/TableHelper';
import type { Node, Sprite } from '../../engine';
import { BundleMgr } from '../assets/BundleMgr';
import { item_resType } from '../widgets/item_resType';
import { equipLooks } from './equipLooks';
import { itemLooks } from './itemLooks';

/** Puts the picture of an item and the background of its quality on sprites, which keep their size. */
export function showItemIcon(itemId: number, icon?: Sprite | null, background?: Sprite | null, mini = false): void {
  const item = TableHelper.getConfig('ItemCfg', itemId);
  if (!item) return;
  if (icon) put(icon, mini ? item.MiniIcon : item.Icon);
  if (background) put(background, itemLooks.getBgUrl(item.Quality));
}

/** The same for a piece of equipment. */
export function showEquip(equipId: number, icon?: Sprite | null, background?: Sprite | null): void {
  const equip = TableHelper.getConfig('EquipCfg', equipId);
  if (!equip) return;
  if (icon) put(icon, equip.Icon);
  if (background) put(background, equipLooks.getBgUrl(equip.Quality));
}

/** Lets a node show the small icon of an item, which tells on a tap where to get it. */
export function resTips(node: Node, itemId: number): void {
  node.need(item_resType).changeResId(itemId);
}

function put(sprite: Sprite, path: string): void {
  if (!path) return;
  BundleMgr.loadSpriteFrame(path, sprite, true).catch(() => {
    if (sprite.valid) sprite.path = DefaultRes.item_none;
  });
}
