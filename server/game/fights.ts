import { part } from './Role';
import { refuse } from './requests';
import type { Turn } from './Turn';

export interface FightTickets<Target> {
  /** Notes that a fight has begun, in place of an unfinished one of the mode. Gives its id, from 1. */
  begin(turn: Turn, target: Target): number;
  /** Uses the ticket up and gives what was fought. Refuses when there is none, or another than `id`. */
  end(turn: Turn, options?: { id?: number; error?: number }): Target;
}

/**
 * The client reports how a fight ended. It is believed only for a fight that was begun, and once. It may come hours
 * later: a phone that lies in a pocket stops in the middle of the replay.
 */
export function fightTickets<Target>(mode: string): FightTickets<Target> {
  const stateOf = part<{ lastId: number; open?: { target: Target } }>(`fight/${mode}`, () => ({
    lastId: 0,
  }));
  return {
    begin({ role }, target) {
      const state = stateOf(role);
      state.open = { target };
      return ++state.lastId;
    },
    end({ role }, { id, error } = {}) {
      const state = stateOf(role);
      const { open } = state;
      if (!open || (id !== undefined && id !== state.lastId)) refuse(error);
      state.open = undefined;
      return open.target;
    },
  };
}
