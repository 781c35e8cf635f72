import { strToKv } from '../../core/cellText';
import { En_PRIVILEGESTATE } from '../../core/Enums';
import { TableHelper } from '../../core/TableHelper';
import type { CellsOf } from '../../core/tables';
import { RoleData } from '../../hero/RoleData';
import { hastensLevels } from './privilegeRules';

export type CardLevel = CellsOf<'PrivilegeCardDetailCfg'>;

/** By card type: set once the player has looked at the card, which ends its red point until the player signs out. */
export const seenFlags: Record<number, string> = { 1: 'PrivilegePb.benefitCount', 2: 'PrivilegePb.benefitCount1' };

export function levelsOf(cardType: number): CardLevel[] {
  return TableHelper.getTableRows('PrivilegeCardDetailCfg', cardType, 'Type').map(({ config }) => config);
}

/** The level that the player's card has now; nothing without the card. */
export function presentLevel(cardType: number): CardLevel | undefined {
  const level = RoleData.Instance.GetPrivilegeCardbyType(cardType)?.curLevel;
  return levelsOf(cardType).find(({ Level }) => Level === level);
}

/** Whether the player has the card or can still use one. Otherwise it is not on sale. */
export function isWanted(cardType: number): boolean {
  const { rolebase, roleChest } = RoleData.Instance;
  const role = Boolean(TableHelper.getConfig('RoleLvCfg', rolebase.baseLevel + 1));
  const anvil = Boolean(TableHelper.getConfig('ChestLvCfg', roleChest.level + 1));
  return presentLevel(cardType) !== undefined || hastensLevels(cardType, { role, anvil });
}

export function GetItemStateByLv({ Type, Level, Unlock }: CardLevel): En_PRIVILEGESTATE {
  const card = RoleData.Instance.GetPrivilegeCardbyType(Type);
  if (!card?.isActive) return En_PRIVILEGESTATE.UnActive;
  if (card.curLevel === Level) return En_PRIVILEGESTATE.ActiveCurApply;
  if (card.curLevel > Level) return En_PRIVILEGESTATE.ActiveApplyed;
  const earned = strToKv(Unlock).some(({ val }) => val > 0 && card.killCount >= val);
  return earned ? En_PRIVILEGESTATE.ActiveWaite : En_PRIVILEGESTATE.UnActive;
}
