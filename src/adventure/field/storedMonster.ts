import { ELocalStorage } from '../../core/ELocalStorage';
import { ELootDropNPCType } from '../../core/Enums';
import { LocalStorage } from '../../core/LocalStorage';
import { logger } from '../../core/Logger';
import type { MonsterRecord, NpcRecord } from './records';

// The monster on the field is kept on the device, so that a player who comes back finds it as hurt as before.

export function saveNpcDataToLocal(record: NpcRecord | undefined): void {
  LocalStorage.set(ELocalStorage.LootDropAdventure, JSON.stringify(record ?? {}));
}

export function getNpcDataFromLocal(type: ELootDropNPCType): MonsterRecord | undefined {
  const text = type === ELootDropNPCType.MONSETR && LocalStorage.get(ELocalStorage.LootDropAdventure);
  if (!text) return undefined;
  try {
    return JSON.parse(String(text)) ?? undefined;
  } catch {
    logger.error('[LootDropAdventureMgr] getLocalData - parse ret error');
    return undefined;
  }
}

/** Whether the stored monster is the one that the server names. */
export function checkNpcDataFromLocal(stored: MonsterRecord | undefined, fresh: MonsterRecord | undefined): boolean {
  const same = ['id', 'configId', 'monsterType', 'attackCount'] as const;
  return stored !== undefined && fresh !== undefined && same.every(field => stored[field] === fresh[field]);
}
