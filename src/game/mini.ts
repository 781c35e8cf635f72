import { EFont } from '../core/Enums';
import { logger } from '../core/Logger';
import { G_PACK_ASSETS_URL } from '../core/PackDefine';
import { enterMiniGame } from '../engine/display/miniGame';
import { start } from './start';

// The program as a mini-game of the chat platforms.

/** Filled in by the build: the bundle files that are in the package, with their names there. */
declare const PACKAGED_FILES: Record<string, string>;

enterMiniGame(PACKAGED_FILES, G_PACK_ASSETS_URL, [EFont.Default])
  .then(start)
  .catch(error => logger.error('The game cannot start', error));
