import { permillage } from '../../core/common/numbers';
import { BASE_ATTR } from '../../core/Enums';
import { attrName } from '../../data/access/attributes';
import { Label, Sprite } from '../../engine';
import type { UIbase } from '../../ui/window/UIbase';
import { TowerData } from './TowerData';

/** By quality from 1: those of equipment one quality higher. */
const tiles = ['green', 'blue', 'purple', 'orange', 'red'];

/** A buff goes by the first attribute that its pack raises; `value` is what it gives at a level. */
export function describeBuff(cfgId: number, level = 1): { id: number; name: string; value: string } {
  const pack: Record<string, unknown> = { ...TowerData.Instance.getBuffInfoByConfigId(cfgId) };
  const [column, id] = Object.entries(BASE_ATTR).find(([name]) => pack[name]) ?? [];
  return {
    id: Number(id),
    name: attrName(Number(id)),
    value: permillage(Number(pack[column ?? ''] ?? 0) * level, 1000) ?? '',
  };
}

/** Fills the parts "bg", "sign" and "label" of a cell. */
export function showBuffTile(cell: UIbase, cfgId: number, quality: number): void {
  const { id, name } = describeBuff(cfgId);
  cell.part('bg', Sprite).path = `ui/tile_${tiles[quality - 1] ?? 'gray'}`;
  cell.part('sign', Sprite).path = `UIMainWin/UI_Tower/buff_${id}`;
  cell.part('label', Label).text = name;
}

/** Shows the cell's "lock" with the floor on which its slot opens, if that is still ahead. Gives whether it is. */
export function showSlotLock(cell: UIbase, slot: number): boolean {
  const tower = TowerData.Instance;
  const locked = slot >= tower.getNowLevelSlotsNum();
  cell.part('lock').active = locked;
  if (locked) cell.part('floor', Label).text = `${tower.getUnlockLevel(slot) || '?'}层`;
  return locked;
}
