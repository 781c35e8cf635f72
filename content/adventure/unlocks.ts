import { EUnlockId } from '../../src/core/Enums';
import type { ContentRow } from '../content';
import { give } from '../write';
import { introductionGroup, storiesOf } from './introductions';

interface Unlock {
  name: string;
  desc: string;
  /** Picture under "FunUnlock/". */
  icon?: string;
  /** Opens after this step of the main chain, at this role level, or on this day of the server. */
  task?: number;
  level?: number;
  day?: number;
  /** Name of the main screen's button to which the icon flies; without one the function opens quietly. */
  button?: string;
  /** Guide group that follows. */
  guide?: number;
  /** Place in the list of coming functions. */
  sort?: number;
}

/**
 * What opens when. The first hour opens something every few minutes; later functions wait for a role level.
 * Functions without a condition of their own belong to the shop and open with it. Those that bring an icon for offers or
 * activities open a task or a level apart, so that a new player meets them one at a time.
 */
// biome-ignore format: one function a line
const unlocks: Record<EUnlockId, Unlock> = {
  [EUnlockId.chapters]: { name: '冒险', desc: '踏上旅途，击败守关首领', icon: 'adventure', task: 30, button: 'nav_4', guide: 2, sort: 1 },
  [EUnlockId.arena]: { name: '竞技场', desc: '与其他冒险者一较高下', icon: 'arena', level: 18, button: 'challengeBtn', guide: 6, sort: 9 },
  [EUnlockId.mounts]: { name: '坐骑', desc: '骑上坐骑，威风又迅捷', icon: 'mount', level: 14, button: 'mountBtn', guide: 11, sort: 7 },
  [EUnlockId.territory]: { name: '领地', desc: '开垦属于自己的土地', icon: 'territory', level: 26, button: 'homeBtn', guide: 8, sort: 12 },
  [EUnlockId.bossChallenge]: { name: '首领战', desc: '挑战盘踞各地的首领', icon: 'boss', task: 180, button: 'challengeBtn', guide: 15, sort: 4 },
  [EUnlockId.partners]: { name: '伙伴团', desc: '邀请伙伴一起上路', icon: 'brigade', level: 22, button: 'homeBtn', guide: 42, sort: 10 },
  [EUnlockId.worldBoss]: { name: '龙巢争霸', desc: '与大家合力挑战龙巢的首领', icon: 'world_boss', guide: 32, level: 32, button: 'challengeBtn', sort: 14 },
  [EUnlockId.pets]: { name: '随从', desc: '带上随从并肩作战', icon: 'pet', task: 120, button: 'btn_pet', guide: 9, sort: 3 },
  [EUnlockId.guild]: { name: '公会', desc: '和志同道合的伙伴一起冒险', icon: 'guild', level: 24, button: 'nav_1', guide: 29, sort: 11 },
  [EUnlockId.cards]: { name: '符文卡', desc: '收集拥有古老力量的符文卡', icon: 'card', level: 12, button: 'btn_card', guide: 10, sort: 6 },
  [EUnlockId.fishing]: { name: '钓鱼', desc: '在星光湖畔享受悠闲时光', icon: 'fish', level: 40, button: 'btn_fish', guide: 22, sort: 16 },
  [EUnlockId.tower]: { name: '试炼塔', desc: '一层一层挑战自己的极限', icon: 'tower', level: 28, button: 'challengeBtn', guide: 13, sort: 13 },
  // The first of all: it follows the opening scene and leads through the first minute.
  [EUnlockId.idleFight]: { name: '切磋', desc: '与魔物切磋，赢取装备', guide: 104 },
  [EUnlockId.fasterFights]: { name: '战斗加速', desc: '加快战斗的节奏', task: 190 },
  [EUnlockId.petHelp]: { name: '随从助战', desc: '让更多随从为你助威', icon: 'pet_help', level: 160, sort: 25 },
  [EUnlockId.firstPurchase]: { name: '首充礼包', desc: '超值的冒险启程礼', task: 80 },
  [EUnlockId.cardExchange]: { name: '魔尘商店', desc: '用魔尘兑换符文石', level: 12 },
  [EUnlockId.valuePacks]: { name: '晶石商店', desc: '购买晶石与特权', level: 7 },
  [EUnlockId.automaticFight]: { name: '自动切磋', desc: '让主角自动与魔物切磋', icon: 'auto', task: 50, button: 'autoModeBtn', guide: 38 },
  // The main screen's 挑战, where the boss ladder opens by a task and the arena by a level, whichever a player reaches first.
  [EUnlockId.challenges]: { name: '挑战提醒', desc: '有新的挑战时提醒你', level: 10 },
  // Its entry shows the way there as a share of the main chain.
  [EUnlockId.bossSummon]: { name: '魔王挑战', desc: '召唤魔王，赢取高品质装备', icon: 'demon', task: 270, button: 'btn_dragon_summon', guide: 24, sort: 8 },
  [EUnlockId.heroSummon]: { name: '英雄招募', desc: '招募传说中的英雄', icon: 'hero_draw', task: 230, button: 'homeBtn', guide: 50, sort: 5 },
  [EUnlockId.heroes]: { name: '英雄', desc: '查看和培养你的英雄', icon: 'hero', task: 70 },
  [EUnlockId.partnerFeast]: { name: '伙伴盛宴', desc: '和伙伴们一起享用大餐', icon: 'feast', level: 23, button: 'homeBtn', guide: 44 },
  [EUnlockId.conditionPacks]: { name: '专属礼包', desc: '为当下的你准备的礼包', task: 100 },
  [EUnlockId.cardBattles]: { name: '符文卡召唤', desc: '用祈愿石板召唤符文卡', level: 12 },
  [EUnlockId.petSummon]: { name: '随从商店', desc: '带走心仪的随从', task: 120 },
  [EUnlockId.jobTransfer]: { name: '晋升', desc: '晋升职阶，变得更强', icon: 'transfer', task: 90, button: 'turnBtn', guide: 3, sort: 2 },
  [EUnlockId.chat]: { name: '聊天', desc: '和其他冒险者聊聊天', level: 8 },
  [EUnlockId.levelFund]: { name: '等级基金', desc: '升级就能领取丰厚回报', level: 12 },
  [EUnlockId.functionHerald]: { name: '功能预告', desc: '提前了解即将开启的功能', task: 60 },
  [EUnlockId.dailyGifts]: { name: '每日礼包', desc: '每天都有小惊喜', level: 11 },
  [EUnlockId.secondPurchase]: { name: '次充礼包', desc: '更丰厚的冒险补给', task: 210 },
  [EUnlockId.mail]: { name: '邮件', desc: '查看来自各地的信件', task: 10 },
  [EUnlockId.bag]: { name: '背包', desc: '整理冒险中的收获', task: 10 },
  [EUnlockId.shop]: { name: '商店', desc: '逛逛各式各样的商店', level: 9 },
  [EUnlockId.onlinePrize]: { name: '在线奖励', desc: '在线一段时间即可抽奖', level: 6 },
  [EUnlockId.welfare]: { name: '福利', desc: '领取各种福利', level: 6 },
  [EUnlockId.signIn]: { name: '七日签到', desc: '累计签到领取好礼', task: 40 },
  [EUnlockId.groupShare]: { name: '分享有礼', desc: '分享给好友可获得奖励', level: 10 },
  [EUnlockId.experienceCard]: { name: '远古传家宝', desc: '切磋越多，经验越多', level: 20 },
  [EUnlockId.anvilCard]: { name: '切磋等级加速卡', desc: '铁砧升级更快', level: 30 },
  [EUnlockId.mine]: { name: '风暴战场', desc: '争夺风暴中的资源塔', icon: 'mine', guide: 63, level: 50, day: 3, button: 'challengeBtn', sort: 18 },
  [EUnlockId.anvil]: { name: '铁砧', desc: '升级铁砧，打造更好的装备', icon: 'anvil', task: 70, button: 'anvilBtn', guide: 7 },
  [EUnlockId.renaming]: { name: '改名', desc: '换一个更喜欢的名字', task: 10 },
  [EUnlockId.settings]: { name: '设置', desc: '调整游戏设置', task: 10 },
  [EUnlockId.activities]: { name: '限时活动', desc: '参与精彩的限时活动', level: 10 },
  [EUnlockId.recharge]: { name: '累充活动', desc: '累计充值领取好礼', level: 13 },
  [EUnlockId.talents]: { name: '专精', desc: '领悟强大的战斗专精', icon: 'talent', level: 70, button: 'btn_talent', guide: 72, sort: 20 },
  [EUnlockId.trainingFund]: { name: '切磋基金', desc: '升级铁砧就能领取回报', level: 15 },
  [EUnlockId.redeemCodes]: { name: '兑换码', desc: '使用兑换码领取礼物', task: 10 },
  [EUnlockId.mountGifts]: { name: '坐骑礼包', desc: '限时坐骑礼包', level: 30 },
  [EUnlockId.fishingPacks]: { name: '钓鱼礼包', desc: '钓鱼爱好者的必备补给', level: 40 },
  [EUnlockId.fishingFund]: { name: '钓鱼基金', desc: '渔场升级就能领取回报', level: 40 },
  [EUnlockId.fishingPrivilege]: { name: '钓鱼特权', desc: '享受钓鱼特权', level: 40 },
  // It offers workers, so it follows the territory.
  [EUnlockId.giftOffer]: { name: '限时好礼', desc: '转瞬即逝的超值礼包', level: 27 },
  [EUnlockId.automaticFishing]: { name: '自动钓鱼', desc: '躺着也能钓到大鱼', level: 140 },
  [EUnlockId.battleSpeed]: { name: '战斗倍速', desc: '购买月卡享受更快的战斗', task: 190 },
  [EUnlockId.petReroll]: { name: '随从洗练', desc: '洗练传说及以上随从的被动', icon: 'pet_wash', level: 80, sort: 21 },
  [EUnlockId.guildWar]: { name: '英歌峡谷', desc: '公会之间的荣誉之战', icon: 'canyon', level: 60, day: 7, sort: 22 },
  // The quick crusade costs medals and needs a pet under way, so the first finger points at the entrance only.
  [EUnlockId.seasons]: { name: '赛季', desc: '参与每一期的赛季玩法', level: 45, day: 2, guide: 62 },
  [EUnlockId.petAwakening]: { name: '随从觉醒', desc: '唤醒传说及以上随从的力量', icon: 'pet_awake', level: 120, sort: 23 },
  [EUnlockId.timeLimitedGifts]: { name: '限时礼包', desc: '过时不候的珍稀礼包', level: 25 },
  [EUnlockId.suits]: { name: '套装', desc: '集齐套装，获得强力效果', icon: 'suit', level: 36, button: 'root_suit', sort: 15 },
  [EUnlockId.crossArena]: { name: '比斗场', desc: '与各地高手切磋', icon: 'cross_arena', level: 90, day: 10, button: 'challengeBtn', sort: 24 },
};

/** How a closed function's button behaves: grey, hidden, or as always with a hint when it is touched. */
const lockTypes: Record<number, number> = Object.fromEntries([
  ...[EUnlockId.chapters, EUnlockId.pets, EUnlockId.guild, EUnlockId.cards, EUnlockId.challenges].map(id => [id, 1]),
  ...[EUnlockId.mounts, EUnlockId.fishing, EUnlockId.talents, EUnlockId.seasons, EUnlockId.suits].map(id => [id, 2]),
]);

/** Days of the server come before the role level when a function needs both. */
function condition({ task, level, day }: Unlock): string {
  return [task && `1:${task}`, day && `2:${day}`, level && `3:${level}`].filter(Boolean).join(';');
}

/** "From level 70 on": for what players can buy and win long before it is of use. */
export const fromLevel = (id: EUnlockId): string => `主角${unlocks[id].level}级起`;

/** The functions that have a guide, each with the group of its way. */
export const guidedFunctions = Object.entries(unlocks).flatMap(([id, { guide }]) =>
  guide ? [{ unlockId: Number(id), guide }] : [],
);

export const FunUnlockCfg: ContentRow<'FunUnlockCfg'>[] = [...new Set(Object.values(EUnlockId))]
  .filter(id => typeof id === 'number')
  .map(Id => {
    const unlock: Unlock | undefined = unlocks[Id];
    if (!unlock) throw new Error(`content/adventure/unlocks.ts has no row for ${EUnlockId[Id]}`);
    return {
      Id,
      FunName: unlock.name,
      FunIcon: unlock.icon ? `FunUnlock/${unlock.icon}` : '',
      Desc: unlock.desc,
      Path: unlock.button ?? '',
      GuideId: storiesOf(Id).first ? introductionGroup(Id) : (unlock.guide ?? 0),
      UnlockCond: condition(unlock),
      SortId: unlock.sort ?? 0,
      LockType: lockTypes[Id] ?? 3,
    };
  });

/** Functions announced ahead, each with a small reward once it opens. */
export const FunHeraldCfg: ContentRow<'FunHeraldCfg'>[] = (
  [
    [10, EUnlockId.heroSummon],
    [20, EUnlockId.heroes],
    [30, EUnlockId.arena],
    [40, EUnlockId.mounts],
    [50, EUnlockId.territory],
    [60, EUnlockId.partners],
    [70, EUnlockId.bossChallenge],
    [80, EUnlockId.guild],
    [90, EUnlockId.worldBoss],
    [100, EUnlockId.pets],
    [110, EUnlockId.cards],
    [120, EUnlockId.tower],
    [130, EUnlockId.fishing],
    [131, EUnlockId.suits],
    [140, EUnlockId.mine],
    [150, EUnlockId.talents],
    [160, EUnlockId.petAwakening],
  ] as const
).map(([Id, FunUnloeckID]) => ({
  Id,
  FunName: unlocks[FunUnloeckID].name,
  FunUnloeckID,
  FunDec: unlocks[FunUnloeckID].desc,
  Reward: give({ spar: 50 }),
}));
