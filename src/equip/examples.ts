import { enterExampleRole } from '../adventure/main/exampleRole';
import { equipAutoMode } from '../core/autoMode';
import { RoleData } from '../hero/RoleData';
import { serverproto } from '../net/schema';
import { EquipData } from './EquipData';
import type { Piece } from './worn/WornEquipment';

/** For pictures: a piece of a row of `EquipCfg` as it would drop at a level. */
export function examplePiece(configId: number, id: number, level = 52): Piece {
  const { pb, config } = EquipData.Instance.createRow(configId)!;
  const attrList = pb!.attrList.map(({ key, value }) => ({ key, value: value * level }));
  return new serverproto.EquipData({ ...pb, id, attrList, equipLevel: level, suitId: config.SuitId });
}

/** For pictures: a role signs in that has played for weeks, with a fight power that fits its attributes. */
export function enterEquippedRole(): EquipData {
  enterExampleRole(true);
  const [role, equipment] = [RoleData.Instance, EquipData.Instance];
  Object.assign(role.heroConfig, { baseAtk: 3200, baseMaxHp: 26000, baseDef: 1100, baseAgi: 620 });
  role.rolebase.fightPower = equipment.getPower();
  equipment.autoMode = equipAutoMode();
  return equipment;
}
