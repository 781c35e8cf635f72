import { BattleData } from '../../battle/BattleData';
import { ArenaData } from '../../challenge/arena/ArenaData';
import { TowerData } from '../../challenge/tower/TowerData';
import { G_WorldBossData } from '../../challenge/world_boss/WorldBossData';
import { EUnlockId } from '../../core/Enums';
import type { CellsOf } from '../../core/tables';
import { player } from '../../data/player';
import { EquipData } from '../../equip/EquipData';
import { RoleData } from '../../hero/RoleData';
import { levelsOf, presentLevel, seenFlags } from '../../shop/privilege/privilegeLevels';
import { EXPERIENCE_CARD } from '../../shop/privilege/privilegeRules';
import { TerritoryData } from '../../territory/TerritoryData';
import { CheckCanBuy } from '../../ui/playerRules';
import { askRedPoint, strongest, type Waiting } from '../../ui/redpoint/checks';
import type { E_REDPOINT } from '../../ui/redpoint/E_REDPOINT';
import { E_REDPOINT_TYPE } from '../../ui/redpoint/item_redpoint';
import { RedPointMgr } from '../../ui/redpoint/RedPointMgr';
import type { BadgeLook } from '../../ui/redpoint/showRedPoint';

// What decides the badges that the main screen sets itself.

const waits = (key: E_REDPOINT) => RedPointMgr.Instance.redPointData(key);

const homeFunctions = [EUnlockId.territory, EUnlockId.heroSummon, EUnlockId.partners];

/** The bag counts from the beginning, the rest once all of the home is open. Idle workers come first. */
export function homeBadge(unlockId: EUnlockId): BadgeLook {
  if (!player.isFunUnlock(unlockId)) return false;
  if (waits('BAG')) return true;
  if (!homeFunctions.every(id => player.isFunUnlock(id))) return false;
  if (TerritoryData.Instance.idlePeonNum) return E_REDPOINT_TYPE.PEON;
  const suits = EquipData.Instance.suitRedPoint() && 'hint';
  return strongest([waits('TERRITORY'), waits('DRAWHERO'), waits('TEAMPARTNER'), suits]);
}

export function challengeWaits(): Waiting {
  const fights =
    (player.isFunUnlock(EUnlockId.arena) && ArenaData.Instance.isHaveChallengeNum()) ||
    (player.isFunUnlock(EUnlockId.bossChallenge) && BattleData.Instance.isBossChallengeRed()) ||
    G_WorldBossData.rdpCheckChallenge() ||
    TowerData.Instance.hasRedPoint();
  return strongest([askRedPoint('MINE_STORM_ENTRACE'), fights && 'hint']);
}

/** A card that can rise a level has a badge; one that can be bought or has benefits left, until it was looked at. */
export function privilegeCardWaits({ Type: type, BuyCondition }: CellsOf<'PrivilegeCardCfg'>): boolean {
  const card = RoleData.Instance.GetPrivilegeCardbyType(type);
  const level = card?.curLevel ?? 0;
  const isReached = (unlock: string) => card !== null && Number(unlock.split(':')[1]) <= Number(card.killCount);
  if (levelsOf(type).some(({ Level, Unlock }) => Level > level && isReached(Unlock))) return true;
  const flag = seenFlags[type];
  if (!flag || RedPointMgr.Instance.IsOnceFlag(flag)) return false;
  const limit = presentLevel(type)?.Limit ?? 0;
  if (card && type === EXPERIENCE_CARD && card.benefitCount >= 0 && card.benefitCount < limit) return true;
  return level <= 0 && CheckCanBuy(BuyCondition, type, false);
}
