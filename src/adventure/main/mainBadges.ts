import { G_MineData } from '../../challenge/mine/MineData';
import { G_WorldBossData } from '../../challenge/world_boss/WorldBossData';
import { player } from '../../data/player';
import { TerritoryData } from '../../territory/TerritoryData';
import { Helper } from '../../ui/Helper';
// What decides the badges that the main screen sets itself.

import { BattleData } from '../../battle/BattleData';
import { ArenaData } from '../../challenge/arena/ArenaData';
import { TowerData } from '../../challenge/tower/TowerData';
import { EUnlockId } from '../../core/Enums';
import type { CellsOf } from '../../core/tables';
import { EquipData } from '../../equip/EquipData';
import { RoleData } from '../../hero/RoleData';
import type { E_REDPOINT } from '../../ui/redpoint/E_REDPOINT';
import { E_REDPOINT_TYPE } from '../../ui/redpoint/item_redpoint';
import { RedPointMgr } from '../../ui/redpoint/RedPointMgr';

const waits = (key: E_REDPOINT) => RedPointMgr.Instance.redPointData(key);

const homeFunctions = [EUnlockId.territory, EUnlockId.heroSummon, EUnlockId.partners];

/** The bag counts from the beginning, the rest once all of the home is open. Idle workers come first. */
export function homeBadge(unlockId: EUnlockId): E_REDPOINT_TYPE | undefined {
  if (!player.isFunUnlock(unlockId)) return undefined;
  if (waits('BAG')) return E_REDPOINT_TYPE.POINT;
  if (!homeFunctions.every(id => player.isFunUnlock(id))) return undefined;
  const territory = TerritoryData.Instance;
  if (territory.idlePeonNum) return E_REDPOINT_TYPE.PEON;
  const canGather = territory.autoModeRed();
  if (waits('TERRITORY') || waits('DRAWHERO')) return E_REDPOINT_TYPE.POINT;
  return waits('TEAMPARTNER') || canGather || EquipData.Instance.suitRedPoint() ? E_REDPOINT_TYPE.HINT : undefined;
}

export function challengeWaits(): boolean {
  return Boolean(
    (player.isFunUnlock(EUnlockId.arena) && ArenaData.Instance.isHaveChallengeNum()) ||
      (player.isFunUnlock(EUnlockId.bossChallenge) && BattleData.Instance.isBossChallengeRed()) ||
      G_WorldBossData.rdpCheckChallenge() ||
      G_MineData.rdpCheckCanOccupy() ||
      G_MineData.rdpCheckOthersChallenge(true) ||
      TowerData.Instance.hasRedPoint(),
  );
}

/** By card type: set once the player has looked at the card in this session. */
const seenFlags: Record<number, string> = { 1: 'PrivilegePb.benefitCount', 2: 'PrivilegePb.benefitCount1' };

/** A card that can rise a level has a badge; one that can be bought or has benefits left, until it was looked at. */
export function privilegeCardWaits({ Type: type, BuyCondition }: CellsOf<'PrivilegeCardCfg'>): boolean {
  const card = RoleData.Instance.GetPrivilegeCardbyType(type);
  const level = card?.curLevel ?? 0;
  const levels = Helper.getTableRows('PrivilegeCardDetailCfg', type, 'Type').map(({ config }) => config);
  const isReached = (unlock: string) => card !== null && Number(unlock.split(':')[1]) <= Number(card.killCount);
  if (levels.some(({ Level, Unlock }) => Level > level && isReached(Unlock))) return true;
  const flag = seenFlags[type];
  if (!flag || RedPointMgr.Instance.IsOnceFlag(flag)) return false;
  const limit = levels.find(({ Level }) => Level === level)?.Limit ?? 0;
  if (card && type === 1 && card.benefitCount >= 0 && card.benefitCount < limit) return true;
  return level <= 0 && Helper.CheckCanBuy(BuyCondition, type, false);
}
