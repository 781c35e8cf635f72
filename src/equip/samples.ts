import { enterSampleRole } from '../adventure/main/sampleRole';
import { equipAutoMode } from '../core/autoMode';
import { EItemId } from '../core/Enums';
import { EventMgr } from '../core/EventMgr';
import { TimeMgr } from '../core/TimeMgr';
import type { Row_ItemCfg } from '../data/rows/items';
import { RoleData } from '../hero/RoleData';
import { CMD, serverproto } from '../net/schema';
import { BagData } from './BagData';
import { EquipData } from './EquipData';
import type { Piece } from './worn/WornEquipment';

/** For pictures: a piece of a row of `EquipCfg` as it would drop at a level. */
export function samplePiece(configId: number, id: number, level = 52): Piece {
  const { pb, config } = EquipData.Instance.createRow(configId)!;
  const attrList = pb!.attrList.map(({ key, value }) => ({ key, value: value * level }));
  return new serverproto.EquipData({ ...pb, id, attrList, equipLevel: level, suitId: config.SuitId });
}

/** For pictures: a role signs in that has played for weeks, with a fight power that fits its attributes. */
export function enterEquippedRole(): EquipData {
  enterSampleRole(true);
  const [role, equipment] = [RoleData.Instance, EquipData.Instance];
  Object.assign(role.heroConfig, { baseAtk: 3200, baseMaxHp: 26000, baseDef: 1100, baseAgi: 620 });
  role.rolebase.fightPower = equipment.getPower();
  equipment.autoMode = equipAutoMode();
  return equipment;
}

/** For pictures: the bag holds these counts by item id. Gives the stack of the first. */
export function fillSampleBag(...stacks: [id: number, count: number][]): Row_ItemCfg {
  enterEquippedRole();
  const bag = BagData.Instance;
  for (const [i, [configId, num]] of stacks.entries()) bag.add(new serverproto.ItemData({ id: i + 1, configId, num }));
  return bag.find(1)!;
}

/** For pictures: the anvil has a level, and perhaps an upgrade with `secondsLeft`. */
export function setSampleAnvil(level: number, secondsLeft = 0): void {
  fillSampleBag([EItemId.speedcrystal, 12]);
  const upEndTime = secondsLeft && TimeMgr.Instance.serverTimeSec + secondsLeft;
  const notice = new serverproto.SCRoleChestNtf({
    chest: new serverproto.RoleChest({ level, upEndTime, freeReduceTime: 3 }),
  });
  EventMgr.Instance.NetEvent.Dispatch(CMD.SC_ROLE_CHEST_NTF, notice);
}

/** For pictures: six pieces of the first suit are collected, five of them and one effect active. */
export function collectSampleSuit(): EquipData {
  const equipment = enterEquippedRole();
  const suitList = [1, 2, 3, 5, 6, 8].map(equipType => ({ equipType, active: equipType < 8 }));
  equipment.suitData.set(1, new serverproto.SuitData({ suitId: 1, suitList, suitActive: [3] }));
  return equipment;
}
