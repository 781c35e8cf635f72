import type { EquipAutoMode, FishAutoMode } from '../core/autoMode';
import type { EPAUSEREASON } from '../core/Enums';
import type { Node } from '../engine';
import type { serverproto } from '../net/schema';
import type { TextVerdict } from './forbiddenWords';
import type { PageName } from './page/pageTable';
import { UIFramework } from './page/UIFramework';
import type { UIbase } from './window/UIbase';

/**
 * What is asked by name of data objects and other single objects of the features, by code that lies below them or is
 * fetched earlier. `neighbour('PayData')?.…` gives the object. The compiler checks each entry against the real one.
 */
interface Entries {
  // For the login, which is fetched before all of them.
  FunUnlockMgr: { resetData(): void; checkUnlockAndTip(id: number): boolean };
  GuideData: {
    runInTeam(group: number): void;
    /** The guided button was used. */
    doGuide(key: string): unknown;
    /** The same, when the next step lies in a window that has still to open; and that window is open. */
    setDelay(key: string): void;
    runDelay(key: string): unknown;
  };
  GuildData: { __selfGuildId__: string | undefined; getGuildName(id: string): string };
  HeroData: { getHeroIcon(heroId: number): string };
  RoleData: {
    rolebase: { baseLevel: number; vipLevel: number; fightPower: number; spar: number };
    npcId: number | undefined;
  };
  RoleHeadData: {
    requestPlatformHeadUrl(url: string): unknown;
    /** What can be done with a head or frame that the player has, by item id and `EItemType`. */
    headOffer(itemId: number, type: number): 'renew' | 'resolve' | undefined;
  };
  PayData: {
    /** Whether anything of a kind (`EChargeType`) was bought. */
    isBuyAnyPay(type: number): boolean;
    /** Looks whether a gift pack for this occasion (`ConditionBagType`) can be offered. */
    checkConditionBag(type: number): unknown;
  };
  /** While the automatic climb runs, what begins the next fight. */
  AutoTowerMgr: { nextClimb(): (() => void) | undefined };
  BattleMode: {
    /** Leaves the battle that runs, if any. */
    abandon(): void;
    /** A fight is being shown, or about to be. */
    readonly fighting: boolean;
  };
  /** Opens the login screen in place of the game, or closes it. */
  gameScene: { toggleLogin(show: boolean): unknown };
  SdkHelper: {
    Init(): void;
    /** Makes the adapter of the platform. */
    createSdk(): unknown;
    login(done: (success: boolean, ...info: unknown[]) => void): unknown;
    /** Reports the role at an event such as "#quit_game". */
    setGameRoleInfo(event: string): void;
    /** The platform's own check of player texts. */
    MsgSecCheck(text: string, scene: number): Promise<TextVerdict>;
  };
  /** For the developer's preview: the form for account and password. */
  UI_Login: { showLoginFrom(): void };

  /** For the checkbox of the purchase question. */
  CardsData: { _buySummon: boolean };
  EquipData: {
    autoMode: EquipAutoMode;
    _powerLowTips: boolean;
    _powerLowTips_auto: boolean;
    suitWearConfirm: boolean;
  };
  FishData: {
    _powerLowTips: boolean;
    _powerLowTips_auto: boolean;
    autoMode: FishAutoMode;
  };
  PartnerData: { ignore_tip_feast: boolean };
  SeasonIns: {
    pet: {
      petBuyTen: boolean;
      refreshTips: boolean;
      /** Whether a pet is on an expedition. */
      isPetBattle(petId: number): boolean;
    };
  };
  /** The position that a pet has in the pet schedule. */
  SeasonPetScheduleData: { getPetLineupPos(petId: number): number | undefined };
  TalentData: { _buySummon: boolean };
  /** For the checkbox of the question before a buff is given up. */
  TowerData: { _giveUp: boolean };
  /** For the network error dialog, which is there before the data objects. */
  TerritoryData: { stopAutoMode(): void };
  UserData: {
    userBase: { id?: string | undefined };
    /** Log in again, or go on with the session. Both give the reply, or reject with a `Refusal`. */
    login(): Promise<serverproto.SCLoginAck>;
    reconnect(): Promise<serverproto.SCReconnectAck>;
  };
  WelfareData: { inviteCode: string; noteLaunch(scene: number): void; noteReturn(scene: number): void };
}

declare module '../core/neighbour' {
  interface Neighbours extends Entries {}
}

interface Windows {
  /** Somebody has fought in the arena. */
  UI_ArenaLog: UIbase & { renew(): void };
  UI_Rank: UIbase & { renewArena(): void };
  UI_Battle: UIbase & { onBossDamageUpdate(): void };
  Scene_Tower: UIbase & {
    /** The node under which the fighters stand. */
    readonly field: Node;
    /** Puts the player's figure on the field anew. */
    ResetSelfView(): Promise<void>;
    /** Moves on to the next floor after a win, or prepares the same one again. */
    battleOver(win: boolean): void;
  };
  /** `battle` begins the floor's fight. */
  UI_Tower: UIbase & { battle(): Promise<void> };
  UI_Territory: UIbase & { reset(): void; explore(): Promise<void>; setRefreshPrice(): void };
  UI_Territory_explore: UIbase & { showList(): void };
  UI_Drama: UIbase & { skip(): void };
  UI_GM: UIbase;
  UI_Login: UIbase & {
    /** Shows the server list and the enter button again. */
    showBtns(): void;
    /** Back to the first step of signing in. */
    relogin(): void;
    sdkSwitchAccount(success: boolean, uid: string, token: string): void;
  };
  UI_Main: UIbase & {
    showAddPower(): void;
    showMailRedPoint(): void;
    replayGain(itemId: number, gain: number): (() => void) | undefined;
    stopAutoMode(): void;
    onClickPet(): void;
    onlinePrize(): void;
  };
  UI_guide: UIbase & { over(): void };
  UI_Story: UIbase;
  Scene_main: UIbase & {
    changeEquipPause(reason: EPAUSEREASON, on?: boolean): void;
    setEquipPauseEnd(): void;
    dropEquip(piece: serverproto.EquipData): Promise<void>;
    reLink(): void;
    fishPause: boolean;
  };
}

/** The window of a page that is open. */
export function openWindow<K extends keyof Windows & PageName>(name: K): Windows[K] | undefined {
  // Without a screen there is no framework.
  return UIFramework.instance?.getOpen<Windows[K]>(name);
}
