import { EUnlockId } from '../../src/core/Enums';
import type { ContentRow } from '../content';
import { LEVELS } from '../growth/curve';
import { strokes } from '../growth/equipment';
import { transferTask } from '../growth/role';
import { give, neat, range } from '../write';
import { featureSteps, type Step, TALENT_ROUND } from './featureSteps';

/** What a task can ask for, numbered as the protocol numbers task events. */
const ASK = {
  level: 1,
  stage: 2,
  fight: 3,
  breakDown: 4,
  anvil: 6,
  quality: 7,
  rank: 8,
  arena: 9,
  mount: 10,
  gather: 11,
  tower: 14,
  boss: 15,
  cardActive: 16,
  summonCard: 18,
  adventure: 24,
  worldBoss: 25,
  pet: 26,
  buyPet: 27,
  petLevel: 28,
  guild: 29,
  partner: 30,
  feast: 31,
  demon: 32,
  hero: 34,
  fish: 37,
  free: 38,
  recharge: 46,
  talent: 54,
} as const;

/** The guide that leads to where a task is done, and the function that must be open for it. */
export const ConditionCfg: ContentRow<'ConditionCfg'>[] = (
  [
    [ASK.level, '角色等级', 1, 0],
    [ASK.stage, '通关冒险关卡', 2, EUnlockId.chapters],
    [ASK.fight, '切磋次数', 1, 0],
    [ASK.breakDown, '分解装备', 1, 0],
    [5, '分解装备获得金币', 1, 0],
    [ASK.anvil, '铁砧等级', 7, EUnlockId.anvil],
    [ASK.quality, '穿戴指定品质的装备', 1, 0],
    [ASK.rank, '晋升职阶', 3, EUnlockId.jobTransfer],
    [ASK.arena, '竞技场挑战', 6, EUnlockId.arena],
    [ASK.mount, '骑术等级', 11, EUnlockId.mounts],
    [ASK.gather, '采集领地资源', 8, EUnlockId.territory],
    [12, '苦工数量', 25, EUnlockId.territory],
    [13, '抢夺领地资源', 26, EUnlockId.territory],
    [ASK.tower, '试炼塔层数', 13, EUnlockId.tower],
    [ASK.boss, '挑战首领', 15, EUnlockId.bossChallenge],
    [ASK.cardActive, '激活符文卡', 31, EUnlockId.cards],
    [17, '上阵符文卡', 77, EUnlockId.cards],
    [ASK.summonCard, '召唤符文卡', 10, EUnlockId.cards],
    [19, '符文卡等级', 77, EUnlockId.cards],
    [20, '符文卡晋升', 77, EUnlockId.cards],
    [ASK.adventure, '挑战冒险关卡', 2, EUnlockId.chapters],
    [ASK.worldBoss, '挑战龙巢争霸', 32, EUnlockId.worldBoss],
    [ASK.pet, '上阵随从', 33, EUnlockId.pets],
    [ASK.buyPet, '获得随从', 9, EUnlockId.petSummon],
    [ASK.petLevel, '提升随从等级', 35, EUnlockId.pets],
    [ASK.guild, '加入公会', 29, EUnlockId.guild],
    [ASK.partner, '伙伴好感度', 27, EUnlockId.partners],
    [ASK.feast, '举办盛宴', 28, EUnlockId.partnerFeast],
    [ASK.demon, '击败魔王', 24, EUnlockId.bossSummon],
    [33, '盛宴总次数', 28, EUnlockId.partnerFeast],
    [ASK.hero, '招募英雄', 50, EUnlockId.heroSummon],
    [35, '采集自己的资源', 8, EUnlockId.territory],
    [36, '采集他人的资源', 26, EUnlockId.territory],
    [ASK.fish, '钓鱼次数', 22, EUnlockId.fishing],
    [ASK.free, '观看视频或分享', 0, 0],
    [39, '提升骑术', 11, EUnlockId.mounts],
    [40, '扫荡首领', 15, EUnlockId.bossChallenge],
    [41, '提升符文卡等级', 77, EUnlockId.cards],
    [42, '召唤符文卡', 10, EUnlockId.cardBattles],
    [44, '购买随从', 9, EUnlockId.petSummon],
    [45, '举办盛宴', 28, EUnlockId.partnerFeast],
    [ASK.recharge, '活动期间充值', 0, 0],
    [47, '风暴战场挑战成功', 0, EUnlockId.mine],
    [48, '占领资源塔', 0, EUnlockId.mine],
    [49, '占领指定资源塔', 0, EUnlockId.mine],
    [50, '风暴战场挑战', 0, EUnlockId.mine],
    [51, '风暴战场积分', 0, EUnlockId.mine],
    [52, '邀请好友', 0, 0],
    [53, '符文卡晋升次数', 77, EUnlockId.cards],
    [ASK.talent, '提升专精', 74, EUnlockId.talents],
    [55, '领悟专精', 70, EUnlockId.talents],
    [56, '切磋次数', 1, 0],
    [57, '钓鱼次数', 22, EUnlockId.fishing],
    [58, '召唤符文卡', 10, EUnlockId.cardBattles],
    [59, '招募英雄', 50, EUnlockId.heroSummon],
    [60, '累计充值', 0, 0],
    [61, '在聊天频道发言', 0, EUnlockId.chat],
  ] as const
).map(([Id, ConditionDescribe, ConditionForce, FunUnlock]) => ({ Id, ConditionDescribe, ConditionForce, FunUnlock }));

type Task = ContentRow<'TaskCfg'>;

/** What everybody needs in the first minutes, before there are pets and mounts to feed. */
const toBegin = give({ stamina: 30, coin: 200 });
const level = (need: number, reward = give({ petrune: 10 + need, stamina: 20 + 4 * need })): Step => [
  `角色达到${need}级`,
  `${ASK.level}:${need}`,
  reward,
];
const fight = (times: number, reward = give({ mountManual: 2 + Math.round(times / 20), petexp: 10 * times })): Step => [
  `与魔物切磋${times}次`,
  `${ASK.fight}:${times}`,
  reward,
];
const breakDown = (pieces: number, ink = 0): Step => [
  `分解${pieces}件装备`,
  `${ASK.breakDown}:${pieces}`,
  give({ speedcrystal: 2 + Math.round(pieces / 10), spar: 20, ...(ink > 0 && { starInk: ink }) }),
];
const clear = (chapter: number, order: number): Step => [
  `通关${chapter}-${order}`,
  `${ASK.stage}:${chapter * 10000 + order}`,
  give({ spar: 20 + 2 * chapter, stamina: 30 + 5 * chapter }),
];
/** The title names the multiple that has become possible since the last such step, at `from`. */
const anvil = (to: number, from = to): Step => {
  const [, pieces] = Object.entries(strokes).findLast(([level]) => from < Number(level) && Number(level) <= to) ?? [];
  const title = `铁砧升到${to}级${pieces ? `，可选${pieces}倍切磋` : ''}`;
  return [title, `${ASK.anvil}:${to}`, give({ speedcrystal: 2 + to, spar: 30 })];
};
const rank = (stage: number): Step => ['晋升为{0}', `${ASK.rank}:${stage}`, give({ heroDrawTicket: 1, spar: 50 })];

/** The first hour, step by step. Some steps open functions: see `unlocks.ts`. */
const firstSteps: Step[] = [
  fight(1, toBegin),
  ['穿戴1件装备', `${ASK.quality}:1:1`, give({ stamina: 30, coin: 200 })],
  fight(5, toBegin),
  clear(1, 1),
  level(3, toBegin),
  breakDown(5),
  // Its reward pays for the wait of the next step.
  ['通关1-2', `${ASK.stage}:10002`, give({ speedcrystal: 1, spar: 22, stamina: 35 })],
  anvil(2),
  // Opens the promotion, without which nobody reaches the mounts: their introduction ends on a lesson that takes manuals.
  ['穿戴4件优秀品质装备', `${ASK.quality}:2:4`, give({ mountManual: 6, stamina: 40, coin: 500 })],
  clear(1, 4),
  level(6, toBegin),
  // Opens the pets, and pays for the first one.
  ['与魔物切磋20次', `${ASK.fight}:20`, give({ petrune: 200, stamina: 40 })],
  ['召唤1位随从', `${ASK.buyPet}:1`, give({ petrune: 50, coin: 400 })],
  ['上阵随从', `${ASK.pet}:1`, give({ petexp: 1000, stamina: 20 })],
  ['随从升级3次', `${ASK.petLevel}:3`, give({ petexp: 1000, spar: 20 })],
  clear(1, 5),
  ['角色达到10级', `${ASK.level}:10`, give({ stamina: 40, coin: 1000 })],
  rank(2),
  clear(1, 7),
  // The rune cards open soon after, and their introduction draws single pieces. These are a whole card.
  ['分解20件装备', `${ASK.breakDown}:20`, give([1101, 20], { coin: 800, stamina: 20 })],
  anvil(3),
  level(13),
  clear(1, 10),
  fight(40),
  ['穿戴8件精良品质装备', `${ASK.quality}:3:8`, give({ spar: 50, stamina: 60 })],
  clear(2, 3),
  level(16),
];

/** The anvil's level by the round that asks for it, every third one: what a player has by then. */
const anvilAt = (round: number): number => [2, 5, 8, 9, 10, 11, 12, 14, 15, 17][round / 3]!;
/** The price of the first talent that the main line asks for. The step before pays it: players draw with all they have. */
const INK = 20;

/** From there on the way repeats itself with greater aims, a round for five role levels and three of the adventure. */
const laterSteps: Step[] = range(1, 29).flatMap(round => {
  const step = Math.min(100, 13 + 3 * round + 1);
  return [
    ...featureSteps.flatMap(([before, one]) => (before === round ? [one] : [])),
    level(15 + 5 * round),
    // At the level cap, so that nobody waits there for the main line.
    ...(round % 2 ? [rank(2 + Math.ceil(round / 2))] : []),
    fight(50 + 10 * round),
    clear(Math.ceil(step / 10), ((step - 1) % 10) + 1),
    round % 3
      ? breakDown(40 + 5 * round, round === TALENT_ROUND - 1 ? INK : 0)
      : anvil(anvilAt(round), anvilAt(round - 3)),
  ];
});

/** The steps of the main chain rise by 10, but for those with a number of their own (`at`). */
let tens = 0;
const mainSteps = [...firstSteps, ...laterSteps].map(([TaskTitle, TaskCondition, Reward, own]) => {
  const step = own ?? ++tens * 10;
  return { step, task: { Id: own ? 40000 + own : 30000 + tens, TaskTitle, TaskCondition, Reward } };
});

export const MainTaskCfg: ContentRow<'MainTaskCfg'>[] = mainSteps.map(({ step, task }, index) => ({
  Id: step,
  TaskId: task.Id,
  BeginTask: index ? 0 : 1,
  FollowTask: mainSteps[index + 1]?.step ?? 0,
}));

/** A stage's three tasks. The level is its cap, so a player who has done them is ready for the next stage. */
const transferTasks: Task[] = range(1, LEVELS / 10 - 1).flatMap(stage => {
  const step = Math.min(100, Math.max(3, 6 * stage - 1));
  const steps: Step[] = [
    level(stage * 10),
    clear(Math.ceil(step / 10), ((step - 1) % 10) + 1),
    fight(neat(30 * stage)),
  ];
  return steps.map(([TaskTitle, TaskCondition], index) => ({
    Id: transferTask(stage, index + 1),
    TaskTitle,
    TaskCondition,
    Reward: give({ spar: 20 + 5 * stage }),
  }));
});

export const TaskCfg: Task[] = [...mainSteps.map(({ task }) => task), ...transferTasks];
