import { EJumpType, EUnlockId } from '../../src/core/Enums';
import type { ContentRow } from '../content';

const { page, guide, tip } = EJumpType;

/** Where items come from, offered when one is short. */
export const ItemJump: ContentRow<'ItemJump'>[] = [
  { Id: 1, Describe: '分解装备', JumpType: guide, Guide: 1 },
  { Id: 2, Describe: '寻宝奖励', JumpType: page, Path: 'UI_AdventureAFK', FunUnlock: EUnlockId.chapters },
  { Id: 3, Describe: '完成任务与活动', JumpType: tip, HitKey: '完成任务、参与活动都可以获得晶石' },
  { Id: 4, Describe: '挑战首领', JumpType: guide, Guide: 15, FunUnlock: EUnlockId.bossChallenge },
  { Id: 5, Describe: '竞技场', JumpType: guide, Guide: 6, FunUnlock: EUnlockId.arena },
  { Id: 6, Describe: '召唤符文卡', JumpType: guide, Guide: 10, FunUnlock: EUnlockId.cards },
  { Id: 7, Describe: '领地采集（资源随机）', JumpType: page, Path: 'UI_Territory', FunUnlock: EUnlockId.territory },
  { Id: 8, Describe: '遣散多余的随从', JumpType: page, Path: 'UI_Pet', FunUnlock: EUnlockId.pets },
  { Id: 9, Describe: '钓鱼', JumpType: guide, Guide: 22, FunUnlock: EUnlockId.fishing },
  { Id: 10, Describe: '招募英雄', JumpType: page, Path: 'UI_DrawHero', FunUnlock: EUnlockId.heroSummon },
  { Id: 11, Describe: '公会任务', JumpType: page, Path: 'UI_GuildTask', FunUnlock: EUnlockId.guild },
  { Id: 12, Describe: '挑战魔王', JumpType: guide, Guide: 24, FunUnlock: EUnlockId.bossSummon },
  { Id: 13, Describe: '晋升贺礼', JumpType: guide, Guide: 3, FunUnlock: EUnlockId.jobTransfer },
  { Id: 14, Describe: '月卡', JumpType: page, Path: 'UI_ValuePack_MonthLife:1', FunUnlock: EUnlockId.valuePacks },
  { Id: 15, Describe: '终身卡', JumpType: page, Path: 'UI_ValuePack_MonthLife:2', FunUnlock: EUnlockId.valuePacks },
  { Id: 16, Describe: '限时礼包', JumpType: tip, HitKey: '活动期间，可在同名的限时礼包中购买' },
  // Players who lack tickets are in the arena already.
  { Id: 17, Describe: '恢复与购买', JumpType: tip, HitKey: '每2小时恢复1张，也可点竞技场里的“+”购买' },
  { Id: 18, Describe: '满级符文卡的多余碎片', JumpType: guide, Guide: 10, FunUnlock: EUnlockId.cards },
];
