import { EUnlockId } from '../../src/core/Enums';
import type { ContentRow } from '../content';

/** Where items come from, offered when one is short. */
export const ItemJump: ContentRow<'ItemJump'>[] = [
  { Id: 1, Describe: '分解装备', JumpType: 3, Guide: 1 },
  { Id: 2, Describe: '寻宝奖励', JumpType: 2, Path: 'UI_AdventureAFK', FunUnlock: EUnlockId.chapters },
  { Id: 3, Describe: '完成任务与活动', JumpType: 4, HitKey: '完成任务、参与活动都可以获得晶石' },
  { Id: 4, Describe: '挑战首领', JumpType: 3, Guide: 15, FunUnlock: 5 },
  { Id: 5, Describe: '竞技场', JumpType: 3, Guide: 6, FunUnlock: 2 },
  { Id: 6, Describe: '召唤符文卡', JumpType: 3, Guide: 10, FunUnlock: 10 },
  { Id: 7, Describe: '领地采集', JumpType: 3, Guide: 8, FunUnlock: 4 },
  { Id: 8, Describe: '遣散多余的随从', JumpType: 2, Path: 'UI_Pet', FunUnlock: 8 },
  { Id: 9, Describe: '钓鱼', JumpType: 3, Guide: 22, FunUnlock: 11 },
  { Id: 10, Describe: '招募英雄', JumpType: 2, Path: 'UI_DrawHero', FunUnlock: 22 },
  { Id: 11, Describe: '公会任务', JumpType: 2, Path: 'UI_GuildTask', FunUnlock: 9 },
  { Id: 12, Describe: '挑战魔王', JumpType: 3, Guide: 24, FunUnlock: 21 },
  { Id: 13, Describe: '晋升贺礼', JumpType: 3, Guide: 3, FunUnlock: 28 },
  { Id: 14, Describe: '月卡', JumpType: 2, Path: 'UI_ValuePack_MonthLife:1', FunUnlock: 18 },
  { Id: 15, Describe: '终身卡', JumpType: 2, Path: 'UI_ValuePack_MonthLife:2', FunUnlock: 18 },
  { Id: 16, Describe: '限时礼包', JumpType: 4, HitKey: '活动期间，可在同名的限时礼包中购买' },
  // Players who lack tickets are in the arena already.
  { Id: 17, Describe: '恢复与购买', JumpType: 4, HitKey: '每2小时恢复1张，也可点竞技场里的“+”购买' },
  { Id: 18, Describe: '满级符文卡的多余碎片', JumpType: 3, Guide: 10, FunUnlock: 10 },
];
