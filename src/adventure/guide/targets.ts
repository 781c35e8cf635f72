import { GUIDE_KEY as K } from '../../core/Enums';
import type { Node, Point } from '../../engine';
import type { PageName } from '../../ui/page/pageTable';
import { UIFramework } from '../../ui/page/UIFramework';
import type { UIbase } from '../../ui/window/UIbase';

/** What a step of the guide points at. */
export interface GuideTarget {
  node: Node;
  /** Added to the node's world position. */
  offset: Point;
}

/** A window that holds a target which no name finds, such as a cell of a list, answers one of these. */
interface TargetHolder extends UIbase {
  getGuideTarget?(key: K): Node | null | undefined;
  getGuideBtn?(key: K): Node | null | undefined;
  getGuildNode?(): Node | null | undefined;
  getFirst?(): Node | null | undefined;
}

/** The page that holds the target, and the name of its node unless the window itself tells it. */
type Place = readonly [page: PageName, name?: string];

const places: Record<K, Place> = {
  [K.KEY_1]: ['UI_Main', 'Btn_Stake'],
  [K.KEY_2]: ['UI_Main', 'nav_4'],
  [K.KEY_3]: ['UI_Chapter', 'btnBattle'],
  [K.KEY_4]: ['UI_Main', 'turnBtn'],
  [K.KEY_5]: ['UI_Transfer', 'btn'],
  [K.KEY_6]: ['UI_Main', 'item_task'],
  [K.KEY_7]: ['UI_Main', 'anvilBtn'],
  [K.KEY_8]: ['UI_Anvil'],
  [K.KEY_9]: ['UI_Main', 'challengeBtn'],
  [K.KEY_10]: ['UI_LeaderList', 'btnArena'],
  [K.KEY_11]: ['UI_Main', 'mountBtn'],
  [K.KEY_12]: ['UI_MountInfo'],
  [K.KEY_13]: ['UI_LeaderList', 'btnTower'],
  [K.KEY_14]: ['UI_Tower'],
  [K.KEY_15]: ['UI_LeaderList', 'btnBossChallenge'],
  [K.KEY_16]: ['UI_Main', 'btn_card'],
  [K.KEY_17]: ['UI_Card', 'callBtn'],
  [K.KEY_18]: ['UI_Equip_Wear', 'Btn_wear'],
  [K.KEY_19]: ['UI_Equip_Wear', 'Btn_confirm'],
  [K.KEY_20]: ['UI_Equip_Wear', 'Btn_cancel'],
  [K.KEY_21]: ['UI_Main', 'homeBtn'],
  [K.KEY_22]: ['UI_Home_list', 'Territory'],
  [K.KEY_23]: ['UI_Territory'],
  [K.KEY_24]: ['UI_Territory', 'btn_peon'],
  [K.KEY_25]: ['UI_Territory_peon', 'addBtn'],
  [K.KEY_26]: ['UI_Territory', 'btn_explore'],
  [K.KEY_27]: ['UI_Home_list', 'btn_teampartner'],
  [K.KEY_28]: ['UI_BrigadeMain'],
  [K.KEY_29]: ['UI_Main', 'btn_pet'],
  [K.KEY_30]: ['UI_Territory_res'],
  [K.KEY_31]: ['UI_Card'],
  [K.KEY_33]: ['UI_Pet'],
  [K.KEY_34]: ['UI_Pet'],
  [K.KEY_35]: ['UI_Pet'],
  [K.KEY_36]: ['UI_Main', 'nav_1'],
  [K.KEY_37]: ['UI_Main', 'btn_dragon_summon'],
  [K.KEY_38]: ['UI_Main', 'autoModeBtn'],
  [K.KEY_39]: ['UI_Main', 'btn_fish'],
  [K.KEY_40]: ['UI_Fish', 'Btn_fish'],
  [K.KEY_41]: ['UI_Main', 'Btn_hero'],
  [K.KEY_42]: ['UI_BrigadeMain'],
  [K.KEY_43]: ['UI_BrigadeMain'],
  [K.KEY_44]: ['UI_BrigadeMain'],
  [K.KEY_45]: ['UI_BrigadeMain'],
  [K.KEY_46]: ['UI_BrigadeMain'],
  [K.KEY_47]: ['UI_BrigadeMain'],
  [K.KEY_48]: ['UI_BrigadeMain'],
  [K.KEY_49]: ['UI_LootDropBossSummon', 'btn_summon'],
  [K.KEY_50]: ['UI_Home_list', 'btn_drawHero'],
  [K.KEY_51]: ['UI_DrawHero', 'singleBtn'],
  // `KEY_32` is the same key.
  [K.KEY_52]: ['UI_LeaderList', 'btn_worldBoss'],
  [K.KEY_53]: ['UI_WorldBoss', 'btn_challenge'],
  [K.KEY_54]: ['UI_GetItem', 'closeBtn'],
  [K.KEY_55]: ['UI_CardCall', 'singleBtn'],
  [K.KEY_57]: ['UI_CardDetail'],
  [K.KEY_58]: ['UI_Hero'],
  [K.KEY_59]: ['UI_Hero'],
  [K.KEY_60]: ['UI_Main', 'Btn_Stake'],
  [K.KEY_61]: ['UI_Main', 'item_season_UImain'],
  [K.KEY_62]: ['UI_Season_Pet'],
  [K.KEY_63]: ['UI_LeaderList', 'btn_mine'],
  [K.KEY_64]: ['UI_Mine'],
  [K.KEY_65]: ['UI_Mine'],
  [K.KEY_66]: ['UI_MineInfo'],
  [K.KEY_70]: ['UI_Main', 'btn_talent'],
  [K.KEY_71]: ['UI_Talent', 'btnGet'],
  [K.KEY_72]: ['UI_Talent_Get', 'btnGet'],
  [K.KEY_73]: ['UI_GetItem_Glyph', 'closeBtn'],
  [K.KEY_74]: ['UI_Talent'],
  [K.KEY_75]: ['UI_Talent_Detail'],
  [K.KEY_76]: ['UI_Talent_Get'],
  [K.KEY_77]: ['UI_Card'],
  [K.KEY_78]: ['UI_Main', 'adventureAFK_entrace'],
};

/** The node that a step points at; nothing while its window is closed or the node is hidden. */
export function findGuideTarget(key: K): GuideTarget | undefined {
  const [page, name] = places[key] ?? [];
  const holder = page && UIFramework.instance.getOpen<TargetHolder>(page);
  const node = holder && nodeIn(holder, key, name);
  return node?.activeInHierarchy ? { node, offset: offsetOf(key, node) } : undefined;
}

function nodeIn(holder: TargetHolder, key: K, name: string | undefined): Node | null | undefined {
  const told = holder.getGuideTarget?.(key);
  if (told) return told;
  if (name) return holder.node.find(name);
  return holder.getGuideBtn?.(key) ?? holder.getGuildNode?.() ?? holder.getFirst?.();
}

function offsetOf(key: K, node: Node): Point {
  // The finger must not hide the words of the task.
  if (key === K.KEY_6) return { x: 150, y: 0 };
  // These buttons fill the screen; their first child says where to tap.
  const hint = key === K.KEY_54 || key === K.KEY_73 ? node.children[0] : undefined;
  return { x: hint?.x ?? 0, y: hint?.y ?? 0 };
}
