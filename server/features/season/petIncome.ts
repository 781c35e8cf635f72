import { EGlobalId } from '../../../src/core/Enums';
import { yieldOf } from '../../../src/season/pets/petYield';
import { SECOND } from '../../game/calendar';
import type { Turn } from '../../game/Turn';
import { kindOf, petsOf } from '../pet/state';
import type { Season } from './calendar';

// What the pet schedule and the pet crusade share: pets that earn something against a boss in every period.

/** Milliseconds. */
export const incomePeriod = ({ game }: Turn): number =>
  game.tables.globalNumber(EGlobalId.seasonPetIncomeSeconds) * SECOND;

export function bossesOf({ game }: Turn, { id }: Season) {
  return game.tables.rows('SeasonPetBossCfg').filter(({ SeasonId }) => SeasonId === id);
}

/** What a pet earns in one period; nothing once the role has let it go. */
export function petYield({ game, role }: Turn, petId: number, boss: { Lable: number; SeasonId: number }): number {
  const pet = petsOf(role).owned[petId];
  if (!pet) return 0;
  const kind = kindOf(game.tables, pet);
  const row = game.tables.find('SeasonPetRewardCfg', { SeasonId: boss.SeasonId, Quality: kind.Quality });
  return yieldOf(row?.Num ?? 0, kind.Label, boss.Lable);
}

/** Moves the time of the last settlement on by the whole periods that have passed, and gives their number. */
export function takePeriods(turn: Turn, season: Season, state: { settled: number }): number {
  const period = incomePeriod(turn);
  const passed = Math.max(0, Math.floor((Math.min(turn.now, season.end) - state.settled) / period));
  state.settled += passed * period;
  return passed;
}

/** Settlements lie on whole seconds, as the records carry them. */
export const firstSettlement = ({ now }: Turn): number => now - (now % SECOND);

/** When what is still pending is turned into score: just before the ranks are settled. */
export const lastCall = ({ end }: Season): number => end - 1;
