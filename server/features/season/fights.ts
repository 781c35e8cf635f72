import { EGlobalId } from '../../../src/core/Enums';
import { SECOND } from '../../game/calendar';
import { drawGroup } from '../../game/chance';
import { numberGroups } from '../../game/Tables';
import type { Turn } from '../../game/Turn';
import type { Amount } from '../items';
import { refill } from '../refills';
import { showSeason } from './notice';

// What the card battles and the talent battle have in common.

/** Restores tickets up to `max`, and keeps the time of the next one in the game's state. */
export function restoreTickets(turn: Turn, state: { nextRecoverTime: number }, itemId: number, max: number): void {
  const every = turn.game.tables.globalNumber(EGlobalId.seasonTicketRecoverySeconds) * SECOND;
  const next = refill(turn, itemId, { every, max });
  if (next === state.nextRecoverTime) return;
  state.nextRecoverTime = next;
  showSeason(turn);
}

/** One entry of a cell of "weight:item:count" entries. */
export function drawDrop(turn: Turn, cell: string): Amount[] {
  const [, key, value] = drawGroup(turn.game.random, numberGroups(cell)) ?? [];
  return key && value ? [{ key, value }] : [];
}

/** The value for a quality in a global of "quality:value" entries. */
export function byQuality(turn: Turn, globalId: number, quality: number): number {
  return numberGroups(turn.game.tables.global(globalId)).find(([key]) => key === quality)?.[1] ?? 0;
}
