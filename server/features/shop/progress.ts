import { serverproto } from '../../../src/net/schema';
import type { Turn } from '../../game/Turn';
import { cardsOf, levelRow } from '../cards/collection';
import { fishingOf } from '../fish/state';

/** A state of the role that tasks ask for, too; 0 when no feature measures it. */
export function measured({ game, role }: Turn, event: serverproto.TaskEvent): number {
  return game.measures[event]?.(role, 0) ?? 0;
}

export const roleLevel = (turn: Turn) => measured(turn, serverproto.TaskEvent.Base_Level);

/** The id of the last stage of the adventure that was won. */
export const stagePassed = (turn: Turn) => measured(turn, serverproto.TaskEvent.Risk_Battle_Level);

export const pondLevel = ({ role }: Turn) => fishingOf(role).pondLevel;

/** Whether one of the role's rune cards has no further level. */
export function hasFullLevelCard({ role, game }: Turn): boolean {
  return Object.values(cardsOf(role).owned).some(card => !levelRow(game.tables, card)?.Cost);
}
