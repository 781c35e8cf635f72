import type { DeviceInfo, Host, HostStorage, LaunchOptions, ModalOptions, PlatformId, Rect, Size } from './Host';
import { fetchHttp } from './http';
import { silentAudio } from './silentAudio';
import { type SocketFactory, standardSockets } from './sockets';
import { memoryStorage } from './storage';

export interface HeadlessOptions {
  /** What the game is told it runs on. */
  platform?: PlatformId;
  storage?: HostStorage;
  sockets?: SocketFactory;
  device?: DeviceInfo;
  launch?: Partial<LaunchOptions>;
  safeArea?: { area: Rect; screen: Size };
}

/** The host without a screen, with the means to play the player's part. */
export interface HeadlessHost extends Host {
  /** What `isOnline` answers. */
  online: boolean;
  /** Whether the player confirms dialogs; all that were shown are in `modals`. */
  confirms: boolean;
  readonly modals: ModalOptions[];
  /** What was copied last. */
  clipboard: string;
  readonly openedUrls: string[];
  restarts: number;
  ended: boolean;
  /** The player comes back to the game or leaves it. */
  show(options?: Partial<LaunchOptions>): void;
  hide(): void;
}

const nowhere: LaunchOptions = { scene: 0, query: {} };

/**
 * Runs the client without a screen, for tests, tools and bots. Storage is in memory and sockets are those
 * of the runtime unless others are given.
 */
export function headlessHost(options: HeadlessOptions = {}): HeadlessHost {
  const screen = { width: 375, height: 812 };
  const launch = { ...nowhere, ...options.launch };
  const showing: ((options: LaunchOptions) => void)[] = [];
  const hiding: (() => void)[] = [];

  const host: HeadlessHost = {
    platform: options.platform ?? 'headless',
    storage: options.storage ?? memoryStorage(),
    online: true,
    confirms: true,
    modals: [],
    clipboard: '',
    openedUrls: [],
    restarts: 0,
    ended: false,
    now: () => performance.now(),
    wallClock: () => Date.now(),
    connect: options.sockets ?? standardSockets,
    http: fetchHttp,
    randomBytes: length => crypto.getRandomValues(new Uint8Array(length)),
    isOnline: async () => host.online,
    device: async () => options.device ?? { system: 'headless', model: 'headless' },
    launchOptions: () => launch,
    safeArea: () => options.safeArea ?? { area: { x: 0, y: 0, ...screen }, screen },
    onShow: handler => void showing.push(handler),
    onHide: handler => void hiding.push(handler),
    show: next => {
      for (const handler of [...showing]) handler({ ...nowhere, ...next });
    },
    hide: () => {
      for (const handler of [...hiding]) handler();
    },
    async showModal(modal) {
      host.modals.push(modal);
      return host.confirms;
    },
    async copyText(text) {
      host.clipboard = text;
      return true;
    },
    openUrl: url => void host.openedUrls.push(url),
    restart: () => void host.restarts++,
    end: () => {
      host.ended = true;
    },
    audio: silentAudio,
  };
  return host;
}
