import { findData } from '../core/DataMgr';
import { UIFramework } from '../ui/page/UIFramework';
import type { UIbase } from '../ui/window/UIbase';

/** What the shell asks of the features' data objects. */
interface Data {
  UserData: {
    userBase: { id?: string | undefined };
    loginInfo?: unknown;
    /** Log in again with an identity, or go on with the session. Both give the reply, or fail with its code. */
    login(identity: unknown): Promise<{ error: number }>;
    reconnect(): Promise<{ error: number }>;
  };
  WelfareData: { inviteCode: string; isShareLaunch: boolean };
  TerritoryData: { stopAutoMode(): void };
  LootDropAdventureMgr: { clear(): void };
  LootDropNpcMgr: { clear(): void };
  ChatData: { clear(): void };
  ActivityData: { clear(): void };
  PetData: { clear(): void };
  AnvilDta: { clear(): void };
}

/** The data object of a feature; nothing while the feature is not part of the program. */
export function data<K extends keyof Data>(name: K): Data[K] | undefined {
  return findData(name) as Data[K] | undefined;
}

/** What the shell asks of the features' windows. */
interface Windows {
  UI_Login: UIbase & {
    /** Shows the server list and the enter button again. */
    showBtns(): void;
    /** Back to the first step of signing in. */
    relogin(): void;
    sdkSwitchAccount(success: boolean, uid: string, token: string): void;
  };
  UI_Main: UIbase & { stopAutoMode(): void };
  UI_guide: UIbase & { over(): void };
  Scene_main: UIbase & { setEquipPauseEnd(): void; reLink(): void };
  UI_Drama: UIbase;
  UI_Story: UIbase;
}

/** The window of a page that is open. */
export function openWindow<K extends keyof Windows>(name: K): Windows[K] | undefined {
  return UIFramework.instance.getOpen<Windows[K]>(name);
}
