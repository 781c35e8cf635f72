import type { ContentRow } from '../content';
import { neat, range } from '../write';

/** What a bounty chest holds, by the grade that `LevelCfg.HangingBox` names: weight, item, least and greatest count. */
export const boxDrops: ContentRow<'DropCfg'>[] = range(1, 5).map(grade => {
  const drops: [weight: number, item: number, least: number, most: number][] = [
    [4000, 1, neat(200 * 3 ** grade), neat(400 * 3 ** grade)],
    [3000, 4, 10 + 5 * grade, 20 + 10 * grade],
    [1500, 9, 200 * grade, 400 * grade],
    [1000, 100, 1, grade],
    [500, 2, 10 * grade, 20 * grade],
  ];
  // From about where pets can be washed, and awakened.
  if (grade >= 3) drops.push([900, 621, 3 * grade, 6 * grade], [600, 622, 3 * grade, 6 * grade]);
  if (grade >= 4) drops.push([1200, 636, 8 * grade, 14 * grade], [600, 637, 3 * grade, 6 * grade]);
  return { Id: grade, Drop1: drops.map(drop => drop.join(':')).join(';') };
});
