import { strToServerKv } from '../../core/cellText';
import { TableHelper } from '../../core/TableHelper';
import { equipGrowth } from '../../data/access/equipGrowth';
import { player } from '../../data/player';
import type { EquipRecord, Row_EquipCfg } from '../../data/rows/items';

/**
 * A row for a piece of equipment, bound to its record. Without a record it stands for a new piece as the tables
 * describe it, each attribute with the least that it can roll.
 */
export function createEquipRow(configId: number, record?: EquipRecord): Row_EquipCfg | undefined {
  const row = TableHelper.createTableRow('EquipCfg', configId);
  if (!row) return undefined;
  const { EquipLv, EquipType, Quality, BaseAttrValue, AddAttrValue } = row.config;
  row.bind(
    record ?? {
      id: 0,
      configId,
      equipLevel: EquipLv,
      equipType: EquipType,
      quality: Quality,
      // The server gives whole numbers, and at least one.
      attrList: strToServerKv(BaseAttrValue).map(({ key, value }) => ({ key, value: Math.max(1, Math.round(value)) })),
      exAttrList: strToServerKv(AddAttrValue),
    },
  );
  return row;
}

/** A piece that the player may get, with its suit. Those that grow with the role are shown as they would drop now. */
export function expectedEquipRow(configId: number): Row_EquipCfg | undefined {
  const row = createEquipRow(configId);
  if (!row?.pb) return row;
  const { EquipLv, IsBaseAttrDynamic, SuitId: suitId } = row.config;
  const from = TableHelper.getConfig('RoleLvCfg', EquipLv);
  const to = Number(IsBaseAttrDynamic) ? TableHelper.getConfig('RoleLvCfg', player.roleLevel()) : from;
  const attrList = row.pb.attrList.map(({ key, value }) => ({
    key,
    value: Math.max(1, Math.round(value * equipGrowth(key, from, to))),
  }));
  row.bind({ ...row.pb, equipLevel: to?.Id ?? EquipLv, attrList, suitId });
  return row;
}

/** The picture of a suit's badge; empty for pieces without a suit. */
export function suitBadge(suitId: number | undefined): string {
  const name = suitId && TableHelper.getTable('SuitCfg')?.getSuitsById(suitId)?.at(-1)?.config.SuitIcon;
  return name ? `Suit/${name}` : '';
}
