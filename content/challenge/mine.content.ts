import { EItemId, EJumpType, EUnlockId } from '../../src/core/Enums';
import { serverproto } from '../../src/net/schema';
import { heroes, pets } from '../battle/cast';
import type { Content, ContentRow } from '../content';
import { give, type ItemEntry, range } from '../write';

const { BS_Challenge_Count, BS_Challenge_Succ, BS_Total_Score, BS_Tower_Min, BS_Tower_Type_Min } =
  serverproto.TaskEvent;

const { mineBattleScore, starInk, glyphBag } = EItemId;
const WAY_TO_MINE = 4301;

/** From the flag outwards. `output` is points a minute. */
const areas = [
  { Name: '风暴旗帜', count: 1, Robot: 0, output: 50, Scale: 0.65, Desc: '插在风暴中心的战旗，产量冠绝战场' },
  { Name: '赤枫塔', count: 2, Robot: 3001, output: 30, Scale: 0.85, Desc: '紧邻风暴中心的高塔，强者必争之地' },
  { Name: '魔能机甲塔', count: 3, Robot: 3002, output: 20, Scale: 1, Desc: '用齿轮与线圈收集雷电，产量稳定' },
  { Name: '法师塔', count: 5, Robot: 3003, output: 10, Scale: 1.2, Desc: '法师们观测风暴的前哨，适合初试身手' },
  { Name: '圣光废墟', count: 1, Robot: 0, output: 5, Scale: 0.7, Desc: '受圣光庇护，不限人数，也不会被挑战' },
];

const MineCfg: ContentRow<'MineCfg'>[] = areas.flatMap(({ count, output, ...area }, index) =>
  range(1, count).map(number => ({
    Id: (index + 1) * 100 + number,
    ...area,
    Type: index + 1,
    Unlock: index === 0 ? give({ mineBattleScore: 300000 }) : '',
    Num: index === areas.length - 1 ? 0 : 1,
    Efficiency: give({ mineBattleScore: output }),
    Icon: `img_tower_0${index + 1}`,
    // For a won challenge.
    Reward: give({ mineBattleScore: 2 * output, coin: 100 * output }),
  })),
);

/** The outer guard suits a player who has just reached the mine. */
const guards = [
  { RobotName: '赤枫守卫', RobotAttribute: 220022, RobotLevel: 80 },
  { RobotName: '机甲守卫', RobotAttribute: 220016, RobotLevel: 60 },
  { RobotName: '法师守卫', RobotAttribute: 220010, RobotLevel: 40 },
];

const bands = (first: number, rows: [rank: string, reward: ItemEntry | string][]) =>
  rows.map(([Rank, reward], index) => ({ Id: first + index, Rank, Reward: give(reward) }));

/** A kind of weekly task: title, condition up to its count, the counts, and the reward of its n-th tier. */
const ladders: [string, string | number, number[], (tier: number) => string][] = [
  [
    '累计占领资源塔{0}分钟',
    BS_Tower_Min,
    [10, 60, 120, 240, 480, 720, 960, 1200],
    tier => give({ stamina: 10 + 10 * tier }),
  ],
  ['发起挑战{0}次', BS_Challenge_Count, [1, 3, 6, 10, 15, 20], tier => give({ mineBattleScore: 50 * tier })],
  ['挑战获胜{0}次', BS_Challenge_Succ, [1, 2, 4, 7, 10], tier => give({ spar: 10 + 5 * tier })],
  [
    '产出{0}风暴积分',
    BS_Total_Score,
    [500, 1500, 3000, 6000, 10000, 15000, 24000],
    tier => give({ starInk: 20 + 10 * tier }),
  ],
  ['占领法师塔{0}分钟', `${BS_Tower_Type_Min}:4`, [30, 120, 360], tier => give({ mineBattleScore: 100 * tier })],
  ['占领魔能机甲塔{0}分钟', `${BS_Tower_Type_Min}:3`, [30, 120, 360], tier => give({ mineBattleScore: 150 * tier })],
  ['占领赤枫塔{0}分钟', `${BS_Tower_Type_Min}:2`, [30, 120, 360], tier => give({ mineBattleScore: 200 * tier })],
  ['占领风暴旗帜{0}分钟', `${BS_Tower_Type_Min}:1`, [30], () => give({ spar: 100 })],
];

const TaskCfg = ladders
  .flatMap(([title, condition, counts, reward]) =>
    counts.map((count, tier) => ({
      TaskTitle: title.replace('{0}', String(count)),
      TaskCondition: `${condition}:${count}`,
      Reward: reward(tier + 1),
    })),
  )
  .map((task, index) => ({ Id: 60001 + index, ...task }));

export default {
  MineCfg,
  RobotCfg: guards.map((guard, index) => ({
    Id: 3001 + index,
    ...guard,
    RobotAvatar: heroes[8 - 2 * index]!.id,
    Pet: `${pets[5 - index]!.id}:${guard.RobotLevel / 4}`,
    RobotCardSkill: `${30001 - 10000 * index}:1;`,
  })),
  MineRankCfg: bands(1001, [
    ['1:1', { starInk: 800, glyphBag: 20 }],
    ['2:2', { starInk: 600, glyphBag: 16 }],
    ['3:3', { starInk: 500, glyphBag: 12 }],
    ['4:5', { starInk: 400, glyphBag: 10 }],
    ['6:10', { starInk: 300, glyphBag: 8 }],
    ['11:20', { starInk: 200, glyphBag: 6 }],
    ['21:50', { starInk: 150, glyphBag: 4 }],
    ['51:100', { starInk: 100, glyphBag: 3 }],
    ['101:200', { starInk: 100, glyphBag: 2 }],
    ['201:2000', { starInk: 100, glyphBag: 1 }],
  ]),
  MineGuildRankCfg: bands(2001, [
    ['1:1', give([500, 1], { spar: 300, starInk: 800 })],
    ['2:2', { spar: 200, starInk: 400 }],
    ['3:3', { spar: 100, starInk: 200 }],
  ]),
  TaskCfg,
  MineWeekTaskCfg: [{ Id: 10001, TaskId: TaskCfg.map(({ Id }) => Id).join(';') }],
  ItemJump: [
    { Id: WAY_TO_MINE, Describe: '风暴战场', JumpType: EJumpType.page, Path: 'UI_Mine', FunUnlock: EUnlockId.mine },
  ],
  itemSources: [mineBattleScore, starInk, glyphBag].map(item => [item, WAY_TO_MINE] as const),
} satisfies Content;
