import { CMD } from '../../src/net/schema';
import type { Feature } from '../game/Feature';
import { part, type Role } from '../game/Role';
import { refuse } from '../game/requests';
import { numberGroups } from '../game/Tables';
import type { Turn } from '../game/Turn';
import { growth } from './growth';
import { mainProgress, placeOf } from './tasks';

/** Ids of the functions that are open, and whether the role has been looked at before. */
const unlocked = part<{ open: number[]; begun: boolean }>('unlocks', () => ({ open: [], begun: false }));

export function isUnlocked(role: Role, id: number): boolean {
  return unlocked(role).open.includes(id);
}

/** What opens functions, by the first number of a condition. */
const conditions: Record<number, (turn: Turn, need: number) => boolean> = {
  /** A step of the main line is finished. */
  1: ({ game, role }, need) =>
    mainProgress(game.tables, role) > (placeOf(game.tables, need) ?? Number.POSITIVE_INFINITY),
  2: (turn, need) => turn.zoneDay >= need,
  3: ({ role }, need) => growth(role).level >= need,
};

function opens(turn: Turn, condition: string): boolean {
  return numberGroups(condition).every(([type = 0, need = 0]) => conditions[type]?.(turn, need) ?? false);
}

/** Opens a function whatever its condition says. */
export function unlock(turn: Turn, id: number): void {
  const { open } = unlocked(turn.role);
  if (open.includes(id)) return;
  open.push(id);
  turn.tell(CMD.SC_FUN_UNLOCK_NTF, { data: id });
}

/** Functions open one by one. */
export const unlocks: Feature = {
  commands: {
    fununlock: (turn, [id = 0]) => unlock(turn, turn.game.tables.row('FunUnlockCfg', id)?.Id ?? refuse()),
  },

  base: ({ role }) => ({ funUnlock: Object.fromEntries(unlocked(role).open.map(id => [id, 1])) }),

  conclude(turn) {
    // What opens by the day is announced, so it waits for the player.
    if (!turn.isConnected(turn.role.id)) return;
    const state = unlocked(turn.role);
    for (const { Id, ForceClose, UnlockCond } of turn.game.tables.rows('FunUnlockCfg')) {
      if (ForceClose || state.open.includes(Id) || !opens(turn, UnlockCond)) continue;
      // What is open from the start needs no announcement.
      if (state.begun) unlock(turn, Id);
      else state.open.push(Id);
    }
    state.begun = true;
  },
};
