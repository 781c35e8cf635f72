import { rngAesCtrDrbg256 } from '@noble/ciphers/aes.js';
import { base64 } from '@scure/base';
import {
  type Host,
  type HostAudio,
  type HostSocket,
  type HostVoice,
  type MiniGameFiles,
  type MiniGameHost,
  type PayResult,
  PlatformError,
  type VideoResult,
  type VoiceState,
} from '../Host';
import type {
  Ask,
  AudioPlayer,
  Callbacks,
  Message,
  MiniPlatform,
  Refusal,
  RewardedAd,
  ScreenInfo,
  TransferTask,
} from './platform';

export function refusal(reason: Refusal | undefined): PlatformError {
  const message = reason?.errMsg ?? reason?.errorMessage ?? 'refused by the platform';
  return new PlatformError(
    reason?.status ? `${message}: status ${reason.status}` : message,
    reason?.errCode ?? reason?.error,
  );
}

type Options<F> = F extends (options: infer O) => unknown ? Omit<O, keyof Callbacks<unknown>> : never;
type Result<F> = F extends (options: infer O) => unknown ? (O extends Callbacks<infer R> ? R : never) : never;

/**
 * Calls a function of a platform object and answers by promise: `ask(wx, 'login', {})`.
 * `started` gets what the function returned at once.
 */
export function ask<Platform extends object, Name extends keyof Platform>(
  platform: Platform,
  name: Name,
  options: Options<Platform[Name]>,
  started?: (task?: TransferTask) => void,
): Promise<Result<Platform[Name]>> {
  return new Promise((resolve, reject) => {
    const call = platform[name];
    if (typeof call !== 'function') throw new PlatformError(`this version of the platform has no ${String(name)}`);
    const callbacks = { success: resolve, fail: (reason?: Refusal) => reject(refusal(reason)) };
    const task = call.call(platform, { ...given(options), ...callbacks });
    started?.(task);
  });
}

/** The options that have a value: the platforms take an undefined one for a mistake. */
export function given<Options extends object>(options: Options): Options {
  return Object.fromEntries(Object.entries(options).filter(([, value]) => value !== undefined)) as Options;
}

/** Milliseconds for an answer that the game can do without. */
const PATIENCE = 1000;

/** What a promise resolves with, or nothing when it fails or takes too long. */
export function ifSoon<T>(promise: Promise<T>): Promise<T | undefined> {
  const late = new Promise<undefined>(resolve => setTimeout(resolve, PATIENCE));
  return Promise.race([promise.catch(() => undefined), late]);
}

/** What hands out random bytes on a platform. */
export interface RandomBytes {
  getRandomValues?: Ask<{ randomValues: ArrayBuffer }, { length: number }>;
}

/**
 * The platforms hand out random bytes only after a while, if at all, and the game needs them at once. So a generator of
 * the cipher library makes them. It begins with what the language has, and takes in the platform's bytes if there are
 * any: nothing here may keep the game from starting.
 */
export async function randomSource(platform?: RandomBytes): Promise<(length: number) => Uint8Array> {
  const generator = rngAesCtrDrbg256(drawSeed());
  for (let i = 0; i < 8; i++) generator.addEntropy(drawSeed());
  const given = platform && (await ifSoon(ask(platform, 'getRandomValues', { length: SEED })));
  if (given) generator.addEntropy(new Uint8Array(given.randomValues));
  return length => generator.randomBytes(length);
}

const SEED = 48;

/** Six numbers that are hard to guess. */
function drawSeed(): Uint8Array {
  const numbers = [Math.random(), Math.random(), Math.random(), Math.random(), Date.now(), performance.now()];
  return new Uint8Array(Float64Array.from(numbers).buffer);
}

/** `inText`: the platform's sockets take bytes only as Base64. They may come as such in any case. */
export function miniSocket(platform: MiniPlatform, url: string, inText = false): HostSocket {
  const task = platform.connectSocket({ url, multiple: true });
  let isOpen = false;
  const socket: HostSocket = {
    get isOpen() {
      return isOpen;
    },
    // The platforms send the whole buffer, not the part that an array shows of it: it gets a copy.
    send: data =>
      task.send(inText ? { data: base64.encode(data), isBuffer: true } : { data: Uint8Array.from(data).buffer }),
    close: () => task.close({}),
  };
  task.onOpen(() => {
    isOpen = true;
    socket.onOpen?.();
  });
  task.onMessage(event => {
    // One platform adds another wrapper. Buffers may come from another script context, so no class tells them.
    const { data, isBuffer } = (typeof event.data === 'object' && 'data' in event.data ? event.data : event) as Message;
    if (typeof data !== 'string') socket.onMessage?.(new Uint8Array(data));
    else if (isBuffer) socket.onMessage?.(base64.decode(data));
  });
  task.onError(event => socket.onError?.(refusal(event).message));
  task.onClose(event => {
    isOpen = false;
    socket.onClose?.(event.code ?? 1006, event.reason ?? '');
  });
  return socket;
}

export function safeArea(
  platform: MiniPlatform,
  { screenWidth, screenHeight, safeArea }: ScreenInfo,
): ReturnType<Host['safeArea']> {
  const screen = { width: screenWidth, height: screenHeight };
  if (safeArea) {
    const { left: x, top: y, width, height } = safeArea;
    return { area: { x, y, width, height }, screen };
  }
  const y = platform.getMenuButtonBoundingClientRect?.()?.top ?? 0;
  return { area: { x: 0, y, width: screenWidth, height: screenHeight - y }, screen };
}

/** Sound through the platform's own players, one file address at a time each. */
export function miniAudio(platform: MiniPlatform): HostAudio {
  const voices: MiniVoice[] = [];
  const goOn = () => {
    for (const voice of voices) voice.goOn();
  };
  platform.onAudioInterruptionBegin?.(() => {
    for (const voice of voices) voice.interrupt();
  });
  // A call also hides the game, and nothing can be played before both are over. Either may end last.
  platform.onAudioInterruptionEnd?.(goOn);
  platform.onShow(goOn);
  return {
    // Packaged files need no preparation.
    load: async () => {},
    createVoice() {
      const voice = new MiniVoice(platform.createInnerAudioContext());
      voices.push(voice);
      return voice;
    },
  };
}

/** The platforms cut off what is beyond full volume, as where blows and their effects meet: this leaves room for most. */
const HEADROOM = 0.8;

class MiniVoice implements HostVoice {
  state: VoiceState = 'initial';
  private settle: { done(): void; fail(error: Error): void } | null = null;
  private loop = false;
  private next: (() => string) | undefined;
  private first = '';

  constructor(private readonly player: AudioPlayer) {
    player.onPlay(() => this.settle?.done());
    player.onEnded(() => {
      if (this.next && this.state === 'playing') {
        this.start(this.next());
        return;
      }
      this.state = 'stopped';
      this.settle?.done();
    });
    player.onError(reason => {
      // What followed may lie on a server that cannot be reached now.
      if (this.next && this.state === 'playing' && player.src !== this.first) {
        this.start(this.first);
        return;
      }
      this.state = 'stopped';
      this.settle?.fail(refusal(reason));
    });
  }

  get volume(): number {
    return this.player.volume / HEADROOM;
  }

  set volume(value: number) {
    this.player.volume = value * HEADROOM;
  }

  private start(url: string): void {
    this.player.src = url;
    this.player.play();
  }

  play(url: string, loop: boolean, next?: () => string): Promise<void> {
    if (this.state === 'playing' || this.state === 'paused') this.stop();
    this.first = url;
    this.player.loop = loop && !next;
    this.loop = loop;
    this.next = next;
    this.state = 'playing';
    return new Promise((resolve, reject) => {
      const done = (run: () => void) => {
        this.settle = null;
        run();
      };
      this.settle = { done: () => done(resolve), fail: error => done(() => reject(error)) };
      this.start(url);
    });
  }

  pause(): void {
    if (this.state !== 'playing') return;
    this.state = 'paused';
    this.player.pause();
    this.settle?.done();
  }

  resume(): void {
    if (this.state !== 'paused') return;
    this.state = 'playing';
    this.player.play();
  }

  stop(): void {
    this.state = 'stopped';
    this.player.stop();
    this.settle?.done();
  }

  /** A call came in: the platform has paused everything. */
  interrupt(): void {
    if (this.state === 'playing') this.state = 'interrupted';
  }

  /** The platform may play again: music goes on, short sounds are over. */
  goOn(): void {
    if (this.state !== 'interrupted' && this.state !== 'playing') return;
    if (this.loop) {
      this.state = 'playing';
      this.player.play();
    } else this.stop();
  }
}

/** How a payment ended, as the platform's call told it. */
export const paid = (): PayResult => ({ ok: true });
export const unpaid = ({ code, message }: PlatformError): PayResult => ({ ok: false, errorCode: code, message });

/** Shows a rewarded video; when none is at hand, one more is asked for first. */
export async function showAd(ad: RewardedAd): Promise<VideoResult> {
  let closed = (_result: VideoResult) => {};
  const end = new Promise<VideoResult>(resolve => (closed = resolve));
  // Old versions tell nothing on closing; the video then counts as seen.
  const onClose = (event?: { isEnded?: boolean }) => closed({ finished: event?.isEnded ?? true });
  ad.onClose(onClose);
  try {
    await ad.show().catch(() => ad.load().then(() => ad.show()));
    return await end;
  } catch (reason) {
    const { code } = refusal(reason as Refusal);
    return code === undefined ? { finished: false } : { finished: false, errorCode: code };
  } finally {
    ad.offClose(onClose);
  }
}

/** The platform keeps every handler it is given: it gets one set, which passes on to the newest. */
export function updateWatch(platform: MiniPlatform): MiniGameHost['checkUpdate'] {
  let current: Parameters<MiniGameHost['checkUpdate']>[0] | null = null;
  return handlers => {
    const first = current === null;
    current = handlers;
    if (!first) return;
    const manager = platform.getUpdateManager?.();
    if (!manager) return;
    manager.onCheckForUpdate(event => current?.found(event.hasUpdate));
    manager.onUpdateReady(() => current?.ready(() => manager.applyUpdate()));
    manager.onUpdateFailed(() => current?.failed());
  };
}

export function miniFiles(platform: MiniPlatform): MiniGameFiles {
  const files = platform.getFileSystemManager();
  return {
    userPath: platform.env.USER_DATA_PATH,
    exists: path =>
      ask(files, 'access', { path }).then(
        () => true,
        () => false,
      ),
    list: async dirPath => (await ask(files, 'readdir', { dirPath })).files,
    removeFolder: async dirPath => void (await ask(files, 'rmdir', { dirPath, recursive: true })),
    async download(url, progress) {
      const result = await ask(platform, 'downloadFile', { url }, reportTo(progress));
      // One platform takes the server's page about the error for the file.
      if (result.statusCode && result.statusCode >= 400) throw new PlatformError(`${url}: status ${result.statusCode}`);
      const file = result.tempFilePath ?? result.apFilePath;
      if (!file) throw new PlatformError(`the download of ${url} left no file`);
      return file;
    },
    unzip: async (zipFilePath, targetPath) => void (await ask(files, 'unzip', { zipFilePath, targetPath })),
  };
}

/** Whether a version ("10.5.2") is older than another. One that is not told counts as old. */
export function isBefore(version: string, other: string): boolean {
  const parts = version.split('.').map(Number);
  for (const [i, wanted] of other.split('.').map(Number).entries()) {
    const part = parts[i] || 0;
    if (part !== wanted) return part < wanted;
  }
  return false;
}

/** Hands a transfer's progress on. */
export function reportTo(progress?: (done: number, total: number) => void): (task?: TransferTask) => void {
  return task => {
    if (progress) task?.onProgressUpdate?.(p => progress(p.totalBytesWritten, p.totalBytesExpectedToWrite));
  };
}
