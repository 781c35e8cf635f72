import type { EquipAutoMode, FishAutoMode } from '../core/autoMode';
import { type ConfigDataName, type EarlyDataName, findData } from '../core/DataMgr';
import type { EPAUSEREASON } from '../core/Enums';
import type { Node } from '../engine';
import type { serverproto } from '../net/schema';
import type { PageName } from './page/pageTable';
import { UIFramework } from './page/UIFramework';
import type { UIbase } from './window/UIbase';

/**
 * What the login, the shell and the dialogs ask of data objects, whose code is fetched after theirs.
 * Features import each other's data objects instead. The compiler checks each entry against the real object.
 */
interface Data {
  // For the login, which is fetched before all of them.
  FunUnlockMgr: { resetData(): void; checkUnlockAndTip(id: number): boolean };
  GuideData: { runInTeam(group: number): void; doGuide(key: string): unknown };
  GuildData: { __selfGuildId__: string | undefined; getGuildName(id: string): string };
  HeroData: { getHeroIcon(heroId: number): string };
  RoleData: { rolebase: { baseLevel: number; vipLevel: number; fightPower: number; spar: number } };
  RoleHeadData: { requestPlatformHeadUrl(url: string): unknown };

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
    pet: { petBuyTen: boolean; refreshTips: boolean };
  };
  TalentData: { _buySummon: boolean };
  /** For the checkbox of the question before a buff is given up. */
  TowerData: { _giveUp: boolean };
  /** For the network error dialog, which is there before the data objects. */
  TerritoryData: { stopAutoMode(): void };
  UserData: {
    userBase: { id?: string | undefined };
    loginInfo?: unknown;
    /** Log in again with an identity, or go on with the session. Both give the reply, or fail with its code. */
    login(identity: unknown): Promise<{ error: number }>;
    reconnect(): Promise<{ error: number }>;
  };
  WelfareData: { inviteCode: string; noteLaunch(scene: number): void; noteReturn(scene: number): void };
}

declare module '../core/DataMgr' {
  interface Links extends Data {}
}

type DataName = keyof Data & (EarlyDataName | ConfigDataName);

/** The data object of a feature; nothing before its code has been fetched. */
export function neighbour<K extends DataName>(name: K): Data[K] | undefined {
  return findData(name) as Data[K] | undefined;
}

interface Windows {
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
  UI_Drama: UIbase;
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
