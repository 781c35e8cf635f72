import { EGlobalId, EItemId, EUnlockId } from '../../../../src/core/Enums';
import type { Chore } from '../Player';
import { Seconds } from '../pace';

const Reduce = { video: 1, items: 3 } as const;
/** A video is not worth watching for a shorter wait, in seconds. */
const LONG_WAIT = 900;

/** Keeps an upgrade running. Speed crystals are saved until they end a wait, so that the next upgrade can begin. */
export const anvil: Chore = async player => {
  if (!player.isOpen(EUnlockId.anvil)) return;
  const chest = () => player.records.roleChest;
  const left = () => Number(chest().upEndTime) - player.seconds - Seconds.visit - Seconds.claim;
  const each = Number(player.tables.global(EGlobalId.anvilSpeedUp).split(';')[1]);
  for (;;) {
    if (!Number(chest().upEndTime)) {
      if (!player.canPay(player.tables.row('ChestLvCfg', chest().level)!.CostItem)) return;
      await player.ask('CHEST_LEVEL_UP');
    } else if (
      player.habits.videos &&
      left() > LONG_WAIT &&
      chest().freeReduceTime &&
      chest().freeCdTime <= player.seconds
    ) {
      await player.ask('CHEST_TIME_REDUCE', { style: Reduce.video }, player.videoSeconds);
    } else if (left() > 0 && player.owned(EItemId.speedcrystal) * each >= (player.habits.careless ? each : left())) {
      const count = Math.min(player.owned(EItemId.speedcrystal), Math.ceil(left() / each));
      await player.ask('CHEST_TIME_REDUCE', { style: Reduce.items, count });
    } else return;
  }
};
