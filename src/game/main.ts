import { IS_DEVELOP } from '../core/Define';
import { logger } from '../core/Logger';
import { assets, createHost, game, setErrorSink, setHost } from '../engine';
import { openBrowserDisplay } from '../engine/display/browser';
import { loadGameFont } from '../engine/text/canvasText';
import { fitToScreen } from './fitToScreen';
import { launcherLayout } from './Launcher/layout';

// The program starts here: the loading screen first, everything else behind it.

setErrorSink((message, error) => logger.error(message, ...(error === undefined ? [] : [error])));
setHost(await createHost({ standIns: IS_DEVELOP }));

game.defineScene('Launcher', {
  async preload() {
    // A letter or picture that is missing is no reason to keep the player waiting.
    await Promise.allSettled([loadGameFont('start', 'font/start.woff2'), assets.load(['start', 'ui'])]);
  },
  build: canvas => canvas.addChild(launcherLayout(() => import('./mainScene')).create()),
});

// The scene stands before the display opens, and its first picture is drawn at once: the page never turns black.
await game.loadScene('Launcher');
await openBrowserDisplay();
fitToScreen();
game.events.on('resize', fitToScreen);
game.step(0);
