import '../environment';
// PixiJS makes functions from texts at run time, which the platforms forbid. This puts ready ones in their place.
import 'pixi.js/unsafe-eval';
import { DOMAdapter } from 'pixi.js';
import { Atlas } from '../assets/Atlas';
import { assets } from '../assets/assets';
import { type MiniGameAssets, miniGameSource, packageRoot } from '../assets/miniGameSource';
import { game } from '../game';
import { host, setHost } from '../host/Host';
import { type AlipayPlatform, alipayHost } from '../host/mini/alipay';
import type { Ask } from '../host/mini/platform';
import { type WechatPlatform, wechatHost } from '../host/mini/wechat';
import { preferFont, useCanvasText } from '../text/canvasText';
import { type TextInput, type TextInputRequest, textInput } from '../widgets/textInput';
import { drive } from './drive';
import { GlDisplay } from './GlDisplay';

interface Finger {
  identifier: number;
  clientX: number;
  clientY: number;
}

interface Touches {
  /** Fingers on the glass. */
  touches?: readonly Finger[];
  /** Those that the event is about. One platform does not tell them. */
  changedTouches?: readonly Finger[];
}

interface KeyboardWishes {
  defaultValue: string;
  maxLength: number;
  multiple: boolean;
  confirmHold: boolean;
  confirmType: 'done';
  keyboardType: 'text' | 'number';
}

/** What the global objects of both chat platforms have for typing, as far as we call it. */
interface Keys {
  showKeyboard: Ask<unknown, KeyboardWishes>;
  /** Documented for one platform only. */
  updateKeyboard?: Ask<unknown, { value: string }>;
  hideKeyboard: Ask<unknown>;
  onKeyboardInput(handler: (event: { value: string }) => void): void;
  onKeyboardConfirm(handler: () => void): void;
  /** The keyboard is gone. */
  onKeyboardComplete(handler: () => void): void;
  onTouchStart(handler: (event: Touches) => void): void;
}

interface Glass {
  onTouchStart(handler: (event: Touches) => void): void;
  onTouchMove(handler: (event: Touches) => void): void;
  onTouchEnd(handler: (event: Touches) => void): void;
  onTouchCancel(handler: (event: Touches) => void): void;
}

/** The same for pictures. */
interface Screen extends Keys, Glass {
  /** The first one is the screen; all others are unseen. */
  createCanvas(): HTMLCanvasElement;
  /** Gives the name under which canvases know the font; nothing when the file cannot be read. */
  loadFont(path: string): string | null;
  getSystemInfoSync(): { platform: string; windowWidth: number; windowHeight: number; pixelRatio: number };
  /** Absent on old versions. */
  onMemoryWarning?(handler: () => void): void;
  /** A phone was unfolded, or shares its screen. Documented for one platform only. */
  onWindowResize?(handler: (size: { windowWidth: number; windowHeight: number }) => void): void;
}

/** Characters that an edit box without a limit takes; the platforms want a number. */
const MANY = 10_000;

// Names of the script's surroundings. Nothing promises that the global object has them, too.
declare const wx: (WechatPlatform & Screen & MiniGameAssets) | undefined;
declare const my: (AlipayPlatform & Screen & MiniGameAssets) | undefined;

/**
 * Settles the game in the chat platform that runs it: host, files, and what it needs to show itself.
 * The bundle files in `packaged` have these names in the mini-game's package, the others lie below the address `server`.
 * The fonts named in `fontPackages` are subpackages of their own.
 */
export async function enterMiniGame(packaged: Record<string, string>, server: string, fontPackages: readonly string[]) {
  const wechat = typeof wx === 'undefined' ? undefined : wx;
  const alipay = typeof my === 'undefined' ? undefined : my;
  const platform = wechat ?? alipay;
  if (!platform) throw new Error('There is no chat platform around the program');
  setHost(wechat ? await wechatHost(wechat) : await alipayHost(alipay!));
  const root = await packageRoot(platform, 'bundles/start.json');
  assets.source = miniGameSource(platform, packaged, `${root}bundles/`, server);
  return {
    openDisplay: () => openDisplay(platform),
    async loadFont(name: string): Promise<void> {
      if (fontPackages.includes(name)) await host().miniGame?.loadSubPackage(name);
      const family = platform.loadFont(`${root}font/${name}/${name}.ttf`);
      if (!family) throw new Error(`The platform cannot read the font "${name}"`);
      preferFont(family);
    },
  };
}

/** Shows the game on the platform's screen, sends touches to it and drives its frames from now on. */
async function openDisplay(platform: Screen): Promise<void> {
  const { platform: system, windowWidth: width, windowHeight: height, pixelRatio } = platform.getSystemInfoSync();
  const canvas = platform.createCanvas();
  if (!('style' in canvas)) Object.assign(canvas, { style: {} });
  const tell = 'addEventListener' in canvas ? null : addEvents(canvas);
  DOMAdapter.set({
    ...DOMAdapter.get(),
    createCanvas: () => platform.createCanvas(),
    // Asked only to tell old contexts from new ones, and missing on the platforms.
    getWebGLRenderingContext: () => ({ [Symbol.hasInstance]: (gl: object) => !('texStorage2D' in gl) }) as never,
  });
  useCanvasText(() => platform.createCanvas());
  game.resize({ width, height });
  const display = new GlDisplay();
  // The newer WebGL of the platforms' iPhones is known for faults, and the game looks the same without it.
  const kinds = system.toLowerCase() === 'ios' ? ['webgl', 'webgl2'] : undefined;
  await display.open(canvas, undefined, kinds);
  if (tell) watchContext(display, tell);
  const refit = () => display.resize(pixelRatio);
  refit();
  game.events.on('resize', refit);
  // In this order: what is touched still finds the player writing.
  useFingers(platform);
  useKeyboard(platform);
  platform.onMemoryWarning?.(() => Atlas.unloadIdle());
  platform.onWindowResize?.(({ windowWidth: width, windowHeight: height }) => game.resize({ width, height }));
  drive(display, () => performance.now());
}

type Tell = (type: string) => void;

/** Lets a bare canvas have listeners. Gives what reaches them. */
function addEvents(canvas: HTMLCanvasElement): Tell {
  const listeners = new Set<readonly [type: string, run: (event: object) => void]>();
  Object.assign(canvas, {
    addEventListener: (type: string, run: (event: object) => void) => void listeners.add([type, run]),
    removeEventListener() {},
  });
  return type => {
    for (const [wanted, run] of listeners) if (wanted === type) run({ preventDefault() {} });
  };
}

/** Only canvases in a browser's core tell when the device takes their context away and gives it back. */
function watchContext(display: GlDisplay, tell: Tell): void {
  let lost = false;
  const look = () => {
    requestAnimationFrame(look);
    if (display.isLost === lost) return;
    lost = !lost;
    tell(lost ? 'webglcontextlost' : 'webglcontextrestored');
  };
  look();
}

/** Sends the touches of a platform to the game. */
export function useFingers(platform: Glass): void {
  /** Fingers on the glass, where they were last. */
  const down = new Map<number, Finger>();
  const each = (
    // Which fingers an event is about, where the platform tells only those on the glass.
    find: (touches: readonly Finger[]) => readonly Finger[],
    run: (id: number, x: number, y: number) => void,
    stays = true,
  ) => {
    return ({ touches = [], changedTouches }: Touches) => {
      const { width, height } = game.visibleSize;
      const scale = width / game.screenSize.width;
      const found = changedTouches ?? find(touches);
      for (const finger of found.length ? found : touches) {
        if (stays) down.set(finger.identifier, finger);
        else down.delete(finger.identifier);
        run(finger.identifier, finger.clientX * scale, height - finger.clientY * scale);
      }
    };
  };
  const fresh = (touches: readonly Finger[]) => touches.filter(({ identifier }) => !down.has(identifier));
  const lifted = (touches: readonly Finger[]) =>
    [...down.values()].filter(finger => !touches.some(({ identifier }) => identifier === finger.identifier));
  platform.onTouchStart(each(fresh, (id, x, y) => game.touch.start(id, x, y)));
  platform.onTouchMove(
    each(
      touches => touches,
      (id, x, y) => game.touch.move(id, x, y),
    ),
  );
  platform.onTouchEnd(each(lifted, (id, x, y) => game.touch.end(id, x, y), false));
  platform.onTouchCancel(each(lifted, id => game.touch.cancel(id), false));
}

/** Edit boxes are written into by the platform's keyboard, which shows the text above its keys. */
export function useKeyboard(platform: Keys): void {
  let open: TextInputRequest | null = null;
  // A touch on something else ends the writing.
  platform.onTouchStart(() => open?.ended());
  platform.onKeyboardInput(({ value }) => open?.changed(value));
  platform.onKeyboardConfirm(() => open?.returned());
  platform.onKeyboardComplete(() => open?.ended());
  textInput.open = (request): TextInput => {
    open = request;
    platform.showKeyboard({
      defaultValue: request.text,
      maxLength: request.maxLength || MANY,
      multiple: request.lines === 'many',
      confirmHold: false,
      confirmType: 'done',
      keyboardType: request.kind === 'number' ? 'number' : 'text',
      fail: () => request.ended(),
    });
    return {
      apart: true,
      setText: value => void platform.updateKeyboard?.({ value }),
      place() {},
      close() {
        // Another box may already have the keyboard.
        if (open !== request) return;
        open = null;
        platform.hideKeyboard({});
      },
    };
  };
}
