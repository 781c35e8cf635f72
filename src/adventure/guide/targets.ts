import { GUIDE_KEY as K } from '../../core/Enums';
import type { Node, Point } from '../../engine';
import { UI_Wait } from '../../ui/feedback/UI_Wait';
import { E_PAGE_LAYER } from '../../ui/page/PageConfigs';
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
  [K.mainBtnStake]: ['UI_Main', 'Btn_Stake'],
  [K.mainVenture]: ['UI_Main', 'nav_4'],
  [K.ventureChallenge]: ['UI_Chapter', 'btnBattle'],
  [K.mainFransfer]: ['UI_Main', 'turnBtn'],
  [K.fransferTransfer]: ['UI_Transfer', 'btn'],
  [K.mainTask]: ['UI_Main', 'item_task'],
  [K.mainStakelv]: ['UI_Main', 'anvilBtn'],
  [K.stakelvLvup]: ['UI_Anvil'],
  [K.mainChallenge]: ['UI_Main', 'challengeBtn'],
  [K.challengeJjc]: ['UI_LeaderList', 'btnArena'],
  [K.mainMount]: ['UI_Main', 'mountBtn'],
  [K.mountLvup]: ['UI_MountInfo'],
  [K.challengeTower]: ['UI_LeaderList', 'btnTower'],
  [K.towerChallenge]: ['UI_Tower'],
  [K.challengeBoss]: ['UI_LeaderList', 'btnBossChallenge'],
  [K.mainCard]: ['UI_Main', 'btn_card'],
  [K.cardSummon]: ['UI_Card', 'callBtn'],
  [K.equipWear]: ['UI_Equip_Wear', 'Btn_wear'],
  [K.equipReplace]: ['UI_Equip_Wear', 'Btn_confirm'],
  [K.equipResolve]: ['UI_Equip_Wear', 'Btn_cancel'],
  [K.mainHome]: ['UI_Main', 'homeBtn'],
  [K.homeTerritory]: ['UI_Home_list', 'Territory'],
  [K.territoryMaterial]: ['UI_Territory'],
  [K.territoryPeon]: ['UI_Territory', 'btn_peon'],
  [K.peonBuy]: ['UI_Territory_peon', 'addBtn'],
  [K.territoryExplore]: ['UI_Territory', 'btn_explore'],
  [K.homeBrigade]: ['UI_Home_list', 'btn_teampartner'],
  [K.brigadePartner]: ['UI_BrigadeMain'],
  [K.mainPet]: ['UI_Main', 'btn_pet'],
  [K.materialCollect]: ['UI_Territory_res'],
  [K.cardFirst]: ['UI_Card'],
  [K.petUp]: ['UI_Pet'],
  [K.petSummon]: ['UI_Pet'],
  [K.petLvup]: ['UI_Pet'],
  [K.petBuy]: ['UI_PetSummon'],
  [K.mainGuild]: ['UI_Main', 'nav_1'],
  [K.homeBoss]: ['UI_Main', 'btn_dragon_summon'],
  [K.mainAuto]: ['UI_Main', 'autoModeBtn'],
  [K.mainFish]: ['UI_Main', 'btn_fish'],
  [K.fishFishbtn]: ['UI_Fish', 'Btn_fish'],
  [K.mainHero]: ['UI_Main', 'Btn_hero'],
  [K.partnerUnlock]: ['UI_BrigadeMain'],
  [K.partnerGift]: ['UI_BrigadeMain'],
  [K.brigadeParty]: ['UI_BrigadeMain'],
  [K.partyChoose]: ['UI_BrigadeMain'],
  [K.chooseFirst]: ['UI_BrigadeMain'],
  [K.chooseClose]: ['UI_BrigadeMain'],
  [K.partyStart]: ['UI_BrigadeMain'],
  [K.bossSummon]: ['UI_LootDropBossSummon', 'btn_summon'],
  [K.homePub]: ['UI_Home_list', 'btn_drawHero'],
  [K.pubSinglesummon]: ['UI_DrawHero', 'singleBtn'],
  // `KEY_52` is the same key.
  [K.challengeWorldboss]: ['UI_LeaderList', 'btn_worldBoss'],
  [K.worldbossChallenge]: ['UI_WorldBoss', 'btn_challenge'],
  [K.taskClose]: ['UI_GetItem', 'closeBtn'],
  [K.summonSingle]: ['UI_CardCall', 'singleBtn'],
  [K.cardActive]: ['UI_CardDetail'],
  [K.heroFirst]: ['UI_Hero'],
  [K.heroActive]: ['UI_Hero'],
  [K.mainBtnStakequick]: ['UI_Main', 'Btn_Stake'],
  [K.mainSeason]: ['UI_Main', 'item_season_UImain'],
  [K.season1Quick]: ['UI_Season_Pet'],
  [K.challengeStorm]: ['UI_LeaderList', 'btn_mine'],
  [K.stormBtnruins]: ['UI_Mine'],
  [K.stormRuins]: ['UI_Mine'],
  [K.ruinsOccupy]: ['UI_MineInfo'],
  [K.mainTalent]: ['UI_Main', 'btn_talent'],
  [K.talentSummon]: ['UI_Talent', 'btnGet'],
  [K.talentAward]: ['UI_Talent_Get', 'btnGet'],
  [K.summonExit]: ['UI_GetItem_Glyph', 'closeBtn'],
  [K.choiceTalent]: ['UI_Talent'],
  [K.talentFight]: ['UI_Talent_Detail'],
  [K.summonOut]: ['UI_Talent_Get'],
  [K.cardJihuo]: ['UI_Card'],
  [K.mainAfk]: ['UI_Main', 'adventureAFK_entrace'],
};

/** The node that a step points at; nothing while its window is closed or the node is hidden. */
export function findGuideTarget(key: K): GuideTarget | undefined {
  const [page, name] = places[key] ?? [];
  const holder = page && UIFramework.instance.getOpen<TargetHolder>(page);
  const node = holder && nodeIn(holder, key, name);
  return node?.activeInHierarchy ? { node, offset: offsetOf(key, node) } : undefined;
}

/** Whether the page that holds the target is open, and neither a fight nor a full page hides it. */
export function isPlaceShown(key: K): boolean {
  const [page] = places[key] ?? [];
  return Boolean(page && UIFramework.instance.getOpen(page)?.node.activeInHierarchy);
}

/** Whether nothing covers a target. */
export function isInSight(target: Node | undefined): boolean {
  if (!target) return false;
  // A window may show a banner before its content fades in.
  for (let at: Node | null = target; at; at = at.parent) if (!at.opacity) return false;
  if (UI_Wait.Instance?.covers) return false;
  const top = UIFramework.getTop();
  const above = [E_PAGE_LAYER.STORY, E_PAGE_LAYER.ERROR_MSG];
  return (!top || target.isInside(top.node)) && !above.some(layer => UIFramework.getTop(layer));
}

function nodeIn(holder: TargetHolder, key: K, name: string | undefined): Node | null | undefined {
  const told = holder.getGuideTarget?.(key);
  if (told) return told;
  if (name) return holder.node.find(name);
  return holder.getGuideBtn?.(key) ?? holder.getGuildNode?.() ?? holder.getFirst?.();
}

function offsetOf(key: K, node: Node): Point {
  // The finger must not hide the words of the task.
  if (key === K.mainTask) return { x: 150, y: 0 };
  // These buttons fill the screen; their first child says where to tap.
  const hint = key === K.taskClose || key === K.summonExit ? node.children[0] : undefined;
  return { x: hint?.x ?? 0, y: hint?.y ?? 0 };
}
