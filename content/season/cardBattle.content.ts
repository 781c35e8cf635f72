import { EItemId, EJumpType, ESeasonType } from '../../src/core/Enums';
import { serverproto } from '../../src/net/schema';
import { bosses, type Fighter, monsters, worldBoss } from '../battle/cast';
import type { Content, ContentRow } from '../content';
import { give, neat, range } from '../write';
import { type SeasonLook, seasonsOfType } from './seasons';

const { Open_Chest_Count, Decompose_Equip_Count, Arena_Battle, Card_Summon_No_Acc, Charge_Activity } =
  serverproto.TaskEvent;

const { seasonCardBattle, seasonCardBattle2, seasonTalentBattle } = EItemId;

/** Every card hits one of the weaknesses. */
const weaknesses: [name: string, icon: string, cards: number[]][] = [
  ['暗影属性', 'shadow', [20001, 20004, 30005, 30008, 40001, 40003, 40006, 50002, 50009]],
  ['神圣属性', 'holy', [10004, 20002, 20005, 30007, 40004, 40009, 40010, 50001, 50006, 50010]],
  ['火焰属性', 'fire', [10001, 20003, 20006, 30001, 30004, 40005, 40008, 50003, 50004, 50005]],
  ['奥术属性', 'arcane', [10002, 10003, 30002, 30003, 30006, 40002, 40007, 50007, 50008]],
];

const SeasonCardWeakCfg = weaknesses.map(([Desc, icon, cards], index) => ({
  Id: index + 1,
  Desc,
  Icon: `ic_weak_${icon}`,
  DoubleDmg: cards.join(';'),
}));

/** Weight, item and count; a fight draws one entry. */
const BattleDrop = '20:2:20;35:4:40;30:9:200;15:10:10';

const faceOf = ({ id, name }: Fighter) => ({
  Name: name,
  CardImg: `Cards_big/boss_${id}`,
  CardHead: `Heads/head_${id}`,
});

/** A monster and a boss of each chapter. A card strikes only once a season: twenty young cards reach about round 9. */
const chain = bosses.flatMap((boss, chapter) => [monsters[2 * chapter]!, boss]);

function chainRounds(SeasonId: number, firstId: number): ContentRow<'SeasonCardCfg'>[] {
  return [...chain, worldBoss].map((foe, index) => {
    const Round = index + 1;
    const isEndless = foe === worldBoss;
    const extra = Round % 2 ? { runeStone1: 2 + Round } : { runeCard: Math.ceil(Round / 5) };
    return {
      Id: firstId + index,
      SeasonId,
      Round,
      ...faceOf(foe),
      BossHp: isEndless ? 999_999 : neat(260 * 1.14 ** index),
      WeaknessId: ((index + SeasonId) % weaknesses.length) + 1,
      BattleDrop,
      DefeatReward: isEndless ? '' : give({ spar: 40 + 10 * Round, ...extra, stamina: 50 + 10 * Round }),
    };
  });
}

/** The guardian of each temple, and its weakness. */
const guardians: Partial<Record<SeasonLook, [boss: number, weakness: number]>> = {
  shadow: [210010, 2],
  naga: [210004, 3],
  noah: [210005, 1],
};

const templeRounds = seasonsOfType(ESeasonType.SEASON5).map(({ id, look }, index): ContentRow<'SeasonCardCfg'> => {
  const [boss, WeaknessId] = guardians[look]!;
  const face = faceOf(bosses.find(({ id }) => id === boss)!);
  return { Id: 101 + index, SeasonId: id, Round: 1, ...face, BossHp: 9_999_999, WeaknessId, BattleDrop };
});

const chainSeasons = seasonsOfType(ESeasonType.CARD_BATTLE);

// Tasks

type Task = [title: string, condition: string, reward: string];

const dailyTasks: Task[] = [
  ['与魔物切磋100次', `${Open_Chest_Count}:100`, give({ stamina: 50, runeStone1: 2 })],
  ['分解30件装备', `${Decompose_Equip_Count}:30`, give({ spar: 20, runeStone1: 2 })],
  ['在竞技场挑战3次', `${Arena_Battle}:3`, give({ spar: 20, runeStone1: 2 })],
  ['召唤符文卡3次', `${Card_Summon_No_Acc}:3`, give({ spar: 30, runeCard: 1 })],
  ['召唤符文卡10次', `${Card_Summon_No_Acc}:10`, give({ runeCard: 1, runeStone1: 5 })],
];

const rechargeTasks = [6, 30, 98, 328, 648].map(
  (yuan): Task => [`参赛期间累计充值${yuan}元`, `${Charge_Activity}:${yuan}`, give({ runeCard: Math.ceil(yuan / 12) })],
);

const FIRST_TASK = 28001;
const TaskCfg = [...dailyTasks, ...rechargeTasks].map(([TaskTitle, TaskCondition, Reward], index) => ({
  Id: FIRST_TASK + index,
  TaskTitle,
  TaskCondition,
  Reward,
}));
const taskList = (from: number, count: number) => range(FIRST_TASK + from, FIRST_TASK + from + count - 1).join(';');

const SeasonPetTaskCfg = chainSeasons.flatMap(({ id }) => [
  { Id: id * 10 + 1, SeasonId: id, Title: '每日挑战', IsReset: 1, TaskList: taskList(0, dailyTasks.length) },
  { Id: id * 10 + 2, SeasonId: id, Title: '累充助力', TaskList: taskList(dailyTasks.length, rechargeTasks.length) },
]);

const OVER_TIME = 2801;

export default {
  SeasonCardWeakCfg,
  SeasonCardCfg: [...chainSeasons.flatMap(({ id }, index) => chainRounds(id, 1 + 25 * index)), ...templeRounds],
  TaskCfg,
  SeasonPetTaskCfg,
  ItemJump: [
    { Id: OVER_TIME, Describe: '随时间恢复', JumpType: EJumpType.tip, HitKey: '赛季期间每2小时恢复一次，最多恢复到10' },
  ],
  itemSources: [seasonCardBattle, seasonCardBattle2, seasonTalentBattle].map(item => [item, OVER_TIME] as const),
} satisfies Content;
