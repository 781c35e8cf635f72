import { robotOpponent } from '../../../../src/battle/sim';
import { EUnlockId } from '../../../../src/core/Enums';
import { battleTables, fight } from '../battles';
import type { Chore } from '../Player';
import { Seconds } from '../pace';

/** Empties the chest, then tries the towers that only a guard holds, the richest first, or settles in the ruin. */
export const mine: Chore = async player => {
  if (!player.isOpen(EUnlockId.mine) || !player.isDue('mine')) return;
  const { playerPosData, boxCount } = await player.ask('BATTLE_STORM_PLAYER_INFO');
  if (boxCount) await player.ask('BATTLE_STORM_TIME_REWARD', {}, Seconds.claim);
  const tried = new Set<number>();
  for (const { posIdx, ownerRobotId } of playerPosData) {
    if (!ownerRobotId || tried.has(ownerRobotId)) continue;
    tried.add(ownerRobotId);
    const { challengePosData } = await player.ask('BATTLE_STORM_CHALLENGE', { posIdx });
    if (!challengePosData?.ownerRobotId) continue;
    const { win } = fight(player, `mine guard ${ownerRobotId}`, robotOpponent(battleTables(player), ownerRobotId));
    const { error } = await player.attempt('BATTLE_STORM_CHALLENGE_RESULT', {
      posIdx,
      posUid: ownerRobotId,
      battleResult: win,
    });
    // A resident may have taken the tower during the battle.
    if (win && !error) return;
  }
  await player.ask('BATTLE_STORM_CHALLENGE', { posIdx: player.tables.find('MineCfg', { Num: 0 })!.Id });
};
