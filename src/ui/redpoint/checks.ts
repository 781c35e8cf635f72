import { player } from '../../data/player';
import { type E_REDPOINT, redPointRules } from './E_REDPOINT';

/** What waits somewhere: something to be taken, which is a red point, or a 'hint' at what can be improved or bought. */
export type Waiting = boolean | 'hint' | undefined;

/** Keys of list cells get the row or record of the cell. */
export type RedPointCheck = (...args: never[]) => Waiting;

const checks: Partial<Record<E_REDPOINT, RedPointCheck>> = {};

/**
 * Each feature hands in the checks of its keys in the module of its data object:
 * `supplyRedPoints({ PET_HELP: () => G_PetData.rdpCheckPetHelp() });`
 * A key without a check is off.
 */
export function supplyRedPoints(part: Partial<Record<E_REDPOINT, RedPointCheck>>): void {
  Object.assign(checks, part);
}

export function hasRedPointCheck(key: E_REDPOINT): boolean {
  return key in checks;
}

/** The answer for one key; undefined when it has nothing to say. */
export function askRedPoint(key: E_REDPOINT, args: readonly unknown[] = []): Waiting {
  const check = checks[key];
  const { unlock, hint } = redPointRules[key];
  if (!check || (unlock && !player.isFunUnlock(unlock))) return undefined;
  const answer = check(...(args as never[])) ?? false;
  return answer && hint ? 'hint' : answer;
}

/** For an entrance to several things: what can be taken comes first. */
export const strongest = (answers: readonly Waiting[]): Waiting => answers.includes(true) || answers.find(Boolean);
