/** How a kind of player differs from the others. */
export interface Habits {
  /** The day's visits: the hour at which each begins, and its minutes. */
  visits: readonly (readonly [hour: number, minutes: number])[];
  /** Pieces wanted from each kill: all that the anvil allows, or one, always or until the player has heard of more. */
  pieces: 'most' | 'told' | 'one';
  /** Whether the player watches videos for free things. */
  videos: boolean;
  /** Has time for all tickets, baits and floors. */
  tireless?: boolean;
  /** Follows the main line half of the time, and forgets two features of five for some days. */
  absentMinded?: boolean;
  /** Chooses at random, breaks down half of the better pieces and spends crystals and speed crystals at once. */
  careless?: boolean;
  /** For money, each thing once: the cards and the first charges, or all that is offered. */
  buys?: 'cards' | 'everything';
  /** The day by which the main line must be done and every function open, and the days that one step may take. */
  lastDay: number;
  longestStep: number;
}

const diligent: Habits = { visits: [[19, 60]], pieces: 'most', videos: true, lastDay: 35, longestStep: 3 };

/** The players that the numbers are made for. */
export const players = {
  /** An hour every evening, every feature used, and all that is earned spent. */
  diligent,
  /** Two short visits a day, at noon and in the evening. */
  short: {
    visits: [
      [12, 8],
      [21, 8],
    ],
    pieces: 'told',
    videos: false,
    absentMinded: true,
    lastDay: 65,
    longestStep: 4,
  },
  /** Four hours every evening, which is more time than there is stamina for. */
  eager: { ...diligent, visits: [[19, 240]], pieces: 'one', tireless: true },
  careless: { ...diligent, pieces: 'one', careless: true, lastDay: 45 },
  cards: { ...diligent, buys: 'cards' },
  everything: { ...diligent, buys: 'everything' },
} satisfies Record<string, Habits>;
