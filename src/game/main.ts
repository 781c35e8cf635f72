import { GAME_VERSION, IS_DEVELOP } from '../core/Define';
import { EFont } from '../core/Enums';
import { logger } from '../core/Logger';
import { assets, createHost, game, setErrorSink, setHost } from '../engine';
import { openBrowserDisplay } from '../engine/display/browser';
import { loadGameFont } from '../engine/text/canvasText';
import { fitToScreen } from './fitToScreen';
import { Launcher } from './Launcher/Launcher';
import { launcherLayout } from './Launcher/layout';

/** Milliseconds that the page's own title stands before the loading screen takes its place in any case. */
const longestWait = 3000;

/** What the stand-in for the native shell was installed with. */
const packaged = {
  'version.manifest': JSON.stringify({ version: GAME_VERSION }),
  'project.manifest': JSON.stringify({ assets: {} }),
};

// The program starts here: the loading screen first, everything else behind it.

setErrorSink((message, error) => logger.error(message, ...(error === undefined ? [] : [error])));
setHost(await createHost({ standIns: IS_DEVELOP, packaged }));

game.defineScene('Launcher', {
  async preload() {
    const wanted = Promise.allSettled([
      loadGameFont('latin', 'font/latin.woff2', 'latin'),
      loadGameFont('start', 'font/start.woff2'),
      assets.load('start'),
      // The lists alone: its images beyond those of the loading screen come right after.
      assets.open('ui'),
    ]);
    // Letters and pictures that are late or missing are no reason to keep the player waiting: they come when they can.
    await Promise.race([wanted, new Promise(resolve => setTimeout(resolve, longestWait))]);
  },
  build: canvas => canvas.addChild(launcherLayout(() => import('./mainScene')).create()),
});

// The display opens while the images are on their way. Until the scene stands, the page shows through.
const scene = game.loadScene('Launcher');
await assets.open('start').catch(() => {});
await openBrowserDisplay();
game.events.on('resize', fitToScreen);
await scene;
fitToScreen();
game.step(0);

// The rest waits until the login screen stands: letters beyond its own, to which texts change at once, and the pictures
// of all other windows.
await Launcher.gone;
await loadGameFont(EFont.Default, `font/${EFont.Default}.woff2`).catch(error =>
  logger.error('The game font is missing', error),
);
assets.load('ui').catch(error => logger.error('The pictures of the windows are missing', error));
