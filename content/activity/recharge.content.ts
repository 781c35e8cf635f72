import type { Content } from '../content';
import { CRYSTALS_A_YUAN, type Shares, worthOf } from '../shop/prices';
import { range } from '../write';

const DAY_REWARD = '4:20';
const amounts = [30, 68, 198, 328, 648, 1000, 2000];

/** Each round of the amount ladder favours another collection. */
// biome-ignore format: one round a line
const rounds: [activityId: number, filling: Shares][] = [
  [2001, [[20, 3], [4, 1], [100, 1]]],
  [2002, [[6, 3], [4, 1], [102, 1]]],
  [2004, [[10, 3], [9, 1], [4, 1]]],
];

const dayPrizes = [100, 102, 10, 6, 9, 33, 20];

export default {
  ActivityNumRechargeCfg: rounds.flatMap(([ActivityId, filling], round) => [
    { Id: 10000 * (round + 1), ActivityId, DayReward: DAY_REWARD },
    ...amounts.map((Num, tier) => ({
      Id: 10000 * (round + 1) + tier + 1,
      ActivityId,
      Num,
      // Twice the worth of the step from the tier below.
      Reward: worthOf(2 * (Num - (amounts[tier - 1] ?? 0)) * CRYSTALS_A_YUAN, ...filling),
    })),
  ]),
  ActivityDayRechargeCfg: [
    { Id: 10000, ActivityId: 2003, DayReward: DAY_REWARD },
    ...range(1, 14).map(DayNum => ({
      Id: 10000 + DayNum,
      ActivityId: 2003,
      DayNum,
      Reward: worthOf((DayNum % 7 ? 1 : 4) * (240 + 20 * DayNum), [dayPrizes[(DayNum - 1) % 7]!, 3], [2, 1], [4, 1]),
    })),
  ],
} satisfies Content;
