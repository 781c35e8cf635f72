import { player } from '../../data/player';
import { type E_REDPOINT, redPointRules } from './E_REDPOINT';

/** Tells whether something waits there. Keys of list cells get the row or record of the cell. */
export type RedPointCheck = (...args: never[]) => boolean | undefined;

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

/** Whether what waits there can only be improved or bought, not taken. */
export function isHint(key: E_REDPOINT): boolean {
  const { hint } = redPointRules[key];
  return hint === true || (hint !== undefined && !hint.some(other => askRedPoint(other as E_REDPOINT)));
}

/** The answer for one key; undefined when it has nothing to say. */
export function askRedPoint(key: E_REDPOINT, args: readonly unknown[] = []): boolean | undefined {
  const check = checks[key];
  const rule = redPointRules[key];
  if (!check || (rule.unlock && !player.isFunUnlock(rule.unlock))) return undefined;
  return check(...(args as never[])) ?? false;
}
