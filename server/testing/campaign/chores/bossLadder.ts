import { bossOpponent } from '../../../../src/battle/sim';
import { EUnlockId } from '../../../../src/core/Enums';
import { serverproto } from '../../../../src/net/schema';
import { battleTables, dares, fight } from '../battles';
import type { Chore } from '../Player';
import { Seconds } from '../pace';

const { StyleNone, StyleAd } = serverproto.ReqStyle;

/** Fights each boss as soon as the player's job stage allows it, and takes the day's free sweeps. */
export const bossLadder: Chore = async player => {
  if (!player.isOpen(EUnlockId.bossChallenge)) return;
  const { diary, tables } = player;
  for (;;) {
    const boss = tables.row('BossLvCfg', diary.bosses + 1);
    const name = `boss ${boss?.Id}`;
    if (!boss || boss.TransferStage > player.records.roleBase.jobStage || !dares(player, name)) break;
    await player.ask('BOSS_CHALLENGE');
    const { win } = fight(player, name, bossOpponent(battleTables(player), boss.Id));
    diary.bosses = (await player.ask('BOSS_CHALLENGE_REWARD', { battleResult: win }, 0)).curLevel - 1;
  }
  if (!player.isDue(diary.bosses ? 'sweeps' : 'ladder')) return;
  const { curLevel, adSwapCount } = await player.ask('BOSS_CHALLENGE_INFO_GET');
  diary.bosses = curLevel - 1;
  if (!diary.bosses) return;
  await player.ask('BOSS_SWAP', { style: StyleNone }, Seconds.claim);
  for (let left = player.habits.videos ? adSwapCount : 0; left > 0; left--) {
    await player.ask('BOSS_SWAP', { style: StyleAd }, player.videoSeconds);
  }
};
