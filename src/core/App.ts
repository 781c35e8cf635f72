import { host } from '../engine';
import type { EUnlockId } from './Enums';
import { NativeUtils } from './NativeUtils';
import { neighbour } from './neighbour';

/** What the client may do on a platform. */
export enum E_APP_ABILITY {
  /** Real-money purchases. */
  PAY = 0,
  /** Debug commands. */
  GM = 1,
  UPDATE = 2,
  /** Review mode as an ability; no platform has it. */
  AUDIT = 3,
  /** The platform's avatar can become the head picture. */
  SYNC_AVATAR = 4,
  SHARE = 5,
  /** Rewarded videos. */
  VIDEO = 6,
}

/** Called with whether the login went well. */
type LoginCallback = (success: boolean) => void;

/** Functions that review mode closes: offers, cards, funds and other paid or promotional things. */
const auditBlocks: readonly EUnlockId[] = [
  16, 17, 18, 25, 30, 32, 33, 37, 38, 39, 41, 42, 47, 48, 53, 59, 60, 61, 62, 63, 64, 65,
];

/** Hears the platform's own events. Neither kind has anything to hear yet. */
export class PlatformListener {
  register(): void {}
  unregister(): void {}
}

export class WXListener extends PlatformListener {}

/** Tells where the client runs and what it may do there. */
export class App {
  private static _instance: App | undefined;

  /** The application object of this platform, made when first asked for. */
  static get instance(): App {
    App._instance ??= createApp();
    return App._instance;
  }

  platformListener: PlatformListener | undefined;
  private _sdk: unknown;
  private loginCB: LoginCallback | undefined;
  private readonly abilities = new Map<E_APP_ABILITY, boolean>();
  private readonly blockedFuncs: EUnlockId[] = [];
  private _isAudit = false;

  /** The adapter to the platform's publisher, if it has one. Its code comes later than this object. */
  get sdk(): unknown {
    if (this.hasSdk) this._sdk ??= neighbour('SdkHelper')?.createSdk();
    return this._sdk;
  }

  protected get hasSdk(): boolean {
    return false;
  }

  /** Called once, before the main scene is loaded. */
  init(): void {
    this._init();
  }

  setAbility(ability: E_APP_ABILITY, on: boolean): void {
    this.abilities.set(ability, on);
  }

  hasAbility(ability: E_APP_ABILITY): boolean {
    return this.abilities.get(ability) === true;
  }

  /** Review mode: the chosen server is being checked by the platform, so nothing paid may show. */
  get isAudit(): boolean {
    return this._isAudit;
  }

  /** Payment stays off and the functions stay closed until the program ends, even when another server is chosen. */
  set isAudit(value: boolean) {
    this._isAudit = value;
    if (!value) return;
    this.setAbility(E_APP_ABILITY.PAY, false);
    this.setAuditBlock();
  }

  setAuditBlock(): void {
    this.blockedFuncs.push(...auditBlocks);
  }

  isBlockFunc(id: EUnlockId): boolean {
    return this.blockedFuncs.includes(id);
  }

  login(callback: LoginCallback): void {
    this.loginCB = callback;
  }

  protected onLogin(success: boolean, ...info: unknown[]): void {
    if (success) this.onLoginSucc(...info);
    else this.onLoginFail();
    this.loginCB?.(success);
  }

  protected onLoginSucc(..._info: unknown[]): void {}
  protected onLoginFail(): void {}

  /** Sets the abilities of the platform. */
  protected _init(): void {}

  protected setAbilities(abilities: Partial<Record<keyof typeof E_APP_ABILITY, boolean>>): void {
    for (const [name, on] of Object.entries(abilities)) {
      this.setAbility(E_APP_ABILITY[name as keyof typeof E_APP_ABILITY], on);
    }
  }
}

/** The two chat platforms. */
export class WXApp extends App {
  protected override get hasSdk(): boolean {
    return true;
  }

  override init(): void {
    this.platformListener = new WXListener();
    this.platformListener.register();
    super.init();
  }

  protected override _init(): void {
    this.setAbilities({ PAY: true, GM: false, UPDATE: true, SYNC_AVATAR: true, SHARE: true, VIDEO: true });
  }

  override login(callback: LoginCallback): void {
    super.login(callback);
    neighbour('SdkHelper')?.login((success, ...info) => this.onLogin(success, ...info));
  }
}

/** Android and iOS. */
export class NativeApp extends App {
  override init(): void {
    NativeUtils.publish();
    super.init();
  }

  protected override _init(): void {
    this.setAbilities({ PAY: true, GM: false, UPDATE: true, SYNC_AVATAR: false, SHARE: false, VIDEO: false });
  }

  override login(_callback: LoginCallback): void {}
}

export class BrowserApp extends App {
  protected override _init(): void {
    this.setAbilities({ PAY: true, GM: false, UPDATE: true, SYNC_AVATAR: false, SHARE: false, VIDEO: false });
  }

  override login(_callback: LoginCallback): void {}
}

/** The preview of a developer, and everything that is none of the others. */
export class EditorApp extends App {
  protected override get hasSdk(): boolean {
    return true;
  }

  protected override _init(): void {
    this.setAbilities({ PAY: true, GM: true, UPDATE: false, SYNC_AVATAR: false, SHARE: false, VIDEO: false });
  }

  override login(callback: LoginCallback): void {
    super.login(callback);
    neighbour('UI_Login')?.showLoginFrom();
    this.onLogin(true);
  }
}

/** The application object for the platform of the host. */
export function createApp(): App {
  switch (host().platform) {
    case 'wechat':
    case 'alipay':
      return new WXApp();
    case 'android':
    case 'ios':
      return new NativeApp();
    case 'browser':
      return new BrowserApp();
    default:
      return new EditorApp();
  }
}
