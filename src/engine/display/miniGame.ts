import '../environment';
// PixiJS makes functions from texts at run time, which the platforms forbid. This puts ready ones in their place.
import 'pixi.js/unsafe-eval';
import { DOMAdapter } from 'pixi.js';
import { assets } from '../assets/assets';
import { type MiniGameAssets, miniGameSource } from '../assets/miniGameSource';
import { game } from '../game';
import { host, setHost } from '../host/Host';
import { type AlipayPlatform, alipayHost } from '../host/mini/alipay';
import type { Ask } from '../host/mini/platform';
import { type WechatPlatform, wechatHost } from '../host/mini/wechat';
import { preferFont, useCanvasText } from '../text/canvasText';
import { type TextInput, type TextInputRequest, textInput } from '../widgets/textInput';
import { drive } from './drive';
import { GlDisplay } from './GlDisplay';

interface Touches {
  changedTouches: { identifier: number; clientX: number; clientY: number }[];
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
  updateKeyboard: Ask<unknown, { value: string }>;
  hideKeyboard: Ask<unknown>;
  onKeyboardInput(handler: (event: { value: string }) => void): void;
  onKeyboardConfirm(handler: () => void): void;
  /** The keyboard is gone. */
  onKeyboardComplete(handler: () => void): void;
  onTouchStart(handler: (event: Touches) => void): void;
}

/** The same for pictures and touches. */
interface Screen extends Keys {
  /** The first one is the screen; all others are unseen. */
  createCanvas(): HTMLCanvasElement;
  /** Gives the name under which canvases know the font; nothing when the file cannot be read. */
  loadFont(path: string): string | null;
  getSystemInfoSync(): { windowWidth: number; windowHeight: number; pixelRatio: number };
  onTouchMove(handler: (event: Touches) => void): void;
  onTouchEnd(handler: (event: Touches) => void): void;
  onTouchCancel(handler: (event: Touches) => void): void;
}

/** Characters that an edit box without a limit takes; the platforms want a number. */
const MANY = 10_000;

interface Platforms {
  wx?: WechatPlatform & Screen & MiniGameAssets;
  my?: AlipayPlatform & Screen & MiniGameAssets;
}

/**
 * Settles the game in the chat platform that runs it: host, files, and what it needs to show itself.
 * The bundle files named in `packaged` are in the mini-game's package, the others below the address `server`.
 * The fonts named in `fontPackages` are subpackages of their own.
 * Fails when the platform withholds what the game cannot do without (its random bytes).
 */
export async function enterMiniGame(packaged: readonly string[], server: string, fontPackages: readonly string[]) {
  const { wx, my } = globalThis as Platforms;
  const platform = wx ?? my;
  if (!platform) throw new Error('There is no chat platform around the program');
  setHost(wx ? await wechatHost(wx) : await alipayHost(my!));
  assets.source = miniGameSource(platform, new Set(packaged), server);
  return {
    openDisplay: () => openDisplay(platform),
    async loadFont(name: string): Promise<void> {
      if (fontPackages.includes(name)) await host().miniGame?.loadSubPackage(name);
      const family = platform.loadFont(`font/${name}/${name}.ttf`);
      if (!family) throw new Error(`The platform cannot read the font "${name}"`);
      preferFont(family);
    },
  };
}

/** Shows the game on the platform's screen, sends touches to it and drives its frames from now on. */
async function openDisplay(platform: Screen): Promise<void> {
  const { windowWidth: width, windowHeight: height, pixelRatio } = platform.getSystemInfoSync();
  const canvas = platform.createCanvas();
  // Canvases of the platforms are bare, and no context is ever lost.
  Object.assign(canvas, { style: {}, addEventListener() {}, removeEventListener() {} });
  DOMAdapter.set({
    ...DOMAdapter.get(),
    createCanvas: () => platform.createCanvas(),
    // Asked only to tell old contexts from new ones, and missing on the platforms.
    getWebGLRenderingContext: () => ({ [Symbol.hasInstance]: (gl: object) => !('texStorage2D' in gl) }) as never,
  });
  useCanvasText(() => platform.createCanvas());
  game.resize({ width, height });
  const display = new GlDisplay();
  await display.open(canvas);
  const refit = () => display.resize(pixelRatio);
  refit();
  game.events.on('resize', refit);
  useKeyboard(platform);
  listen(platform);
  drive(display, () => performance.now());
}

function listen(platform: Screen): void {
  const each = (run: (id: number, x: number, y: number) => void) => (event: Touches) => {
    const { width, height } = game.visibleSize;
    const scale = width / game.screenSize.width;
    for (const touch of event.changedTouches)
      run(touch.identifier, touch.clientX * scale, height - touch.clientY * scale);
  };
  platform.onTouchStart(each((id, x, y) => game.touch.start(id, x, y)));
  platform.onTouchMove(each((id, x, y) => game.touch.move(id, x, y)));
  platform.onTouchEnd(each((id, x, y) => game.touch.end(id, x, y)));
  platform.onTouchCancel(each(id => game.touch.cancel(id)));
}

/** Edit boxes are written into by the platform's keyboard, which shows the text above its keys. */
export function useKeyboard(platform: Keys): void {
  let open: TextInputRequest | null = null;
  // Whoever touches something else is done with writing.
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
      setText: value => void platform.updateKeyboard({ value }),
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
