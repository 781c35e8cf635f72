import { playerOpponent, robotOpponent } from '../../../../src/battle/sim';
import { EGlobalId, EItemId, EUnlockId } from '../../../../src/core/Enums';
import { CMD, serverproto } from '../../../../src/net/schema';
import { battleTables, fight } from '../battles';
import type { Chore, Player } from '../Player';
import { Seconds } from '../pace';
import { best } from '../power';

const { ArenaBattleResult, CrossArenaState, TaskEvent } = serverproto;
/** Tickets also drop on the field; the player's hour is not spent on all of them. */
const FIGHTS_A_DAY = 5;

const resultOf = (win: boolean) => (win ? ArenaBattleResult.Win : ArenaBattleResult.Fail);

async function duel(player: Player): Promise<void> {
  const reply = await player.ask('ARENA', {}, Seconds.claim, CMD.SC_ARENA_MATCH_ACK);
  const { matchInfo } = reply as unknown as serverproto.SCArenaMatchAck;
  const { isRobot, configId, rankInfo } = best(matchInfo, one => -Number(one.rankInfo!.briefInfo!.curFightPower))!;
  const { uid } = rankInfo!.briefInfo!;
  const target = isRobot
    ? robotOpponent(battleTables(player), configId)
    : playerOpponent(battleTables(player), (await player.ask('PLAYER_FIGHT_INFO', { uid })).fightInfo!);
  const { win } = fight(player, isRobot ? 'arena robots' : 'arena residents', target);
  await player.ask('ARENA_RESULT', { targetUid: uid, fightResult: resultOf(win) }, 0);
}

/** Challenges the weakest of the three. A ticket is bought only for the main task. */
export const arena: Chore = async player => {
  if (!player.isOpen(EUnlockId.arena)) return;
  const most = player.habits.tireless ? Number.POSITIVE_INFINITY : FIGHTS_A_DAY;
  for (let number = 0; number < most && player.owned(EItemId.ticket); number++) {
    if (player.isDue(`arena ${number}`)) await duel(player);
  }
  while (player.isAsked(TaskEvent.Arena_Battle)) {
    if (!player.owned(EItemId.ticket)) {
      if (!player.canPay(player.tables.global(EGlobalId.arenaTicketPrice))) return;
      await player.ask('ARENA_BUY_COUNT', { buyCount: 1 }, Seconds.claim);
    }
    await duel(player);
  }
};

/** Spends the day's attacks on the opponent of equal power. */
export const crossArena: Chore = async player => {
  if (!player.isOpen(EUnlockId.crossArena) || !player.isDue('cross arena')) return;
  if ((await player.ask('CROSS_ARENA_INFO')).curState !== CrossArenaState.CAS_Start) return;
  for (;;) {
    const { attackCount, normalPlayer } = await player.ask('CROSS_ARENA_FIGHT_INFO');
    const uid = normalPlayer?.briefInfo?.uid;
    if (!attackCount || !uid) return;
    const { fightInfo } = await player.ask('CROSS_ARENA_GET_FIGHT_INFO', { targetUid: uid });
    const { win } = fight(player, 'cross arena', playerOpponent(battleTables(player), fightInfo!));
    await player.ask('CROSS_ARENA_FIGHT', { opponentUid: uid, fightResult: resultOf(win) }, 0);
  }
};
