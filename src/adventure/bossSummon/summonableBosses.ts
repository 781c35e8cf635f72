import { EUnlockId } from '../../core/Enums';
import { player } from '../../data/player';
import { RoleData } from '../../hero/RoleData';
import { ChallengeBossCFGUtils } from './ChallengeBossCFGUtils';

// Which bosses the player can summon to the field, by `ChallengebossCfg` id.

/** `UnlockCond` of a boss that asks for a level of the role. */
const byLevel = 3;

export function checkBossChallenged(id: number): boolean {
  return RoleData.Instance.roleChest.bossChallengeList.includes(id);
}

export function checkBossIsUnlock(id: number): boolean {
  const boss = ChallengeBossCFGUtils.getCFGBossById(id);
  if (!boss || (boss.PreBossID && !checkBossIsUnlock(boss.PreBossID))) return false;
  const condition = boss.UnlockCond;
  return !condition || (condition.type === byLevel && RoleData.Instance.rolebase.baseLevel >= condition.need);
}

/** Only the first boss until that one has been beaten. */
export function getUnlockBossList(): number[] {
  const ids = ChallengeBossCFGUtils.getCFGBossIds();
  if (ids.length && !checkBossChallenged(ids[0]!)) return ids.slice(0, 1);
  return ids.filter(checkBossIsUnlock);
}

/** The keys are at their cap, so that further stones bring none. */
export function rdpCheckLootDropBossSummon(): boolean {
  const { bossKey, bossKeyMax } = RoleData.Instance.roleChest;
  return player.isFunUnlock(EUnlockId.bossSummon) && bossKey >= bossKeyMax;
}
