import { headlessHost } from '../../src/engine/host/headless';
import type { Callbacks } from '../../src/engine/host/mini/platform';
import { type StandardSocket, wrapSocket } from '../../src/engine/host/sockets';
import { standInAlipay } from '../../src/engine/host/standIn/alipay';
import { reply } from '../../src/engine/host/standIn/mini';
import { ScriptedSimulator } from '../../src/engine/host/standIn/simulator';
import { standInWechat } from '../../src/engine/host/standIn/wechat';

// Plays a phone with a chat platform in a Web Worker. The mini-game finds the platform's global object there, the
// language and timers, and nothing else of what browsers have. Tests find the other end under the name `phone`.

export interface PhoneParts {
  platform: 'wechat' | 'alipay';
  glass: OffscreenCanvas;
  /** In points. */
  width: number;
  height: number;
  /** Address of the package's folder. */
  folder: string;
  /** A file of the package that can only be read after `phone.release()`. */
  held: string;
  /** Global names that belong to the language. */
  language: string[];
}

const { fetch, OffscreenCanvas, FontFace, WebSocket, XMLHttpRequest, crypto, performance } = globalThis;
const { createImageBitmap } = globalThis;
const { fonts, importScripts } = globalThis as unknown as {
  fonts: FontFaceSet;
  importScripts(address: string): void;
};

/** What the game hears of its platform, by the name of the function that it called. */
const heard: { name: string; handler: (event: object) => void }[] = [];
const listen = (...names: string[]) =>
  Object.fromEntries(names.map(name => [name, (handler: (event: object) => void) => heard.push({ name, handler })]));

let release = () => {};
const released = new Promise<void>(resolve => (release = resolve));

/** What tests do with the phone. Fingers touch places in points. */
export type Phone = typeof phone;

const phone = {
  release,
  touch(type: 'Start' | 'Move' | 'End', clientX: number, clientY: number): void {
    const event = { changedTouches: [{ identifier: 0, clientX, clientY }] };
    for (const { name, handler } of heard) if (name === `onTouch${type}`) handler(event);
  },
  /** Addresses from which files came that are not in the package. */
  downloads: [] as string[],
};

addEventListener('message', ({ data }: MessageEvent<PhoneParts>) => start(data));

function start(parts: PhoneParts): void {
  const { platform, folder, width, height } = parts;
  const screen = { width, height };
  const base = {
    ...headlessHost({ safeArea: { area: { x: 0, y: 0, ...screen }, screen } }),
    now: () => performance.now(),
    randomBytes: (length: number) => crypto.getRandomValues(new Uint8Array(length)),
    connect: (url: string) => wrapSocket(new WebSocket(url) as unknown as StandardSocket),
    async http(url: string, request?: { method?: string; headers?: Record<string, string>; body?: string }) {
      const response = await fetch(url, request);
      return { status: response.status, text: await response.text() };
    },
  };
  const device = { system: 'android', model: 'phone', libraryVersion: '3.0.0' };
  const made = (platform === 'wechat' ? standInWechat : standInAlipay)(base, new ScriptedSimulator(), device);
  const system = { ...made.getSystemInfoSync(), windowWidth: width, windowHeight: height, pixelRatio: 1 };
  strip(parts.language);
  Object.assign(globalThis, {
    phone,
    [platform === 'wechat' ? 'wx' : 'my']: {
      ...made,
      ...display(parts),
      ...storage(parts),
      getSystemInfoSync: () => system,
    },
  });
  importScripts(`${folder}/game.js`);
}

/** Leaves only what the platforms have, too: the language without functions made from texts, timers and frames. */
function strip(language: string[]): void {
  const timers = ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval', 'requestAnimationFrame'];
  const kept = new Set([...language, ...timers, 'console', 'constructor']);
  const put = (name: string, value: unknown) =>
    Reflect.defineProperty(globalThis, name, { value, configurable: true, writable: true });
  for (let owner = globalThis; owner !== Object.prototype; owner = Object.getPrototypeOf(owner)) {
    for (const name of Object.getOwnPropertyNames(owner)) if (!kept.has(name)) put(name, undefined);
  }
  const refuse = () => {
    throw new EvalError('The platforms make no functions from texts');
  };
  put('Function', new Proxy(Function, { apply: refuse, construct: refuse }));
}

/** An image of the platform: any canvas will do for the GPU. */
class Picture extends OffscreenCanvas {
  onload = () => {};
  onerror = () => {};

  constructor(private readonly read: (path: string) => Promise<Blob>) {
    super(1, 1);
  }

  set src(path: string) {
    this.read(path)
      .then(blob => createImageBitmap(blob))
      .then(bitmap => {
        Object.assign(this, { width: bitmap.width, height: bitmap.height });
        this.getContext('2d')!.drawImage(bitmap, 0, 0);
      })
      .then(
        () => this.onload(),
        () => this.onerror(),
      );
  }
}

/**
 * Canvases, fonts, touches and the keyboard. One platform measures nothing but widths, the other has only old WebGL.
 */
function display({ platform, glass, folder }: PhoneParts) {
  let next: OffscreenCanvas | null = glass;
  return {
    createCanvas() {
      const canvas = next ?? new OffscreenCanvas(1, 1);
      next = null;
      const open = canvas.getContext.bind(canvas) as (kind: string, wishes?: object) => RenderingContext | null;
      const getContext = (kind: string, wishes?: object) => {
        if (platform === 'alipay') return kind === 'webgl2' ? null : open(kind, wishes);
        const context = open(kind, wishes);
        if (context && 'measureText' in context) {
          const measure = context.measureText.bind(context);
          Object.assign(context, { measureText: (text: string) => ({ width: measure(text).width }) });
        }
        return context;
      };
      return Object.assign(canvas, { getContext });
    },
    loadFont(path: string) {
      const request = new XMLHttpRequest();
      request.open('GET', `${folder}/${path}`, false);
      request.responseType = 'arraybuffer';
      request.send();
      if (request.status !== 200) return null;
      const name = `font of ${path}`;
      fonts.add(new FontFace(name, request.response as ArrayBuffer));
      return name;
    },
    ...listen('onTouchStart', 'onTouchMove', 'onTouchEnd', 'onTouchCancel'),
    ...listen('onKeyboardInput', 'onKeyboardConfirm', 'onKeyboardComplete'),
  };
}

type Asked<Options> = Options & Callbacks<unknown>;

/** The package's files and what was downloaded, with the images among them. */
function storage({ folder, held }: PhoneParts) {
  const disk = new Map<string, Blob>();
  const read = async (path: string): Promise<Blob> => {
    if (path === held) await released;
    const kept = disk.get(path);
    if (kept) return kept;
    const response = await fetch(`${folder}/${path}`);
    if (!response.ok) throw new Error(`no such file: ${path}`);
    return response.blob();
  };
  return {
    createImage: () => new Picture(read),
    downloadFile(options: Asked<{ url: string }>) {
      reply(options, async () => {
        const response = await fetch(options.url);
        phone.downloads.push(options.url);
        const tempFilePath = `temporary/${disk.size}`;
        disk.set(tempFilePath, await response.blob());
        return { tempFilePath, statusCode: response.status };
      });
    },
    getFileSystemManager: () => ({
      access: (options: Asked<{ path: string }>) =>
        reply(options, () => {
          if (!disk.has(options.path)) throw new Error('no such file');
        }),
      readFile: (options: Asked<{ filePath: string }>) =>
        reply(options, async () => ({ data: await (await read(options.filePath)).text() })),
      mkdir: (options: Asked<object>) => reply(options, () => {}),
      saveFile: (options: Asked<{ tempFilePath: string; filePath: string }>) =>
        reply(options, async () => void disk.set(options.filePath, await read(options.tempFilePath))),
    }),
  };
}
