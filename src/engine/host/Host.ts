/** Where the client runs. `editor` is the develop preview, `headless` is Node without a screen. */
export type PlatformId = 'browser' | 'wechat' | 'alipay' | 'android' | 'ios' | 'editor' | 'headless';

export interface Size {
  width: number;
  height: number;
}

export interface Rect extends Size {
  x: number;
  y: number;
}

/** A binary WebSocket. Handlers are assigned right after creation and called on the game's thread. */
export interface HostSocket {
  onOpen?: () => void;
  onMessage?: (data: Uint8Array) => void;
  onError?: (reason: string) => void;
  onClose?: (code: number, reason: string) => void;
  /** True between `onOpen` and `onClose`. */
  readonly isOpen: boolean;
  send(data: Uint8Array): void;
  close(): void;
}

export interface HttpRequest {
  method?: 'GET' | 'POST';
  headers?: Record<string, string>;
  body?: string;
  /** Milliseconds until the request fails; 0 or absent: the host's own limit. */
  timeout?: number;
}

/** Any answered request, whatever its status. A request without an answer rejects with an `HttpError`. */
export interface HttpResponse {
  status: number;
  text: string;
}

export class HttpError extends Error {
  constructor(
    message: string,
    readonly timedOut = false,
  ) {
    super(message);
  }
}

/** A platform's refusal or failure, with its own code where it gives one. */
export class PlatformError extends Error {
  constructor(
    message: string,
    readonly code?: number,
  ) {
    super(message);
  }
}

/** Key and text pairs that outlive the program. */
export interface HostStorage {
  get(key: string): string | null;
  set(key: string, value: string): void;
  remove(key: string): void;
}

export interface DeviceInfo {
  /** "android", "ios", "devtools", "windows"… in lower case, as the host tells it. */
  system: string;
  model: string;
  /** The host's speed grade of an Android device; absent where the host gives none. */
  benchmarkLevel?: number;
}

export interface LaunchOptions {
  /** Number of the place from which the player came; 0 outside the mini-games. */
  scene: number;
  query: Record<string, string>;
}

export interface ModalOptions {
  title: string;
  content: string;
  showCancel?: boolean;
  /** Words on the buttons; the host's own ones when absent. */
  confirmText?: string;
  cancelText?: string;
  /** A host that can closes the dialog, unconfirmed, when this is over. */
  until?: Promise<unknown>;
}

/** The state of a voice; "interrupted" after the host took the sound away, for example for a call. */
export type VoiceState = 'initial' | 'playing' | 'paused' | 'stopped' | 'interrupted';

/** A player for one sound file at a time. Several voices sound together. */
export interface HostVoice {
  readonly state: VoiceState;
  /** 0 to 1; heard at once. */
  volume: number;
  /**
   * Starts a file from its beginning. Rejects when it cannot be played. In a loop, `next` tells shortly before each end
   * what follows, instead of the same file again.
   */
  play(url: string, loop: boolean, next?: () => string): Promise<void>;
  pause(): void;
  resume(): void;
  stop(): void;
}

export interface HostAudio {
  createVoice(): HostVoice;
  /** Readies a sound file so that it starts without delay. Rejects when there is none or it is damaged. */
  load(url: string): Promise<void>;
}

/** How the player ended a rewarded video. */
export interface VideoResult {
  finished: boolean;
  /** The platform's error code when no video could be shown. */
  errorCode?: number;
}

/** What the player allowed by scope name ("scope.userInfo"). A scope that was never asked for is missing. */
export type Permissions = Record<string, boolean>;

/** Anonymous user data as the platform hands it out. */
export interface UserInfo {
  nickName: string;
  avatarUrl: string;
}

export interface ShareCard {
  title: string;
  imageUrl: string;
  /** Launch query for players who open the card: "a=1&b=2". */
  query?: string;
}

export interface PayResult {
  ok: boolean;
  errorCode?: number;
  message?: string;
  /** What the player has to read, such as why nobody can pay on this device. */
  explanation?: string;
  /** The platform does not know yet whether the money was taken. */
  isPending?: boolean;
}

/** The folder that a mini-game may write to. */
export interface MiniGameFiles {
  readonly userPath: string;
  exists(path: string): Promise<boolean>;
  list(folder: string): Promise<string[]>;
  /** Removes a folder with all that is in it. */
  removeFolder(path: string): Promise<void>;
  /** Resolves with the path of a temporary file. */
  download(url: string, progress?: (written: number, expected: number) => void): Promise<string>;
  unzip(file: string, folder: string): Promise<void>;
}

/** What the platform asks the player for, and what was allowed. */
export interface Consents {
  permissions(): Promise<Permissions>;
  /** Rejects when the permission is refused. */
  ask(scope: string): Promise<void>;
  /** Shows the platform's page of permissions; resolves on return. */
  openSettings(): Promise<Permissions>;
  userInfo(): Promise<UserInfo>;
  subscribeMessages(templateIds: string[]): Promise<Record<string, 'accept' | 'reject' | 'ban'>>;
}

/**
 * What only the two chat platforms offer. Every callback style of theirs is turned into promises by the host;
 * a refused or failed call rejects with a `PlatformError`.
 */
export interface MiniGameHost {
  login(): Promise<{ code: string }>;
  /** Watches for a new version. Called again, the new handlers take the place of the former ones. */
  checkUpdate(handlers: { found(has: boolean): void; ready(apply: () => void): void; failed(): void }): void;
  /** WeChat only: the version of the platform's library. */
  libraryVersion?(): string;
  keepScreenOn(): void;
  vibrate(): Promise<void>;
  exit(): void;
  /** Shows the platform's own share menu; `card` is asked at the moment of sharing. */
  setShareMenu(card: () => ShareCard): void;
  /** Opens the platform's friend list. Nobody learns what the player does there. */
  share(card: ShareCard): void;
  showRewardedVideo(adUnitId: string): Promise<VideoResult>;
  /** The order is passed to the platform as it stands. */
  pay(order: Record<string, unknown>): Promise<PayResult>;
  /** WeChat only, like the buttons and the game club. */
  readonly consents?: Consents;
  /**
   * A transparent platform button over the game, in screen points. `tapped` gets null when the player refused.
   */
  createUserInfoButton?(rect: Rect, tapped: (info: UserInfo | null) => void): { destroy(): void };
  /** A transparent platform button that opens the game's community. */
  createGameClubButton?(rect: Rect): { show(): void; hide(): void; destroy(): void };
  /** Encrypted data about what the player did in the game's community. */
  gameClubData?(kinds: readonly unknown[]): Promise<{ iv: string; encryptedData: string }>;
  toast(text: string): void;
  /** Writes into the log that players can send in from the platform's own menu. */
  diagnose(text: string): void;
  readonly files: MiniGameFiles;
  /** Code and pictures that the platform delivers apart from the start package. */
  loadSubPackage(name: string, progress?: (done: number, total: number) => void): Promise<void>;
}

/**
 * The native shell's files. An absolute path means that file; a relative one is looked up in `searchPaths`,
 * first hit wins, the package's own files last.
 */
export interface NativeFiles {
  /** Ends with a separator. */
  readonly writablePath: string;
  searchPaths: string[];
  exists(path: string): Promise<boolean>;
  readText(path: string): Promise<string | null>;
  readBytes(path: string): Promise<Uint8Array | null>;
  write(path: string, text: string): Promise<boolean>;
  makeDirectory(path: string): Promise<boolean>;
  remove(path: string): Promise<boolean>;
  rename(from: string, to: string): Promise<boolean>;
  /** Writes under the final name plus ".tmp" and renames at the end. Resolves with an error text, or null when done. */
  download(url: string, path: string, progress?: (received: number, total: number) => void): Promise<string | null>;
}

/** What only the native shell offers. */
export interface NativeHost {
  files: NativeFiles;
  /** Calls a static method of the shell. `signature` is the Android type signature, on iOS the name is the selector. */
  call(className: string, method: string, signature: string | null, ...args: string[]): void;
  /** Publishes an object under a global name so that the shell can call it. */
  expose(name: string, object: object): void;
}

/**
 * Everything the game asks of the machine and platform it runs on.
 * One implementation a platform; the rest of the game never touches a platform's global object.
 */
export interface Host {
  readonly platform: PlatformId;
  readonly storage: HostStorage;
  /** Milliseconds since the program started; goes on while the game is hidden. */
  now(): number;
  /** Unix time of the device in milliseconds. */
  wallClock(): number;
  connect(url: string): HostSocket;
  http(url: string, request?: HttpRequest): Promise<HttpResponse>;
  /** Takes payments where no platform does. Only pages of a develop build have one, a stand-in. */
  cashier?: { pay(order: Record<string, unknown>): Promise<PayResult> };
  randomBytes(length: number): Uint8Array;
  /** False only when the host is sure that there is no network. */
  isOnline(): Promise<boolean>;
  device(): Promise<DeviceInfo>;
  launchOptions(): LaunchOptions;
  /** The part of the screen free of notches, in the host's screen points, y down, with the whole screen's size. */
  safeArea(): { area: Rect; screen: Size };
  onShow(handler: (options: LaunchOptions) => void): void;
  onHide(handler: () => void): void;
  /** Resolves true when the player confirmed. */
  showModal(options: ModalOptions): Promise<boolean>;
  /** Resolves false when nothing was copied. */
  copyText(text: string): Promise<boolean>;
  openUrl(url: string): void;
  /** Whether the program has been replaced by another version where it came from. Absent where that cannot happen. */
  isReplaced?(): Promise<boolean>;
  restart(): void;
  end(): void;
  readonly audio: HostAudio;
  readonly miniGame?: MiniGameHost;
  readonly native?: NativeHost;
}

let current: Host | undefined;
let welcome: (value: Host) => void = () => {};

/** The host in use. The launcher (or a test) sets it before anything else runs. */
export function host(): Host {
  if (!current) throw new Error('No host is set: call setHost before the game starts');
  return current;
}

export function setHost(value: Host): void {
  current = value;
  welcome(value);
}

/** Internal: the game listens to every host that is in use. */
export function welcomeHosts(by: (value: Host) => void): void {
  welcome = by;
  if (current) by(current);
}

export function hasHost(): boolean {
  return current !== undefined;
}
