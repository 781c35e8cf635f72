import { serverproto } from '../../src/net/schema';
import type { Content } from '../content';
import { give } from '../write';

const { Arena_Battle, Open_Chest_Count } = serverproto.TaskEvent;

/** Experience to the next level; each level has room for one more member, the tenth for two. */
const experience = [
  1000, 2000, 3000, 4000, 5000, 6000, 7000, 8000, 9000, 10000, 100000, 300000, 500000, 800000, 1500000, 3000000,
  5000000, 7000000, 12000000, 20000000,
];

const boxes: [points: number, reward: string][] = [
  [150, give({ speedcrystal: 2, coin: 2000 })],
  [250, give({ partnerGiftBox: 1, petexp: 200 })],
  [500, give({ spar: 10, mountManual: 2 })],
  [750, give({ spar: 15, runeCard: 1 })],
  [1000, give({ spar: 30, petrune: 10 })],
];

/** Every member's tasks of a day. They bring activity, experience and guild coins. */
const tasks: [id: number, title: string, condition: string][] = [
  [10006, '竞技场挑战1次', `${Arena_Battle}:1`],
  ...[50, 100, 150, 250, 350].map((count, i): [number, string, string] => [
    10001 + i,
    `切磋${count}次`,
    `${Open_Chest_Count}:${count}`,
  ]),
];

/** What one cut takes off the bargain shop's price, by the price before it. */
const cuts = [
  ['2000:3000', '400:1100'],
  ['1500:1999', '300:600'],
  ['500:1499', '250:450'],
  ['0:499', '50:250'],
  ['-99:-1', '1:15'],
  ['-9999:-100', '1:3'],
] as const;

/** Guilds: levels, flags, tasks and the boxes for everybody's activity. */
export const guild: Content = {
  GuildLevelCfg: experience.map((UpExp, index) => ({
    Id: index + 1,
    UpExp,
    MaxMember: 20 + index + (index > 8 ? 1 : 0),
  })),
  GuildFlagCfg: experience.slice(0, 10).map((_, index) => ({
    Id: index + 1,
    GuildFlagIcon: `GH_Flag_${String(index + 1).padStart(2, '0')}`,
  })),
  GuildActiveCfg: boxes.map(([GuildActive, Reward], index) => ({
    Id: index + 1,
    GuildActive,
    Reward,
    BoxIcon: `GH_Box_0${index + 1}`,
  })),
  GuildTaskCfg: tasks.map(([GuildTaskId], index) => ({ Id: index + 1, GuildTaskId })),
  GuildDruidShopItemCfg: [
    { Id: 1, Item: give({ petrune: 10, petexp: 100, mountManual: 5, speedcrystal: 5 }), Price: 2888 },
    { Id: 2, Item: give({ iron: 10, runeCard: 1, starInk: 10, coin: 5000 }), Price: 2888 },
    { Id: 3, Item: give({ heroDrawTicket: 1, fame: 10, mountManual: 5, speedcrystal: 5 }), Price: 2688 },
  ],
  GuildDruidShopCfg: cuts.map(([NowPrice, CutPrice], index) => ({ Id: index + 1, NowPrice, CutPrice })),
  TaskCfg: tasks.map(([Id, TaskTitle, TaskCondition]) => ({
    Id,
    TaskTitle,
    TaskCondition,
    Reward: give({ guildActivity: 10, guildExp: 100, guildCoin: 200 }),
    Ad: 0,
  })),
};
