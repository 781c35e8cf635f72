/** What the objects of the two chat platforms have in common, as far as we call them. */

export interface Refusal {
  errMsg?: string;
  errorMessage?: string;
  errCode?: number;
  error?: number;
  /** The status of an HTTP answer. */
  status?: number;
}

export interface Message {
  data: ArrayBuffer | string;
  /** The text stands for bytes: it is Base64. */
  isBuffer?: boolean;
}

export interface Callbacks<Result> {
  success?(result: Result): void;
  fail?(refusal?: Refusal): void;
}

/** A platform function that answers through the callbacks among its options. */
export type Ask<Result, Options = object> = (options: Options & Callbacks<Result>) => unknown;

export interface SocketTask {
  onOpen(handler: () => void): void;
  onMessage(handler: (event: Message | { data: Message }) => void): void;
  onError(handler: (event: Refusal) => void): void;
  onClose(handler: (event: { code?: number; reason?: string }) => void): void;
  send(options: Message): void;
  close(options: object): void;
}

export interface AudioPlayer {
  src: string;
  loop: boolean;
  volume: number;
  play(): void;
  pause(): void;
  stop(): void;
  onPlay(handler: () => void): void;
  onEnded(handler: () => void): void;
  onError(handler: (event: Refusal) => void): void;
}

export interface RewardedAd {
  show(): Promise<unknown>;
  load(): Promise<unknown>;
  onClose(handler: (event?: { isEnded?: boolean }) => void): void;
  offClose(handler: (event?: { isEnded?: boolean }) => void): void;
}

export interface UpdateManager {
  onCheckForUpdate(handler: (event: { hasUpdate: boolean }) => void): void;
  onUpdateReady(handler: () => void): void;
  onUpdateFailed(handler: () => void): void;
  applyUpdate(): void;
}

export interface FileManager {
  access: Ask<unknown, { path: string }>;
  readdir: Ask<{ files: string[] }, { dirPath: string }>;
  rmdir: Ask<unknown, { dirPath: string; recursive: boolean }>;
  unzip: Ask<unknown, { zipFilePath: string; targetPath: string }>;
}

export interface TransferProgress {
  totalBytesWritten: number;
  totalBytesExpectedToWrite: number;
}

/** A download under way; old platforms answer nothing here. */
export interface TransferTask {
  onProgressUpdate?(handler: (progress: TransferProgress) => void): void;
}

/** A screen in points. */
export interface ScreenInfo {
  screenWidth: number;
  screenHeight: number;
  /** Some phones do not tell it. */
  safeArea?: { left: number; top: number; width: number; height: number };
}

export interface MiniPlatform {
  connectSocket(options: { url: string; multiple: boolean }): SocketTask;
  createInnerAudioContext(): AudioPlayer;
  /** Documented for one platform only, like its end. */
  onAudioInterruptionBegin?(handler: () => void): void;
  onAudioInterruptionEnd?(handler: () => void): void;
  /** Absent on old versions, like all that is optional here. */
  getUpdateManager?(): UpdateManager;
  getFileSystemManager(): FileManager;
  downloadFile(
    options: { url: string } & Callbacks<{ tempFilePath?: string; apFilePath?: string; statusCode?: number }>,
  ): TransferTask | undefined;
  loadSubpackage(options: { name: string } & Callbacks<unknown>): TransferTask | undefined;
  setKeepScreenOn?: Ask<unknown, { keepScreenOn: boolean }>;
  restartMiniProgram?: Ask<unknown>;
  onShow(handler: () => void): void;
  onHide(handler: () => void): void;
  /** Where the platform's own button lies, below the notch. */
  getMenuButtonBoundingClientRect?(): { top: number } | undefined;
  env: { USER_DATA_PATH: string };
}
