import type { Feature } from '../game/Game';
import { base } from './base';
import { bossLadder } from './bossLadder';
import { chapters } from './chapters';
import { debugCommands } from './debugCommands';
import { equipment } from './equipment';
import { field } from './field';
import { giftCodes } from './giftCodes';
import { growing } from './growth';
import { heads } from './heads';
import { heroes } from './heroes';
import { idle } from './idle';
import { items } from './items';
import { itemUse } from './itemUse';
import { later } from './later';
import { login } from './login';
import { names } from './names';
import { tasks } from './tasks';
import { unlocks } from './unlocks';

/**
 * All parts of the game. In this order they look at a role after something has happened to it:
 * tasks look at everything else, and unlocks at tasks.
 */
export const features: readonly Feature[] = [
  login,
  items,
  itemUse,
  growing,
  equipment,
  field,
  chapters,
  bossLadder,
  idle,
  heroes,
  heads,
  names,
  giftCodes,
  later,
  debugCommands,
  tasks,
  unlocks,
  base,
];
