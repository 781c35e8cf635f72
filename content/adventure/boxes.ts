import { EItemId } from '../../src/core/Enums';
import type { ContentRow } from '../content';
import { drops, neat, range } from '../write';

const { coin, spar, stamina, petexp, speedcrystal, washWater, washLock, awakenFeather, awakenFlame } = EItemId;

/** What a bounty chest holds, by the grade that `LevelCfg.HangingBox` names: weight, item, least and greatest count. */
export const boxDrops: ContentRow<'DropCfg'>[] = range(1, 5).map(grade => {
  const held: Parameters<typeof drops> = [
    [4000, coin, neat(200 * 3 ** grade), neat(400 * 3 ** grade)],
    [3000, stamina, 10 + 5 * grade, 20 + 10 * grade],
    [1500, petexp, 200 * grade, 400 * grade],
    [1000, speedcrystal, 1, grade],
    [500, spar, 10 * grade, 20 * grade],
  ];
  // From about where pets can be washed, and awakened.
  if (grade >= 3) held.push([900, washWater, 3 * grade, 6 * grade], [600, washLock, 3 * grade, 6 * grade]);
  if (grade >= 4) held.push([1200, awakenFeather, 8 * grade, 14 * grade], [600, awakenFlame, 3 * grade, 6 * grade]);
  return { Id: grade, Drop1: drops(...held) };
});
