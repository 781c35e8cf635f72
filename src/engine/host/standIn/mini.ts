import type { Host, LaunchOptions, Size } from '../Host';
import type { Simulator } from './simulator';

// What the played chat platforms share behind their calls. Which calls there are, and how they answer, is up to each
// platform: `wechat.ts` and `alipay.ts` have the names that its documentation has for mini-games, and no others.

/** What the platform tells of the phone. */
export interface StandInDevice {
  system: string;
  model: string;
  benchmarkLevel?: number;
  /** Version of the library under the mini-games. */
  libraryVersion: string;
  /** Version of the platform's own program. */
  clientVersion: string;
  /** Some phones do not tell where their notch ends. */
  hidesSafeArea?: boolean;
}

/** The screen's size in points, as both platforms tell it. */
export const screenOf = ({ width, height }: Size) => ({
  ...{ screenWidth: width, screenHeight: height, windowWidth: width, windowHeight: height },
  pixelRatio: 1,
});

/** What the platform tells of the safe area, and its own button right below the notch. */
export const safeAreaOf = ({ area }: ReturnType<Host['safeArea']>, { hidesSafeArea }: StandInDevice) =>
  hidesSafeArea ? {} : { safeArea: { left: area.x, top: area.y, width: area.width, height: area.height } };
export const menuButton = ({ area }: ReturnType<Host['safeArea']>) => ({ top: area.y + 4, bottom: area.y + 36 });

/** The simulated player. */
export const player = {
  nickName: '星野玩家',
  avatarUrl:
    'data:image/svg+xml,%3Csvg xmlns="http://www.w3.org/2000/svg" width="96" height="96"%3E%3Crect width="96" height="96" fill="%23faac3d"/%3E%3C/svg%3E',
};

export interface Asked<Result> {
  success?(result: Result): void;
  // Each platform has reasons of its own form.
  fail?(reason: never): void;
}

/** A call that the platform refuses, with its code. */
export class Refused extends Error {
  constructor(
    message: string,
    readonly code?: number,
    readonly details: object = {},
  ) {
    super(message);
  }
}

/** Answers a platform call through its callbacks, later, as the platforms do. */
export function reply<Result>(
  options: Asked<Result>,
  reason: (refused: Refused) => object,
  work: () => Result | Promise<Result>,
): void {
  const missing = Object.entries(options).find(([, value]) => value === undefined);
  if (missing) work = () => Promise.reject(new Refused(`parameter.${missing[0]} is undefined`));
  Promise.resolve()
    .then(work)
    .then(
      result => options.success?.(result),
      error => options.fail?.(reason(error as Refused) as never),
    );
}

/** Refuses a call when the simulator says so. */
export function unless(refused: boolean, message: string, code?: number): void {
  if (refused) throw new Refused(message, code);
}

/** Bytes as the platforms hand them out: made by another script context, whose classes are not those of the game. */
export function foreignBuffer(data: Uint8Array): ArrayBuffer {
  const { buffer } = Uint8Array.from(data);
  const prototype = Object.create(Object.prototype, Object.getOwnPropertyDescriptors(ArrayBuffer.prototype));
  return Object.setPrototypeOf(buffer, prototype) as ArrayBuffer;
}

/** Whether the player sees the game. Sharing takes them away from it until the simulator has answered. */
export class Foreground {
  private readonly showing: ((options: LaunchOptions) => void)[] = [];
  private readonly hiding: (() => void)[] = [];

  constructor(private readonly base: Host) {
    base.onShow(options => this.show(options));
    base.onHide(() => this.hide());
  }

  onShow(handler: (options: LaunchOptions) => void): void {
    this.showing.push(handler);
  }

  onHide(handler: () => void): void {
    this.hiding.push(handler);
  }

  async leaveFor(elsewhere: Promise<unknown>): Promise<void> {
    this.hide();
    await elsewhere;
    this.show(this.base.launchOptions());
  }

  private show(options: LaunchOptions): void {
    for (const handler of [...this.showing]) handler(options);
  }

  private hide(): void {
    for (const handler of [...this.hiding]) handler();
  }
}

/** The update manager, which both platforms have alike. */
export function updateManager(base: Host, simulator: Simulator) {
  const state = simulator.assume('update', null, ['none', 'ready', 'failed']);
  return {
    onCheckForUpdate: (handler: (event: { hasUpdate: boolean }) => void) =>
      void state.then(is => handler({ hasUpdate: is !== 'none' })),
    onUpdateReady: (handler: () => void) => void state.then(is => is === 'ready' && handler()),
    onUpdateFailed: (handler: () => void) => void state.then(is => is === 'failed' && handler()),
    applyUpdate: () => base.restart(),
  };
}

/** The folder that the game may write to, by the names of its files alone. */
export function noteFolder(simulator: Simulator) {
  const files = new Set<string>();
  const inside = (folder: string) => [...files].filter(path => path.startsWith(`${folder}/`));
  return {
    access: (path: string) => unless(inside(path).length === 0 && !files.has(path), 'no such file'),
    list: (folder: string) => [...new Set(inside(folder).map(path => path.slice(folder.length + 1).split('/')[0]!))],
    remove(folder: string) {
      for (const path of inside(folder)) files.delete(path);
    },
    unzip(folder: string) {
      simulator.note('unzip', folder);
      files.add(`${folder}/remote/content`);
    },
  };
}

export interface Progress {
  totalBytesWritten: number;
  totalBytesExpectedToWrite: number;
}

/** A transfer under way, with the means to tell of its progress. */
export function transfer() {
  const handlers: ((progress: Progress) => void)[] = [];
  return {
    onProgressUpdate: (handler: (progress: Progress) => void) => void handlers.push(handler),
    report(size: number) {
      for (const handler of handlers) handler({ totalBytesWritten: size, totalBytesExpectedToWrite: size });
    },
  };
}

/** The page's own sound stands in for the platform's; this player only behaves as if it were heard. */
export function silentPlayer() {
  let started = () => {};
  return {
    src: '',
    loop: false,
    volume: 1,
    play: () => started(),
    pause: () => {},
    stop: () => {},
    onPlay: (handler: () => void) => void (started = handler),
    onEnded: (_handler: () => void) => {},
    onError: (_handler: (reason: object) => void) => {},
  };
}

/** A video that the simulator lets end, be left early or not come at all. */
export function rewardedAd(simulator: Simulator, adUnitId: string, reason: (refused: Refused) => object) {
  type Closed = (event: { isEnded: boolean }) => void;
  const closing = new Set<Closed>();
  const noVideo = () => reason(new Refused('no video available', NO_VIDEO));
  return {
    async show() {
      const end = await simulator.ask('showRewardedVideo', adUnitId, ['finished', 'left early', 'no video']);
      if (end === 'no video') throw noVideo();
      queueMicrotask(() => {
        for (const handler of [...closing]) handler({ isEnded: end === 'finished' });
      });
    },
    async load() {
      throw noVideo();
    },
    onClose: (handler: Closed) => void closing.add(handler),
    offClose: (handler: Closed) => void closing.delete(handler),
  };
}

const NO_VIDEO = 1004;
