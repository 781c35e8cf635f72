import { IS_DEVELOP } from '../core/Define';
import { logger } from '../core/Logger';
import { assets, createHost, game, setErrorSink, setHost } from '../engine';
import { openBrowserDisplay } from '../engine/display/browser';
import { loadGameFont } from '../engine/text/canvasText';
import { fitToScreen } from './fitToScreen';
import { launcherLayout } from './Launcher/layout';

/** Milliseconds that the page's own title stands before the loading screen takes its place in any case. */
const longestWait = 3000;

// The program starts here: the loading screen first, everything else behind it.

setErrorSink((message, error) => logger.error(message, ...(error === undefined ? [] : [error])));
setHost(await createHost({ standIns: IS_DEVELOP }));

game.defineScene('Launcher', {
  async preload() {
    const wanted = Promise.allSettled([loadGameFont('start', 'font/start.woff2'), assets.load(['start', 'ui'])]);
    // Letters and pictures that are late or missing are no reason to keep the player waiting: they come when they can.
    await Promise.race([wanted, new Promise(resolve => setTimeout(resolve, longestWait))]);
  },
  build: canvas => canvas.addChild(launcherLayout(() => import('./mainScene')).create()),
});

// The scene stands before the display opens, and its first picture is drawn at once: the page never turns black.
await game.loadScene('Launcher');
await openBrowserDisplay();
fitToScreen();
game.events.on('resize', fitToScreen);
game.step(0);
