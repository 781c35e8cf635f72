import { ELootDropNPCType } from '../../core/Enums';
import { neighbour } from '../../ui/neighbours';

/** Whether hero and monster stand on the field. */
export function actorsReady(): boolean {
  const actors = neighbour('LootDropNpcMgr');
  return [ELootDropNPCType.HERO, ELootDropNPCType.MONSETR].every(type => actors?.getNpcRole(type));
}
