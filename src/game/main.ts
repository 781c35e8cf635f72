import { GAME_VERSION, IS_DEVELOP } from '../core/Define';
import { localServer } from '../core/PackDefine';
import { createHost, setHost } from '../engine';
import { openBrowserDisplay } from '../engine/display/browser';
import { loadGameFont } from '../engine/text/canvasText';
import { start } from './start';

// The program as a page, in a browser or in the native shell.

/** What the stand-in for the native shell was installed with. */
const packaged = {
  'version.manifest': JSON.stringify({ version: GAME_VERSION }),
  'project.manifest': JSON.stringify({ assets: {} }),
};

async function main(): Promise<void> {
  setHost(await createHost({ standIns: IS_DEVELOP, packaged, server: localServer }));
  await start({
    openDisplay: openBrowserDisplay,
    loadFont: loadGameFont,
  });
}

void main();
