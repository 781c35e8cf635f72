import { EFont } from '../core/Enums';
import { logger } from '../core/Logger';
import { offerNewVersion } from '../core/newVersion';
import { assets, game, host, keepLine, lineAtRest, setErrorSink } from '../engine';
import { NoWebGl } from '../engine/display/GlDisplay';
import { fitToScreen } from './fitToScreen';
import { launcherLayout } from './Launcher/layout';

/** Milliseconds after which the loading screen replaces whatever shows before the game, ready or not. */
const longestWait = 3000;

/** Milliseconds after which a font that could not be had is asked for again. */
const fontInterval = 10_000;

/** Why there is no picture, as far as the player can do something about it. */
const noWebGl = '这台设备暂时无法显示游戏画面。请更新系统或浏览器，并打开硬件加速，然后重试。';
const noPicture = '游戏画面未能打开，请重试。如果仍然不行，请换一个浏览器，或联系客服。';

/** What differs between pages and chat platforms. */
export interface Place {
  /** Shows the game from then on. */
  openDisplay(): Promise<unknown>;
  /** Loads a font of the game by its name and uses it from then on, optionally only for Latin letters. */
  loadFont(name: string, letters?: 'latin'): Promise<void>;
}

const loadMainScene = () => import('./mainScene');

/** What fails here, the loading screen tries again. */
async function prepareMainScene(): Promise<void> {
  await loadMainScene();
  await game.preloadScene('MainScene');
}

/** Until they come, the device's own characters take their place. */
async function loadCharacters(loadFont: Place['loadFont']): Promise<void> {
  try {
    await loadFont(EFont.Default);
  } catch (error) {
    logger.error('The game font is missing', error);
    game.after(fontInterval, () => void loadCharacters(loadFont));
  }
}

/** Should the trouble pass by itself, which `back` tells, the player goes on. */
async function offerRestart(content: string, back = new Promise<void>(() => {})): Promise<void> {
  let isBack = false;
  void back.then(() => (isBack = true));
  await host().showModal({ title: '提示', content, showCancel: false, confirmText: '重试', until: back });
  if (!isBack) game.restart();
}

/** Runs the program, once it has a host: the loading screen first, everything else behind it. */
export async function start({ openDisplay, loadFont }: Place): Promise<void> {
  setErrorSink((message, error) => logger.error(message, ...(error === undefined ? [] : [error])));
  game.defineScene('Launcher', {
    async preload() {
      const wanted = Promise.allSettled([
        loadFont('latin', 'latin'),
        loadFont('start'),
        // The code of the main scene comes right behind them, while the first picture is still being drawn.
        assets.load('start').finally(() => void prepareMainScene().catch(() => {})),
        // The lists alone: its images beyond those of the loading screen come right after.
        assets.open('ui'),
      ]);
      // Characters and pictures that are late or missing are no reason to keep the player waiting: they come when they
      // can.
      await Promise.race([wanted, new Promise(resolve => setTimeout(resolve, longestWait))]);
    },
    build: canvas => canvas.addChild(launcherLayout(loadMainScene).create()),
  });

  // The display opens while the images are on their way. Until the scene is there, the page shows through.
  const scene = game.loadScene('Launcher');
  await assets.open('start').catch(() => {});
  try {
    await openDisplay();
  } catch (error) {
    logger.error('The game cannot be shown', error);
    await offerRestart(error instanceof NoWebGl ? noWebGl : noPicture);
    return;
  }
  game.events.on('blackout', back => void offerRestart('画面已中断，请重试', back));
  game.events.on('missing', () => void offerNewVersion());
  game.events.on('resize', fitToScreen);
  await scene;
  fitToScreen();
  game.step(0);

  // Characters beyond those of the login screen, to which texts change at once.
  await game.usable;
  // The tables are asked for in this moment.
  await game.wait(200);
  // Before the music, which waits for a longer pause: until then words are a mixture of two typefaces.
  await lineAtRest(150);
  await keepLine(loadCharacters(loadFont));
}
