import type { Host, HostSocket, LaunchOptions } from '../Host';
import type { AudioPlayer, Callbacks, MiniPlatform, RewardedAd, SocketTask } from '../mini/platform';
import type { Simulator } from './simulator';

/** What the platform tells of the phone. */
export interface StandInDevice {
  system: string;
  model: string;
  benchmarkLevel?: number;
  libraryVersion: string;
}

/** The simulated player. */
export const player = {
  nickName: '星野玩家',
  avatarUrl:
    'data:image/svg+xml,%3Csvg xmlns="http://www.w3.org/2000/svg" width="96" height="96"%3E%3Crect width="96" height="96" fill="%23faac3d"/%3E%3C/svg%3E',
};

/** Answers a platform call through its callbacks, later, as the platforms do. */
export function reply<Result>(options: Callbacks<Result>, work: () => Result | Promise<Result>): void {
  Promise.resolve()
    .then(work)
    .then(
      result => options.success?.(result),
      error => options.fail?.({ errMsg: (error as Error).message, errCode: (error as { code?: number }).code }),
    );
}

/** Refuses a call when the simulator says so. */
export function unless(refused: boolean, message: string): void {
  if (refused) throw new Error(message);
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

/** What both chat platforms have, played over the host that the program really runs on. */
export function standInPlatform(base: Host, simulator: Simulator, foreground: Foreground): MiniPlatform {
  const files = new Set<string>();
  const inside = (folder: string) => [...files].filter(path => path.startsWith(`${folder}/`));
  return {
    connectSocket: ({ url }) => socketTask(base.connect(url)),
    getRandomValues: options =>
      reply(options, () => ({ randomValues: base.randomBytes(options.length).slice().buffer as ArrayBuffer })),
    createInnerAudioContext: silentPlayer,
    onAudioInterruptionBegin: () => {},
    onAudioInterruptionEnd: () => {},
    getUpdateManager() {
      const state = simulator.assume('update', null, ['none', 'ready', 'failed']);
      return {
        onCheckForUpdate: handler => void state.then(is => handler({ hasUpdate: is !== 'none' })),
        onUpdateReady: handler => void state.then(is => is === 'ready' && handler()),
        onUpdateFailed: handler => void state.then(is => is === 'failed' && handler()),
        applyUpdate: () => base.restart(),
      };
    },
    getFileSystemManager: () => ({
      access: options =>
        reply(options, () => unless(inside(options.path).length === 0 && !files.has(options.path), 'no such file')),
      readdir: options =>
        reply(options, () => {
          const names = inside(options.dirPath).map(path => path.slice(options.dirPath.length + 1).split('/')[0]!);
          return { files: [...new Set(names)] };
        }),
      rmdir: options =>
        reply(options, () => {
          for (const path of inside(options.dirPath)) files.delete(path);
        }),
      unzip: options =>
        reply(options, () => {
          simulator.note('unzip', options.targetPath);
          files.add(`${options.targetPath}/remote/content`);
        }),
    }),
    downloadFile(options) {
      const task = transfer();
      reply(options, async () => {
        const { status, text } = await base.http(options.url);
        unless(status !== 200, `HTTP status ${status}`);
        task.report(text.length);
        return { tempFilePath: 'temporary/download' };
      });
      return task;
    },
    loadSubpackage(options) {
      const task = transfer();
      reply(options, () => {
        simulator.note('loadSubPackage', options.name);
        task.report(1);
      });
      return task;
    },
    setKeepScreenOn: options => reply(options, () => simulator.note('keepScreenOn')),
    exitMiniProgram: options => reply(options, () => base.end()),
    restartMiniProgram: options => reply(options, () => base.restart()),
    onHide: handler => foreground.onHide(handler),
    env: { USER_DATA_PATH: 'user' },
  };
}

function transfer() {
  const handlers: ((progress: { totalBytesWritten: number; totalBytesExpectedToWrite: number }) => void)[] = [];
  return {
    onProgressUpdate: (handler: (typeof handlers)[number]) => void handlers.push(handler),
    report(size: number) {
      for (const handler of handlers) handler({ totalBytesWritten: size, totalBytesExpectedToWrite: size });
    },
  };
}

function socketTask(socket: HostSocket): SocketTask {
  return {
    onOpen: handler => void (socket.onOpen = handler),
    onMessage: handler => void (socket.onMessage = data => handler({ data: data.slice().buffer as ArrayBuffer })),
    onError: handler => void (socket.onError = errMsg => handler({ errMsg })),
    onClose: handler => void (socket.onClose = (code, reason) => handler({ code, reason })),
    send: ({ data }) => socket.send(new Uint8Array(data)),
    close: () => socket.close(),
  };
}

/** The page's own sound stands in for the platform's; this player only behaves as if it were heard. */
function silentPlayer(): AudioPlayer {
  let started = () => {};
  return {
    src: '',
    loop: false,
    volume: 1,
    play: () => started(),
    pause: () => {},
    stop: () => {},
    onPlay: handler => void (started = handler),
    onEnded: () => {},
    onError: () => {},
  };
}

/** A video that the simulator lets end, be left early or not come at all. */
export function rewardedAd(simulator: Simulator, adUnitId: string): RewardedAd {
  const closing = new Set<(event: { isEnded: boolean }) => void>();
  const play = async () => {
    const end = await simulator.ask('showRewardedVideo', adUnitId, ['finished', 'left early', 'no video']);
    if (end === 'no video') throw { errCode: NO_VIDEO, errMsg: 'no video available' };
    queueMicrotask(() => {
      for (const handler of [...closing]) handler({ isEnded: end === 'finished' });
    });
  };
  return {
    show: play,
    load: async () => {
      throw { errCode: NO_VIDEO, errMsg: 'no video available' };
    },
    onClose: handler => void closing.add(handler),
    offClose: handler => void closing.delete(handler),
  };
}

const NO_VIDEO = 1004;
