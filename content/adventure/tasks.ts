import { EUnlockId } from '../../src/core/Enums';
import { serverproto } from '../../src/net/schema';
import type { ContentRow } from '../content';
import { LEVELS } from '../growth/curve';
import { strokes } from '../growth/equipment';
import { transferTask } from '../growth/role';
import { give, neat, range } from '../write';
import { featureSteps, type Step, TALENT_ROUND } from './featureSteps';

const { TaskEvent } = serverproto;

/** The guide that leads to where a task is done, and the function that must be open for it. */
export const ConditionCfg: ContentRow<'ConditionCfg'>[] = (
  [
    [TaskEvent.Base_Level, '角色等级', 1, 0],
    [TaskEvent.Risk_Battle_Level, '通关冒险关卡', 2, EUnlockId.chapters],
    [TaskEvent.Open_Chest_Count, '切磋次数', 1, 0],
    [TaskEvent.Decompose_Equip_Count, '分解装备', 1, 0],
    [TaskEvent.Decompose_Equip_Reward, '分解装备获得金币', 1, 0],
    [TaskEvent.Chest_Level, '铁砧等级', 7, EUnlockId.anvil],
    [TaskEvent.Equip_Quality_Count, '穿戴指定品质的装备', 1, 0],
    [TaskEvent.Level_Stage, '晋升职阶', 3, EUnlockId.jobTransfer],
    [TaskEvent.Arena_Battle, '竞技场挑战', 6, EUnlockId.arena],
    [TaskEvent.Mount_Level_Count, '骑术等级', 11, EUnlockId.mounts],
    [TaskEvent.Home_Gather_Res_Count, '采集领地资源', 8, EUnlockId.territory],
    [TaskEvent.Home_Gather_Count, '苦工数量', 25, EUnlockId.territory],
    [TaskEvent.Home_Gather_Other_Res_Count, '抢夺领地资源', 26, EUnlockId.territory],
    [TaskEvent.Tower_Level_Id, '试炼塔层数', 13, EUnlockId.tower],
    [TaskEvent.Boss_Battle_Count, '挑战首领', 15, EUnlockId.bossChallenge],
    [TaskEvent.Card_Activation_Count, '激活符文卡', 31, EUnlockId.cards],
    [TaskEvent.Card_Battle_Number, '上阵符文卡', 77, EUnlockId.cards],
    [TaskEvent.Card_Summon_Count, '召唤符文卡', 10, EUnlockId.cards],
    [TaskEvent.Card_Level_Count, '符文卡等级', 77, EUnlockId.cards],
    [TaskEvent.Card_Stage_Count, '符文卡晋升', 77, EUnlockId.cards],
    [TaskEvent.Risk_Battle_Count, '挑战冒险关卡', 2, EUnlockId.chapters],
    [TaskEvent.World_Boss_Battle, '挑战龙巢争霸', 32, EUnlockId.worldBoss],
    [TaskEvent.Pet_Battle, '上阵随从', 33, EUnlockId.pets],
    [TaskEvent.Summon_Pet_Count, '获得随从', 9, EUnlockId.petSummon],
    [TaskEvent.Pet_Upgrade_Count, '提升随从等级', 35, EUnlockId.pets],
    [TaskEvent.Guild_Create_Or_Join, '加入公会', 29, EUnlockId.guild],
    [TaskEvent.Partner_Level, '伙伴好感度', 27, EUnlockId.partners],
    [TaskEvent.Feast_Count, '举办盛宴', 28, EUnlockId.partnerFeast],
    [TaskEvent.Kill_Chest_Boss, '击败魔王', 24, EUnlockId.bossSummon],
    [TaskEvent.Feast_Total_Count, '盛宴总次数', 28, EUnlockId.partnerFeast],
    [TaskEvent.Summon_Hero, '招募英雄', 50, EUnlockId.heroSummon],
    [TaskEvent.Home_Get_Self_Res, '采集自己的资源', 8, EUnlockId.territory],
    [TaskEvent.Home_Get_Other_Res, '采集他人的资源', 26, EUnlockId.territory],
    [TaskEvent.Fishing_Count, '钓鱼次数', 22, EUnlockId.fishing],
    [TaskEvent.Free_Task, '观看视频或分享', 0, 0],
    [TaskEvent.Mount_Upgrade, '提升骑术', 11, EUnlockId.mounts],
    [TaskEvent.Boss_Challenge, '扫荡首领', 15, EUnlockId.bossChallenge],
    [TaskEvent.Card_Level_No_Acc, '提升符文卡等级', 77, EUnlockId.cards],
    [TaskEvent.Card_Summon_No_Acc, '召唤符文卡', 10, EUnlockId.cardBattles],
    [TaskEvent.Summon_Pet_No_Acc, '购买随从', 9, EUnlockId.petSummon],
    [TaskEvent.Feast_Count_No_Acc, '举办盛宴', 28, EUnlockId.partnerFeast],
    [TaskEvent.Charge_Activity, '活动期间充值', 0, 0],
    [TaskEvent.BS_Challenge_Succ, '风暴战场挑战成功', 0, EUnlockId.mine],
    [TaskEvent.BS_Tower_Min, '占领资源塔', 0, EUnlockId.mine],
    [TaskEvent.BS_Tower_Type_Min, '占领指定资源塔', 0, EUnlockId.mine],
    [TaskEvent.BS_Challenge_Count, '风暴战场挑战', 0, EUnlockId.mine],
    [TaskEvent.BS_Total_Score, '风暴战场积分', 0, EUnlockId.mine],
    [TaskEvent.Friend_Invite_Count, '邀请好友', 0, 0],
    [TaskEvent.Card_Stage_Count_NO_Acc, '符文卡晋升次数', 77, EUnlockId.cards],
    [TaskEvent.Talent_Upgrade, '提升专精', 74, EUnlockId.talents],
    [TaskEvent.Talent_Summon, '领悟专精', 70, EUnlockId.talents],
    [TaskEvent.Open_Chest_Count_No_Acc, '切磋次数', 1, 0],
    [TaskEvent.Fishing_Count_No_Acc, '钓鱼次数', 22, EUnlockId.fishing],
    [TaskEvent.Card_Summon_No_Acc_Activity, '召唤符文卡', 10, EUnlockId.cardBattles],
    [TaskEvent.Hero_Summon_No_Acc_Activity, '招募英雄', 50, EUnlockId.heroSummon],
    [TaskEvent.Recharge_Num, '累计充值', 0, 0],
    [TaskEvent.Chat_Message_Count, '在聊天频道发言', 0, EUnlockId.chat],
  ] as const
).map(([Id, ConditionDescribe, ConditionForce, FunUnlock]) => ({ Id, ConditionDescribe, ConditionForce, FunUnlock }));

type Task = ContentRow<'TaskCfg'>;

/** What everybody needs in the first minutes, before there are pets and mounts to feed. */
const toBegin = give({ stamina: 30, coin: 200 });
const level = (need: number, reward = give({ petrune: 10 + need, stamina: 20 + 4 * need })): Step => [
  `角色达到${need}级`,
  `${TaskEvent.Base_Level}:${need}`,
  reward,
];
const fight = (times: number, reward = give({ mountManual: 2 + Math.round(times / 20), petexp: 10 * times })): Step => [
  `与魔物切磋${times}次`,
  `${TaskEvent.Open_Chest_Count}:${times}`,
  reward,
];
const breakDown = (pieces: number, ink = 0): Step => [
  `分解${pieces}件装备`,
  `${TaskEvent.Decompose_Equip_Count}:${pieces}`,
  give({ speedcrystal: 2 + Math.round(pieces / 10), spar: 20, ...(ink > 0 && { starInk: ink }) }),
];
const clear = (chapter: number, order: number): Step => [
  `通关${chapter}-${order}`,
  `${TaskEvent.Risk_Battle_Level}:${chapter * 10000 + order}`,
  give({ spar: 20 + 2 * chapter, stamina: 30 + 5 * chapter }),
];
/** The title names the multiple that has become possible since the last such step, at `from`. */
const anvil = (to: number, from = to): Step => {
  const [, pieces] = Object.entries(strokes).findLast(([level]) => from < Number(level) && Number(level) <= to) ?? [];
  const title = `铁砧升到${to}级${pieces ? `，可选${pieces}倍切磋` : ''}`;
  return [title, `${TaskEvent.Chest_Level}:${to}`, give({ speedcrystal: 2 + to, spar: 30 })];
};
const rank = (stage: number): Step => [
  '晋升为{0}',
  `${TaskEvent.Level_Stage}:${stage}`,
  give({ heroDrawTicket: 1, spar: 50 }),
];

/** The first hour, step by step. Some steps open functions: see `unlocks.ts`. */
const firstSteps: Step[] = [
  fight(1, toBegin),
  ['穿戴1件装备', `${TaskEvent.Equip_Quality_Count}:1:1`, give({ stamina: 30, coin: 200 })],
  fight(5, toBegin),
  clear(1, 1),
  level(3, toBegin),
  breakDown(5),
  // Its reward pays for the wait of the next step.
  ['通关1-2', `${TaskEvent.Risk_Battle_Level}:10002`, give({ speedcrystal: 1, spar: 22, stamina: 35 })],
  anvil(2),
  // Opens the promotion, without which nobody reaches the mounts: their introduction ends on a lesson that takes manuals.
  ['穿戴4件优秀品质装备', `${TaskEvent.Equip_Quality_Count}:2:4`, give({ mountManual: 6, stamina: 40, coin: 500 })],
  clear(1, 4),
  level(6, toBegin),
  // Opens the pets, and pays for the first one.
  ['与魔物切磋20次', `${TaskEvent.Open_Chest_Count}:20`, give({ petrune: 200, stamina: 40 })],
  ['召唤1位随从', `${TaskEvent.Summon_Pet_Count}:1`, give({ petrune: 50, coin: 400 })],
  ['上阵随从', `${TaskEvent.Pet_Battle}:1`, give({ petexp: 1000, stamina: 20 })],
  ['随从升级3次', `${TaskEvent.Pet_Upgrade_Count}:3`, give({ petexp: 1000, spar: 20 })],
  clear(1, 5),
  ['角色达到10级', `${TaskEvent.Base_Level}:10`, give({ stamina: 40, coin: 1000 })],
  rank(2),
  clear(1, 7),
  // The rune cards open soon after, and their introduction draws single pieces. These are a whole card.
  ['分解20件装备', `${TaskEvent.Decompose_Equip_Count}:20`, give([1101, 20], { coin: 800, stamina: 20 })],
  anvil(3),
  level(13),
  clear(1, 10),
  fight(40),
  ['穿戴8件精良品质装备', `${TaskEvent.Equip_Quality_Count}:3:8`, give({ spar: 50, stamina: 60 })],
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
