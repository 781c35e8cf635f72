import { BASE_ATTR, EGlobalId } from '../../core/Enums';
import { TableHelper } from '../../core/TableHelper';
import type { CellsOf } from '../../core/tables';
import { AttributeCFGUtils } from '../../data/access/attributes';
import { isEquipId } from '../../data/access/equipId';
import type { EquipRecord } from '../../data/rows/items';
import { RoleData } from '../../hero/RoleData';
import type { serverproto } from '../../net/schema';
import { equipLooks } from '../../ui/items/equipLooks';
import { createEquipRow } from '../../ui/items/equipRows';
import {
  type Attributes,
  attackRates,
  baseAttributes,
  fightPower,
  isPermillage,
  otherRates,
  resistRates,
} from '../power';

/** One piece of equipment as the server keeps it. */
export type Piece = serverproto.EquipData;

/** The part of `EquipData` that knows the worn pieces, their attributes, and the fight power that these make. */
export class WornEquipment {
  /** At most one piece for each slot. */
  equips: Piece[] = [];

  /** The attributes that the fight power weighs, by group. */
  readonly baseAttr_key: readonly number[] = baseAttributes.map(({ final }) => final);
  /** The flat parts of `baseAttr_key`, then their multipliers. */
  readonly baseAttr_key_mult: readonly number[] = [
    ...baseAttributes.map(({ flat }) => flat),
    ...baseAttributes.map(({ rate }) => rate),
  ];
  readonly warAttr_key = attackRates;
  readonly warReAttr_key = resistRates;
  readonly otherAttr_key = otherRates;

  /** Factor and addend of the fight power. */
  powerParam1 = 770;
  powerParam2 = 10;

  // Looks of the qualities and names of the slots
  getBgUrl = equipLooks.getBgUrl;
  getBorderUrl = equipLooks.getBorderUrl;
  getBgBorderUrl = equipLooks.getBgBorderUrl;
  getQualityLabel = equipLooks.getQualityLabel;
  getQualityColor = equipLooks.getQualityColor;
  getQualityStar = equipLooks.getQualityStar;
  lightQuality = equipLooks.lightQuality;
  getEffect = equipLooks.getEffect;
  getAnvilInfo = equipLooks.getAnvilInfo;
  getAnvilMaxInfo = equipLooks.getAnvilMaxInfo;
  getEquipType = equipLooks.getEquipType;

  isEquipId = isEquipId;
  isPermillage = isPermillage;
  createRow = createEquipRow;

  protected readPowerParams(): void {
    // Read from the row, since a value of 0 counts.
    const global = (id: number, absent: number) =>
      Number(`${TableHelper.getConfig('GlobalCfg', id)?.Value ?? ''}` || absent);
    this.powerParam1 = global(EGlobalId.fightPowerFactor, 770);
    this.powerParam2 = global(EGlobalId.fightPowerBonus, 10);
  }

  /** The piece in a slot (`EQUIP_POSITION`). */
  FindEquipByType(slot: number): Piece | undefined {
    return this.equips.find(({ equipType }) => equipType === slot);
  }

  getConfig({ configId }: EquipRecord): CellsOf<'EquipCfg'> | undefined {
    return TableHelper.getConfig('EquipCfg', configId);
  }

  getIconUrl(piece: EquipRecord, config = this.getConfig(piece)): string {
    return config?.Icon ?? '';
  }

  // Attributes

  /** The base attributes of a piece by their ids. */
  GetBaseAttrs({ attrList }: EquipRecord): Map<number, number> {
    return new Map(attrList.map(({ key, value }) => [key, value]));
  }

  /** Its additional attributes. */
  GetAddAttrs({ exAttrList }: EquipRecord): Map<number, number> {
    return new Map(exAttrList.map(({ key, value }) => [key, value]));
  }

  /** What an attribute does; nothing for one that no table has. */
  GetAttrDesc(id: number): string | undefined {
    const row = AttributeCFGUtils.getCFGAttribute(id);
    return row && (row.Des || '未知属性');
  }

  /** What one point of an attribute counts for the fight power. */
  GetAttrFCParam(id: number): number {
    return Number(AttributeCFGUtils.getCFGAttribute(id)?.FCParam) || 0;
  }

  /** What the candidate has more than the worn piece, for each attribute of the candidate. */
  diffAttr(worn: EquipRecord, candidate: EquipRecord): Map<number, number> {
    const diff = new Map<number, number>();
    for (const read of [this.GetBaseAttrs, this.GetAddAttrs]) {
      const before = read(worn);
      for (const [id, value] of read(candidate)) {
        if (before.has(id) || !diff.has(id)) diff.set(id, value - (before.get(id) ?? 0));
      }
    }
    return diff;
  }

  /** The role's attributes by id, as they would be with the candidate in its slot. */
  getAttrTotal(candidate?: EquipRecord): Record<number, number> {
    const total: Record<number, number> = {};
    for (const [name, value] of Object.entries(RoleData.Instance.heroConfig)) {
      total[BASE_ATTR[name as keyof typeof BASE_ATTR]] = value ?? 0;
    }
    const add = ({ attrList, exAttrList }: EquipRecord, sign: number) => {
      for (const { key, value } of [...attrList, ...exAttrList]) total[key] = (total[key] ?? 0) + sign * value;
    };
    const worn = candidate && this.FindEquipByType(candidate.equipType);
    if (worn) add(worn, -1);
    if (candidate) add(candidate, 1);
    return total;
  }

  /** The role's fight power, as it would be with the candidate in its slot. */
  getPower(candidate?: EquipRecord): number {
    return this.powerOf(this.getAttrTotal(candidate));
  }

  /** What wearing the candidate would add to the fight power that the server reports. */
  powerGain(candidate: EquipRecord): number {
    return this.getPower(candidate) - RoleData.Instance.rolebase.fightPower;
  }

  /** The fight power of any set of attributes. */
  powerOf(attributes: Attributes): number {
    return fightPower(attributes, this.GetAttrFCParam, this.powerParam1, this.powerParam2);
  }
}
