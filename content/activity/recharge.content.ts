import { EItemId } from '../../src/core/Enums';
import type { Content } from '../content';
import { CRYSTALS_A_YUAN, worthOf } from '../shop/prices';
import { give, type Items, range } from '../write';

const { speedcrystal, mountManual, petrune, runeCard, petexp, starInk, heroDrawTicket } = EItemId;

const DAY_REWARD = give({ stamina: 20 });
const amounts = [30, 68, 198, 328, 648, 1000, 2000];

/** Each round of the amount ladder favours another collection. */
const rounds: [activityId: number, filling: Items][] = [
  [2001, { heroDrawTicket: 3, stamina: 1, speedcrystal: 1 }],
  [2002, { runeCard: 3, stamina: 1, mountManual: 1 }],
  [2004, { petrune: 3, petexp: 1, stamina: 1 }],
];

const dayPrizes = [speedcrystal, mountManual, petrune, runeCard, petexp, starInk, heroDrawTicket];
const worthOfDay = (day: number) => (day % 7 ? 1 : 4) * (240 + 20 * day);

export default {
  ActivityNumRechargeCfg: rounds.flatMap(([ActivityId, filling], round) => [
    { Id: 10000 * (round + 1), ActivityId, DayReward: DAY_REWARD },
    ...amounts.map((Num, tier) => ({
      Id: 10000 * (round + 1) + tier + 1,
      ActivityId,
      Num,
      // Twice the worth of the step from the tier below.
      Reward: worthOf(2 * (Num - (amounts[tier - 1] ?? 0)) * CRYSTALS_A_YUAN, filling),
    })),
  ]),
  ActivityDayRechargeCfg: [
    { Id: 10000, ActivityId: 2003, DayReward: DAY_REWARD },
    ...range(1, 14).map(DayNum => ({
      Id: 10000 + DayNum,
      ActivityId: 2003,
      DayNum,
      Reward: worthOf(worthOfDay(DayNum), [dayPrizes[(DayNum - 1) % 7]!, 3], { spar: 1, stamina: 1 }),
    })),
  ],
} satisfies Content;
