import { EUnlockId } from '../../../../src/core/Enums';
import { ILLUSION, RidingStyle, unlockCondition } from '../../../../src/mount_card/mount/mountRules';
import { amounts } from '../../../features/items';
import type { Chore } from '../Player';
import { Seconds } from '../pace';

/** A mount is bought once the player has this many times its price. */
const PLENTY = 4;

export const mounts: Chore = async player => {
  if (!player.isOpen(EUnlockId.mounts)) return;
  const { tables } = player;
  const riding = () => player.records.roleRiding;
  while (tables.row('RidingCfg', riding().id + 1)) {
    const { IsAdvance, StageUpCost, LvUpCost } = tables.row('RidingCfg', riding().id)!;
    const cost = IsAdvance ? StageUpCost : LvUpCost;
    if (!player.canPay(cost)) break;
    const style = IsAdvance ? RidingStyle.advance : RidingStyle.fill;
    await player.ask('ROLE_RIDING_UP', { style, itemCount: amounts(cost)[0]!.value });
  }
  for (const { Id: mountId, UnlockType, Type } of tables.rows('MountCfg')) {
    const condition = unlockCondition(UnlockType);
    const isIllusion = Type === ILLUSION;
    const isWithinReach =
      'item' in condition
        ? player.owned(condition.item) >= condition.count * (isIllusion ? 1 : PLENTY)
        : riding().id >= condition.level;
    if (riding().unlockMount.includes(mountId) || !isWithinReach) continue;
    await player.ask('ROLE_MOUNT_LOCK', { mountId }, Seconds.claim);
    if (!isIllusion) await player.ask('ROLE_MOUNT_BATTLE', { mountId });
  }
};
