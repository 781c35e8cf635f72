import { levelOpponent } from '../../../../src/battle/sim';
import { EUnlockId } from '../../../../src/core/Enums';
import { serverproto } from '../../../../src/net/schema';
import { battleTables, buffOf, dares, fight } from '../battles';
import type { Chore } from '../Player';
import { Seconds } from '../pace';

/** Seconds that treasure is left to pile up during play. */
const TREASURE_EVERY = 900;

/** Goes on for as long as there are victories, but turns to a main task that has been done on the way. */
export const adventure: Chore = async player => {
  if (!player.isOpen(EUnlockId.chapters)) return;
  const levels = player.tables.rows('LevelCfg');
  while (!player.mainTask?.done) {
    const level = levels.find(({ Id }) => Id > player.records.roleRiskBattle.levelId);
    const name = `level ${level?.Chapter}-${level?.Order}`;
    if (!level || !dares(player, name)) break;
    const levelId = level.Id;
    await player.ask('RISK_BAT_START', { levelId });
    const buff = buffOf(player, level.HeroBuffId);
    const { win } = fight(player, name, levelOpponent(battleTables(player), levelId), { buff });
    if (win) await player.ask('RISK_BAT_LEVEL_REW', { levelId }, 0);
  }
  const { levelId: passed, rewardList } = player.records.roleRiskBattle;
  for (const { Id: levelId, ChapReward } of levels) {
    if (!ChapReward || levelId > passed || rewardList.includes(levelId)) continue;
    await player.ask('RISK_BAT_CHAPT_REW', { levelId }, Seconds.claim);
  }
};

export const treasure: Chore = async player => {
  const waited = player.seconds - Number(player.records.roleHanging.findBeginTime);
  if (!player.isOpen(EUnlockId.chapters) || waited < TREASURE_EVERY) return;
  await player.ask('HANGING_REWARD', { typ: serverproto.HangingRewardTyp.HangingRewardTypAll }, Seconds.claim);
};
