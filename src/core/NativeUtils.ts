import { host } from '../engine';
import { COMMON_MSG } from './Enums';
import { EventMgr } from './EventMgr';
import { logger } from './Logger';

/** Answers of the shell are JSON texts; each caller knows the members of its own. */
type ShellCallback = (result: string) => void;

/**
 * The client's whole interface to the native shell on Android and iOS, which owns login and payment there.
 * The shell calls back through the global object `NativeUtils`. On other platforms the calls do nothing.
 */
export class NativeUtils {
  static readonly GAMEUTILS_IOS_CLASS = 'GameUtils';
  static readonly GAMEUTILS_ANDROID_CLASS = 'com/xingye/adventure/GameUtils';

  private static _callbackId = 0;
  private static readonly _callbacksHandler = new Map<string, ShellCallback>();

  /** Lets the shell reach this class. Called once when the program starts. */
  static publish(): void {
    host().native?.expose('NativeUtils', NativeUtils);
  }

  static log(text: string): void {
    call('log', 'log:', text);
  }

  static copyTextToClipboard(text: string): void {
    call('copyTextToClipboard', 'copyTextToClipboard:', text);
  }

  /** The answer holds `ret`, `uid` and `token`. */
  static startLogin(callback: ShellCallback): void {
    call('startLogin', 'startLogin:', NativeUtils.keep(callback));
  }

  /** The answer holds `ret`. */
  static startLogout(callback: ShellCallback): void {
    call('startLogout', 'startLogout:', NativeUtils.keep(callback));
  }

  /** Reports the role to the publisher; `roleInfo` is a JSON text. */
  static setGameRoleInfo(event: string, roleInfo: string): void {
    call('setGameRoleInfo', 'setGameRoleInfo:roleInfo:', event, roleInfo);
  }

  /** Both are JSON texts. Only the game server tells whether the payment went through. */
  static startPay(roleInfo: string, payInfo: string): void {
    call('startPay', 'startPay:payInfo:', roleInfo, payInfo);
  }

  /** A new id for a callback. */
  static getCId(): string {
    NativeUtils._callbackId++;
    return String(NativeUtils._callbackId);
  }

  static clear(): void {
    NativeUtils._callbackId = 0;
    NativeUtils._callbacksHandler.clear();
  }

  /** Called by the shell with the answer to a login or logout. Only the first answer to an id counts. */
  static nativeHandler(id: string, result: string): void {
    // The result of a login holds the account's token, which belongs in no log.
    NativeUtils.log(`nativeHandler receive - cId: ${id} ret: ${parse(result)?.ret}`);
    const callback = NativeUtils._callbacksHandler.get(String(id));
    NativeUtils._callbacksHandler.delete(String(id));
    callback?.(result);
  }

  /** Called by the shell when the player signed out there. */
  static sdkLogout(): void {
    EventMgr.Instance.GameEvent.Dispatch(COMMON_MSG.LOGOUT);
  }

  /** Called by the shell with `uid` and `token` of the account that the player changed to. */
  static sdkSwitchAccount(account: string): void {
    const parsed = parse(account);
    if (!parsed) {
      logger.error('sdkSwitchAccount: expected a JSON object');
      return;
    }
    const { uid, token } = parsed;
    EventMgr.Instance.GameEvent.Dispatch(
      COMMON_MSG.ON_SWITCH_ACCOUNT_SUCCESS,
      Boolean(uid) && Boolean(token),
      uid,
      token,
    );
  }

  /** Called by the shell when it ends the game. */
  static sdkGameEnd(): void {
    EventMgr.Instance.GameEvent.Dispatch(COMMON_MSG.ON_GAME_END);
  }

  private static keep(callback: ShellCallback): string {
    const id = NativeUtils.getCId();
    NativeUtils._callbacksHandler.set(id, callback);
    return id;
  }
}

/** Android finds a method by name and type signature, iOS by its selector. All arguments are texts. */
function call(method: string, selector: string, ...args: string[]): void {
  const { platform, native } = host();
  if (platform === 'ios') native?.call(NativeUtils.GAMEUTILS_IOS_CLASS, selector, null, ...args);
  if (platform === 'android') {
    const signature = `(${'Ljava/lang/String;'.repeat(args.length)})V`;
    native?.call(NativeUtils.GAMEUTILS_ANDROID_CLASS, method, signature, ...args);
  }
}

function parse(text: string): Record<string, unknown> | undefined {
  try {
    const value: unknown = JSON.parse(text);
    return typeof value === 'object' && value !== null ? (value as Record<string, unknown>) : undefined;
  } catch {
    return undefined;
  }
}
