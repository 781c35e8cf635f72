import './oldLanguage';
import { headlessHost } from '../../src/engine/host/headless';
import { type StandardSocket, wrapSocket } from '../../src/engine/host/sockets';
import { standInAlipay } from '../../src/engine/host/standIn/alipay';
import { type Asked, foreignBuffer, type Refused, reply } from '../../src/engine/host/standIn/mini';
import { ScriptedSimulator } from '../../src/engine/host/standIn/simulator';
import { standInWechat } from '../../src/engine/host/standIn/wechat';

// Simulates an older phone with a chat platform in a Web Worker. The mini-game finds the platform's global object, the
// language and timers there, and nothing else of what browsers have. The object offers what the platform's documentation
// names for mini-games, in its strictest reading. Tests find the other end under the name `phone`.

export interface PhoneParts {
  platform: 'wechat' | 'alipay';
  system: 'android' | 'ios';
  glass: OffscreenCanvas;
  /** In points. */
  width: number;
  height: number;
  /** Address of the package's folder. */
  folder: string;
  /** Part of the address of a file that can only be read or fetched after `phone.release()`. */
  held: string;
  /** Global names that belong to the language. */
  language: string[];
}

/** What the platforms take into a package, as far as a game of ours has it. WebP is not among it. */
const UPLOADED = /\.(js|json|png|jpg|mp3|ttf)$/;

const { fetch, OffscreenCanvas, FontFace, WebSocket, XMLHttpRequest, crypto, performance, URL } = globalThis;
const { createImageBitmap } = globalThis;
const { addEventListener: listenTo, removeEventListener: leave } = EventTarget.prototype;
const { fonts, importScripts } = globalThis as unknown as {
  fonts: FontFaceSet;
  importScripts(address: string): void;
};

/** What the game hears of its platform, by the name of the function that it called. */
const heard: { name: string; handler: (event: object) => void }[] = [];
const listen = (...names: string[]) =>
  Object.fromEntries(names.map(name => [name, (handler: (event: object) => void) => heard.push({ name, handler })]));
const tell = (called: string, event: object) => {
  for (const { name, handler } of heard) if (name === called) handler(event);
};

let release = () => {};
const released = new Promise<void>(resolve => (release = resolve));

/** What tests do with the phone. Fingers touch places in points. */
export type Phone = typeof phone;

const phone = {
  release,
  simulator: new ScriptedSimulator(),
  touch(type: 'Start' | 'Move' | 'End', clientX: number, clientY: number): void {
    const finger = { identifier: 0, clientX, clientY };
    const touches = type === 'End' ? [] : [finger];
    phone.simulator.tapping = true;
    // One platform names only the fingers that are on the glass.
    tell(`onTouch${type}`, phone.platform === 'alipay' ? { touches } : { touches, changedTouches: [finger] });
    setTimeout(() => (phone.simulator.tapping = false));
  },
  /** Writes with the platform's keyboard, if it is open, and confirms. */
  type(value: string): void {
    if (!phone.keyboard) throw new Error('The keyboard is not open');
    tell('onKeyboardInput', { value });
    tell('onKeyboardConfirm', { value });
    phone.keyboard = false;
    tell('onKeyboardComplete', { value });
  },
  keyboard: false,
  /** It is unfolded, or shares its screen with another program. */
  resize: (_width: number, _height: number) => {},
  /** The phone is short of memory. */
  warn: () => tell('onMemoryWarning', { level: 10 }),
  platform: '',
  /** Texts of the platform's dialogs. The player confirms them all. */
  dialogs: [] as string[],
  /** Addresses from which files came that are not in the package. */
  downloads: [] as string[],
  /** Kinds of drawing contexts that the screen was asked for. */
  contexts: [] as string[],
};

addEventListener('message', ({ data }: MessageEvent<PhoneParts>) => void start(data));

async function start(parts: PhoneParts): Promise<void> {
  const { platform, system, folder, held, width, height } = parts;
  const screen = { width, height };
  const area = { x: 0, y: 0, ...screen };
  phone.resize = (width, height) => {
    for (const size of [screen, area]) Object.assign(size, { width, height });
    tell('onWindowResize', { windowWidth: width, windowHeight: height });
  };
  const base = {
    ...headlessHost({ safeArea: { area, screen } }),
    now: () => performance.now(),
    randomBytes: (length: number) => crypto.getRandomValues(new Uint8Array(length)),
    connect: (url: string) => wrapSocket(new WebSocket(url) as unknown as StandardSocket),
    async http(url: string, request?: { method?: string; headers?: Record<string, string>; body?: string }) {
      if (url.includes(held)) await released;
      const response = await fetch(url, request);
      return { status: response.status, text: await response.text() };
    },
  };
  const { showModal } = base;
  base.showModal = modal => {
    phone.dialogs.push(modal.content);
    return showModal(modal);
  };
  const disk = new Disk(parts, await projectOf(parts));
  phone.platform = platform;
  phone.simulator.tapping = false;
  const device = { system, model: 'phone', libraryVersion: '3.0.0', clientVersion: '10.5.10' };
  const made =
    platform === 'wechat' ? standInWechat(base, phone.simulator, device) : standInAlipay(base, phone.simulator, device);
  Object.assign(made, display(parts, disk), keyboard(platform), storage(disk, platform), listen('onMemoryWarning'));
  if (platform === 'wechat') Object.assign(made, listen('onWindowResize'));
  // A browser gives a lost picture back only to those who ask for it.
  listenTo.call(parts.glass, 'webglcontextlost', event => event.preventDefault());
  const script = platform === 'wechat' ? `${folder}/game.js` : await wrapped(disk.project, `${folder}/game.js`);
  strip(parts.language);
  Object.assign(globalThis, { phone, wx: platform === 'wechat' ? made : undefined });
  Object.assign(globalThis, { run: (game: (my: object) => void) => game(made) });
  importScripts(script);
}

/**
 * One platform gives its object to the script by name alone, and the language's global object only to those whose
 * project asks for it.
 */
async function wrapped({ hasGlobalObject }: Project, address: string): Promise<string> {
  const names = hasGlobalObject ? 'my' : 'my, globalThis, global, self, window';
  const code = await (await fetch(address)).text();
  return URL.createObjectURL(new Blob([`run((${names}) => {${code}\n})`], { type: 'text/javascript' }));
}

/** Leaves only what the platforms have, too: the language without functions made from texts, timers and frames. */
function strip(language: string[]): void {
  const timers = ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval', 'requestAnimationFrame'];
  const kept = new Set([...language, ...timers, 'console', 'constructor']);
  for (let owner = globalThis; owner !== Object.prototype; owner = Object.getPrototypeOf(owner)) {
    for (const name of Object.getOwnPropertyNames(owner)) if (!kept.has(name)) Reflect.deleteProperty(owner, name);
  }
  // Phones of 2020 have none of these, and not every platform adds them.
  Reflect.deleteProperty(String.prototype, 'replaceAll');
  Reflect.deleteProperty(Promise, 'any');
  for (const name of ['AggregateError', 'WeakRef', 'FinalizationRegistry']) Reflect.deleteProperty(globalThis, name);
  const refuse = () => {
    throw new EvalError('The platforms make no functions from texts');
  };
  Object.assign(globalThis, { Function: new Proxy(Function, { apply: refuse, construct: refuse }) });
}

interface Project {
  /** By name: the folder that comes with the subpackage. */
  subpackages: Map<string, string>;
  /** The files that the game may read as such; nothing when all of them. */
  readable: RegExp | null;
  hasGlobalObject: boolean;
}

/** What the platform's tool makes of the project's files. */
async function projectOf({ platform, folder }: PhoneParts): Promise<Project> {
  const read = async (file: string) => (await fetch(`${folder}/${file}`)).json();
  const { subpackages = [] } = (await read('game.json')) as { subpackages?: { name: string; root: string }[] };
  // The format decides which key the platform's tool reads. Without a fitting one, scripts and pictures are all there is.
  const { format, include, assetsInclude, compileOptions } = (
    platform === 'alipay' ? await read('mini.project.json') : {}
  ) as {
    format?: number;
    include?: string[];
    assetsInclude?: string[];
    compileOptions?: { globalObjectMode?: string };
  };
  const patterns = ((format === 2 ? assetsInclude : include) ?? []).map(glob =>
    glob.replace(/[.+]/g, '\\$&').replaceAll('**', '.+').replace(/\*/g, '[^/]+'),
  );
  return {
    subpackages: new Map(subpackages.map(({ name, root }) => [name, root])),
    readable: platform === 'alipay' ? new RegExp(`^(${patterns.join('|')})$`) : null,
    hasGlobalObject: compileOptions?.globalObjectMode === 'enable',
  };
}

/** The package's files and what was downloaded. */
class Disk {
  readonly kept = new Map<string, Blob>();
  readonly folders = new Set<string>();
  downloads = 0;

  constructor(
    private readonly parts: PhoneParts,
    readonly project: Project,
  ) {}

  /** The address of a file of the package; nothing when the platform did not bring it to the phone. */
  address(path: string): string | null {
    const { platform, folder } = this.parts;
    // One platform's paths begin at the package, the other's with a slash.
    if (path.startsWith('/') !== (platform === 'alipay')) return null;
    const file = path.replace(/^\//, '');
    const missing = [...this.project.subpackages.values()].some(root => file.startsWith(root));
    return missing || !UPLOADED.test(file) ? null : `${folder}/${file}`;
  }

  async read(path: string): Promise<Blob> {
    if (path.includes(this.parts.held)) await released;
    const kept = this.kept.get(path);
    if (kept) return kept;
    const address = /^https?:/.test(path) ? path : this.address(path);
    const response = address ? await fetch(address) : null;
    if (!response?.ok) throw new Error(`no such file: ${path}`);
    return response.blob();
  }

  load(subpackage: string): void {
    if (!this.project.subpackages.delete(subpackage)) throw new Error(`no such subpackage: ${subpackage}`);
  }
}

/** An image of the platform: any canvas will do for the GPU. */
class Picture extends OffscreenCanvas {
  onload = () => {};
  onerror = () => {};

  constructor(private readonly disk: Disk) {
    super(1, 1);
  }

  set src(path: string) {
    this.disk
      .read(path)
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
 * Canvases, fonts and touches. One platform measures nothing but widths, and its canvases do not tell when they lose
 * their picture. The other has only old WebGL.
 */
function display({ platform, glass }: PhoneParts, disk: Disk) {
  let next: OffscreenCanvas | null = glass;
  const families = new Set<string>();
  return {
    createCanvas() {
      const canvas = next ?? new OffscreenCanvas(1, 1);
      next = null;
      const open = canvas.getContext.bind(canvas) as (kind: string, wishes?: object) => RenderingContext | null;
      const getContext = (kind: string, wishes?: object) => {
        if (canvas === glass) phone.contexts.push(kind);
        if (platform === 'alipay') return kind === 'webgl2' ? null : open(kind, wishes);
        const context = open(kind, wishes);
        if (context && 'measureText' in context) {
          const measure = context.measureText.bind(context);
          Object.assign(context, { measureText: (text: string) => ({ width: measure(text).width }) });
        }
        return context;
      };
      const events = { addEventListener: listenTo.bind(canvas), removeEventListener: leave.bind(canvas) };
      return Object.assign(canvas, { getContext }, platform === 'alipay' && events);
    },
    createImage: () => new Picture(disk),
    /** Answers with the name in the font. A second font of that name is not taken. */
    loadFont(path: string) {
      const address = disk.address(path);
      if (!address) return null;
      const request = new XMLHttpRequest();
      request.open('GET', address, false);
      request.responseType = 'arraybuffer';
      request.send();
      if (request.status !== 200) return null;
      const name = familyOf(new DataView(request.response as ArrayBuffer));
      if (families.has(name)) return null;
      families.add(name);
      fonts.add(new FontFace(name, request.response as ArrayBuffer));
      return name;
    },
    ...listen('onTouchStart', 'onTouchMove', 'onTouchEnd', 'onTouchCancel'),
  };
}

/** The name of a TrueType font's family. */
function familyOf(font: DataView): string {
  const tables = Array.from({ length: font.getUint16(4) }, (_, i) => 12 + i * 16);
  const names = font.getUint32(tables.find(at => font.getUint32(at) === 0x6e616d65)! + 8);
  const records = Array.from({ length: font.getUint16(names + 2) }, (_, i) => names + 6 + i * 12);
  const record = records.find(at => font.getUint16(at) === 3 && font.getUint16(at + 6) === 1)!;
  const begin = names + font.getUint16(names + 4) + font.getUint16(record + 10);
  const letters = Array.from({ length: font.getUint16(record + 8) / 2 }, (_, i) => font.getUint16(begin + i * 2));
  return String.fromCharCode(...letters);
}

function keyboard(platform: string) {
  return {
    showKeyboard(options: Asked<void> & { defaultValue: string }) {
      phone.keyboard = true;
      options.success?.();
    },
    hideKeyboard(_options: Asked<void>) {
      phone.keyboard = false;
    },
    ...(platform === 'wechat' && { updateKeyboard: (_options: Asked<void> & { value: string }) => {} }),
    ...listen('onKeyboardInput', 'onKeyboardConfirm', 'onKeyboardComplete'),
  };
}

function storage(disk: Disk, platform: string) {
  const reason = ({ message }: Refused) =>
    platform === 'wechat' ? { errMsg: message } : { error: 10, errorMessage: message };
  const answer = <Result>(options: Asked<Result>, work: () => Result | Promise<Result>) => reply(options, reason, work);
  const folderOf = (path: string) => path.slice(0, path.lastIndexOf('/'));
  return {
    loadSubpackage: (options: Asked<void> & { name: string }) => answer(options, () => disk.load(options.name)),
    downloadFile: (options: Asked<{ tempFilePath: string; statusCode?: number }> & { url: string }) =>
      answer(options, async () => {
        const response = await fetch(options.url);
        phone.downloads.push(options.url);
        const tempFilePath = `http://tmp/${disk.downloads++}`;
        disk.kept.set(tempFilePath, await response.blob());
        return { tempFilePath, statusCode: response.status };
      }),
    createInnerAudioContext() {
      let started = () => {};
      let failed = (_reason: object) => {};
      const player = {
        src: '',
        loop: false,
        volume: 1,
        play: () =>
          void disk.read(player.src).then(
            () => started(),
            error => failed(reason(error as Refused)),
          ),
        pause: () => {},
        stop: () => {},
        onPlay: (handler: () => void) => void (started = handler),
        onEnded: (_handler: () => void) => {},
        onError: (handler: (reason: object) => void) => void (failed = handler),
      };
      return player;
    },
    getFileSystemManager: () => ({
      access: (options: Asked<void> & { path: string }) =>
        answer(options, () => {
          if (!disk.kept.has(options.path) && !disk.folders.has(options.path)) throw new Error('no such file');
        }),
      readFile: (options: Asked<{ data: string | ArrayBuffer }> & { filePath: string; encoding?: string }) =>
        answer(options, async () => {
          const { readable } = disk.project;
          const packaged = !disk.kept.has(options.filePath);
          if (packaged && readable && !readable.test(options.filePath.slice(1))) throw new Error('not included');
          const blob = await disk.read(options.filePath);
          const data = options.encoding ? await blob.text() : foreignBuffer(new Uint8Array(await blob.arrayBuffer()));
          return { data };
        }),
      mkdir: (options: Asked<void> & { dirPath: string; recursive?: boolean }) =>
        answer(options, () => void disk.folders.add(options.dirPath)),
      rmdir: (options: Asked<void> & { dirPath: string; recursive?: boolean }) =>
        answer(options, () => {
          disk.folders.delete(options.dirPath);
          for (const path of disk.kept.keys()) if (path.startsWith(`${options.dirPath}/`)) disk.kept.delete(path);
        }),
      saveFile: (options: Asked<void> & { tempFilePath: string; filePath: string }) =>
        answer(options, async () => {
          const { filePath, tempFilePath } = options;
          if (!disk.folders.has(folderOf(filePath))) throw new Error('no such directory');
          disk.kept.set(filePath, await disk.read(tempFilePath));
          disk.kept.delete(tempFilePath);
        }),
    }),
  };
}
