import { serverproto } from '../../src/net/schema';
import { give } from '../write';

const { TaskEvent } = serverproto;

/** A task: its title, its condition ("event:count") and its reward. Its number follows from its place, unless it has one. */
export type Step = [title: string, condition: string, reward: string, id?: number];

/**
 * A step that is new among others gets a number between theirs: `at(35, fight(8))`. So all others keep theirs, which
 * functions (`unlocks.ts`) and the progress of players refer to.
 */
export const at = (id: number, [title, condition, reward]: Step): Step => [title, condition, reward, id];

/** The round before which the talents come. */
export const TALENT_ROUND = 12;

/**
 * Steps of the main line that lead into a feature, each with the round of the later steps that it stands before.
 * Round `n` ends at role level 15 + 5 × n, so the feature must be open by the level of the round before.
 */
export const featureSteps: [round: number, step: Step][] = [
  // Pets, which the first steps have introduced. The potions of the first step pay for the second.
  [2, ['累计召唤3位随从', `${TaskEvent.Summon_Pet_Count}:3`, give({ petrune: 100, petexp: 8000 })]],
  [2, ['随从升级3次', `${TaskEvent.Pet_Upgrade_Count}:3`, give({ petrune: 100, petexp: 3000 })]],
  [9, ['累计召唤10位随从', `${TaskEvent.Summon_Pet_Count}:10`, give({ petrune: 300, petexp: 5000 })]],
  // Partners and talents.
  [3, ['举办伙伴盛宴1次', `${TaskEvent.Feast_Total_Count}:1`, give([110, 15], { stamina: 40 })]],
  [3, ['伙伴好感度之和达到6级', `${TaskEvent.Partner_Level}:6`, give({ partnerGiftBox: 20, spar: 30 })]],
  [9, ['伙伴好感度之和达到20级', `${TaskEvent.Partner_Level}:20`, give({ partnerGiftBox: 40, spar: 50 })]],
  [TALENT_ROUND, ['领悟专精1次', `${TaskEvent.Talent_Summon}:1`, give({ starInk: 200 }, [700100, 60])]],
  [TALENT_ROUND, ['升级专精1次', `${TaskEvent.Talent_Upgrade}:1`, give({ glyphBag: 5, starInk: 100 })]],
  // The arena and the tower.
  [2, ['竞技场挑战1次', `${TaskEvent.Arena_Battle}:1`, give({ spar: 30, mountManual: 5 })]],
  [6, ['竞技场挑战3次', `${TaskEvent.Arena_Battle}:3`, give({ spar: 30, mountManual: 10 })]],
  [4, ['通关试炼塔10层', `${TaskEvent.Tower_Level_Id}:10`, give({ spar: 50, petexp: 1000 })]],
  // Players with time cast all their baits every day, so each step pays for those of the next.
  [7, ['通关试炼塔20层', `${TaskEvent.Tower_Level_Id}:20`, give({ spar: 50, bait01: 3 })]],
  [14, ['通关试炼塔60层', `${TaskEvent.Tower_Level_Id}:60`, give({ spar: 100, petexp: 4000 })]],
  [22, ['通关试炼塔100层', `${TaskEvent.Tower_Level_Id}:100`, give({ spar: 100, petexp: 8000 })]],
  // The territory. The bones pay for the second worker.
  [4, ['采集领地资源1次', `${TaskEvent.Home_Gather_Res_Count}:1`, give({ beastbones: 30, stamina: 40 })]],
  [4, ['拥有2名苦工', `${TaskEvent.Home_Gather_Count}:2`, give({ homematerials: 10, stamina: 40 })]],
  [5, ['采集他人领地的资源1次', `${TaskEvent.Home_Get_Other_Res}:1`, give({ homematerials: 30, spar: 30 })]],
  // Fishing.
  [7, ['钓鱼3次', `${TaskEvent.Fishing_Count}:3`, give({ bait01: 15, iron: 12 })]],
  [8, ['钓鱼15次', `${TaskEvent.Fishing_Count}:15`, give({ fishingcoin: 60, fishingrefresh: 1 })]],
  // The guild. Its slabs pay for the cards that the next step asks for.
  [3, ['加入或创建公会', `${TaskEvent.Guild_Create_Or_Join}:1`, give({ guildCoin: 200, runeCard: 5 })]],
  // The world boss. The mine waits for the zone's third day, so the main line does not ask for it.
  [5, ['挑战龙巢争霸1次', `${TaskEvent.World_Boss_Battle}:1`, give({ spar: 30, stamina: 40 })]],
  // Rune cards and mounts. Each reward pays for the step that follows.
  [1, ['召唤符文卡1次', `${TaskEvent.Card_Summon_Count}:1`, give([1101, 20], { spar: 20 })]],
  [1, ['激活1张符文卡', `${TaskEvent.Card_Activation_Count}:1`, give({ runeCard: 2, stamina: 40 })]],
  [1, ['上阵1张符文卡', `${TaskEvent.Card_Battle_Number}:1`, give({ mountManual: 6, stamina: 40 })]],
  [1, ['骑术达到3级', `${TaskEvent.Mount_Level_Count}:3`, give({ mountManual: 6, spar: 30 })]],
  [3, ['召唤符文卡10次', `${TaskEvent.Card_Summon_Count}:10`, give([1101, 20], { runeCard: 3 })]],
  [3, ['升级符文卡1次', `${TaskEvent.Card_Level_Count}:1`, give({ runeStone1: 12, mountManual: 15 })]],
  [4, ['突破符文卡1次', `${TaskEvent.Card_Stage_Count}:1`, give({ runeCard: 3, spar: 30 })]],
  [4, ['骑术达到1阶10级', `${TaskEvent.Mount_Level_Count}:10`, give({ ridingCredential: 10, spar: 30 })]],
  [4, ['骑术进阶到2阶', `${TaskEvent.Mount_Level_Count}:11`, give({ mountManual: 20, spar: 100 })]],
  [8, ['激活5张符文卡', `${TaskEvent.Card_Activation_Count}:5`, give({ runeCard: 5, runeStone1: 20 })]],
  [10, ['骑术达到2阶20级', `${TaskEvent.Mount_Level_Count}:30`, give({ ridingCredential: 20, spar: 100 })]],
];
