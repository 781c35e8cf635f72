import type { Tables } from '../../../../server/game/Tables';
import type { PlayerOptions } from '../play';

// The players of a random run, and what happens around them. All of it is set-up and debug commands: no page is opened
// for them.

const range = (first: number, last: number) => Array.from({ length: last - first + 1 }, (_, i) => first + i);
const each = (ids: number[], count: number) => Object.fromEntries(ids.map(id => [id, count]));

/** `isNew`: the account has no role yet, and meets the opening and the guide. `guildName`: a guild to lead. */
export type Player = PlayerOptions & { account: string; isNew?: boolean; guildName?: string };

/** The players in the order of their visits. */
export function cast(tables: Tables): Player[] {
  const items = tables.rows('ItemCfg').map(({ Id }) => Id);
  const supplies = items.filter(id => id < 1000 && id !== 3);
  const pets = tables.rows('PetCfg').map(({ Id }) => Id);
  const rich = { ...each(supplies, 500), 1: 50_000_000, 2: 200_000 };
  const collections = {
    ...each(range(11001, 11023), 400),
    ...each(
      range(7001, 7018).map(book => book * 100),
      5,
    ),
  };
  // Boxes, pieces, heads and frames.
  const rarities = each(
    items.filter(id => id >= 1000 && id < 100_000),
    3,
  );
  const common = { unlocked: 'all', dailyPopups: true } as const;
  const veteran = {
    ...common,
    level: 200,
    items: { ...rich, ...rarities, ...collections },
    commands: [
      // One rank before the choice of a passive.
      ...pets.slice(-6).flatMap(id => [`addpet ${id} 100 30 9`, `addpet ${id}`, `addpet ${id}`]),
      // Half of a suit, and single pieces.
      ...range(1, 6).map(slot => `addequip ${200100 + slot} 1`),
      ...range(7, 12).map(slot => `addequip ${102200 + slot} 1`),
      ...[10001, 20001, 20002, 30001, 30002, 40001, 50001].map(id => `setcard ${id}`),
      'setpartner 101 5',
      'unlockrc',
      'setriding 30',
      'anvillevel 12',
      'pondlevel 5',
      'homelevel 5',
      'setmtask 1900',
    ],
  };
  const regular = { ...common, level: 60, items: rich, commands: ['setmtask 400'] };
  return [
    { ...veteran, account: 'veteran', guildName: '燎原' },
    { ...regular, account: 'regular', host: 'wechat' },
    { ...common, account: 'poor', level: 30, commands: ['joinguild 2'] },
    { ...veteran, account: 'master', host: 'android', level: 520, commands: [...veteran.commands, 'joinguild 1'] },
    // Functions open during play, with their presentations and guides.
    { account: 'learner', level: 10, items: rich, commands: ['setjs 9', 'setmtask 110'] },
    { account: 'newcomer', isNew: true },
    { ...regular, account: 'guest', host: 'alipay', level: 100, commands: ['joinguild 3', 'setmtask 800'] },
    // Both shells sign in the same account as `master`, and no level sinks.
    { ...veteran, account: 'collector', host: 'ios', level: 520, guildName: '远山' },
  ];
}

/** Debug commands by subject; each turn of a subject takes its next line. */
export const occasions: readonly (readonly string[])[] = [
  // Rune cards and their summon open together.
  [1, 8, 5, 22, 21, 10, 3, 2, 6, 9, 4, 12, 11, 50].map(id => (id === 10 ? 'unlockrc' : `fununlock ${id}`)),
  range(1, 7).map(type => `season ${type}`),
  [1, 4, 4, 5, 4].map(state => `guildwar ${state}`),
  [2, 2, 3, 2, 2, 1].map(state => `crossarena ${state}`),
  [4001, 4002, 5001, 7001, 9001, 9002, ...range(8001, 8008)].map(id => `activity ${id} 1`),
  [
    'arenaattack 300',
    'addboexp 1500',
    'seasonscore 10000',
    'addmail 1 1:100 2:50',
    'cornucopia 20',
    'clearconditionbag',
    'addres 3 20000',
    'minescore 10000000',
    'bossguild',
    'towerlevel 10 9',
    'towerlevel 120 119',
    'notice hello 1 1',
  ],
];

/** How payments and videos end on a stand-in host, during one outing. Mostly they go well. */
export const platformAnswers: readonly Record<string, string>[] = [
  {},
  {},
  {},
  { pay: 'cancelled', showRewardedVideo: 'left early' },
  { showRewardedVideo: 'no video', askPermission: 'refuse', subscribeMessages: 'reject' },
];
