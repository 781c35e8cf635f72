import { EGlobalId, EItemId } from '../../../src/core/Enums';
import { CMD, type Properties, serverproto } from '../../../src/net/schema';
import { part } from '../../game/Role';
import type { Turn } from '../../game/Turn';
import { holding } from '../items';
import { privilege } from '../privileges';

/** `cap` is the one that the client knows. */
export const stateOf = part('arena', () => ({ winCount: 0, totalCount: 0, cap: 0 }));

export const capOf = (turn: Turn): number =>
  turn.game.tables.globalNumber(EGlobalId.maxArenaTickets) + privilege(turn, serverproto.Privilege.Arena_Key_Max);

export function record(turn: Turn): Properties<serverproto.RoleArena> {
  const { winCount, totalCount } = stateOf(turn.role);
  return { challengeCount: holding(turn, EItemId.ticket), challengeMax: capOf(turn), winCount, totalCount };
}

/** Clients also take it as a sign to look at the ranking. */
export function show(turn: Turn): void {
  turn.changed(CMD.SC_ARENA_CHANGE_NTF, () => ({ data: record(turn) }));
}
