import { BASE_PASSIVES } from '../../../src/pet/petRules';
import { drawGroup, pick, type Random } from '../../game/chance';
import { numberGroups, type Tables } from '../../game/Tables';
import { kindOf, type Pet } from './state';

export interface Dice {
  tables: Tables;
  random: Random;
}

/** Draws passive ids from a pool of weights and ids. No attribute comes twice, nor one of those that are `taken`. */
export function drawPassives(
  { tables, random }: Dice,
  pool: string,
  count: number,
  taken: readonly number[],
): number[] {
  const familyOf = (id = 0) => tables.row('SysAttrBuffCfg', id)?.BuffType;
  const drawn: number[] = [];
  while (drawn.length < count) {
    const families = [...taken, ...drawn].map(familyOf);
    const left = numberGroups(pool).filter(([, id]) => !families.includes(familyOf(id)));
    const id = drawGroup(random, left)?.[1];
    if (!id) break;
    drawn.push(id);
  }
  return drawn;
}

/** Draws others in place of those whose attribute is among the `settled` ones, which the pet has learned meanwhile. */
export function withoutTwins(dice: Dice, pool: string, ids: readonly number[], settled: readonly number[]): number[] {
  const familyOf = (id: number) => dice.tables.row('SysAttrBuffCfg', id)?.BuffType;
  const taken = settled.map(familyOf);
  const result = [...ids];
  for (const [slot, id] of ids.entries()) {
    if (taken.includes(familyOf(id))) result[slot] = drawPassives(dice, pool, 1, [...settled, ...result])[0] ?? id;
  }
  return result;
}

export const passiveIds = ({ passives }: Pet): number[] => passives.map(({ attId }) => attId);

/** Each star teaches a new passive until there are four, then raises any one that can still rise. */
export function addStars(dice: Dice, pet: Pet, stars: number): void {
  pet.starLevel += stars;
  applyStars(dice, pet);
}

/**
 * Brings the passives to the levels that the pet's stars are worth. Stars outlast the passives that a reset takes: their
 * levels go to the others, and what these cannot take waits for the next one.
 */
export function applyStars(dice: Dice, pet: Pet): void {
  const { tables, random } = dice;
  const { passives, starLevel } = pet;
  const levels = passives.reduce((sum, { level }) => sum + level, 0);
  // Awakening brings the first level of its own passives.
  const awakened = Math.max(0, passives.length - BASE_PASSIVES);
  for (let missing = starLevel + awakened - levels; missing > 0; missing--) {
    if (passives.length < BASE_PASSIVES) {
      const [attId] = drawPassives(dice, kindOf(tables, pet).PassiveDrop, 1, passiveIds(pet));
      if (attId) passives.push({ attId, level: 1 });
      continue;
    }
    const rising = passives.filter(
      ({ attId, level }) => level < (tables.row('SysAttrBuffCfg', attId)?.BuffLevelMax ?? 0),
    );
    const passive = pick(random, rising);
    if (!passive) break;
    passive.level++;
  }
}
