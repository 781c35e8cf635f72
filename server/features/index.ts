import type { Features } from '../game/Feature';
import { activities } from './activity';
import { adventureRank } from './adventureRank';
import { anvil } from './anvil';
import { arena } from './arena';
import { base } from './base';
import { bossKeys } from './bossKeys';
import { bossLadder } from './bossLadder';
import { cards } from './cards';
import { chapters } from './chapters';
import { chat } from './chat';
import { crossArena } from './crossArena';
import { debugCommands } from './debugCommands';
import { equipment } from './equipment';
import { field } from './field';
import { fishing } from './fish';
import { giftCodes } from './giftCodes';
import { growing } from './growth';
import { guild } from './guild';
import { guildWar } from './guildWar';
import { heads } from './heads';
import { heroes } from './heroes';
import { heroSummon } from './heroSummon';
import { idle } from './idle';
import { items } from './items';
import { itemUse } from './itemUse';
import { login } from './login';
import { mail } from './mail';
import { mine } from './mine';
import { mounts } from './mounts';
import { names } from './names';
import { onlinePrize } from './onlinePrize';
import { orders } from './orders';
import { partners } from './partner';
import { pets } from './pet';
import { population } from './players';
import { privileges } from './privileges';
import { seasons } from './season';
import { shop } from './shop';
import { suits } from './suits';
import { talents } from './talent';
import { tasks } from './tasks';
import { territory } from './territory';
import { tower } from './tower';
import { unlocks } from './unlocks';
import { welfare } from './welfare';
import { worldBoss } from './worldBoss';

/**
 * All parts of the game. In this order they look at a role after something has happened to it:
 * tasks look at everything else, unlocks at tasks, and boss keys at unlocks.
 */
export const features: Features = {
  login,
  population,
  items,
  itemUse,
  growing,
  equipment,
  suits,
  anvil,
  field,
  chapters,
  bossLadder,
  idle,
  heroes,
  heroSummon,
  mounts,
  cards,
  partners,
  talents,
  fishing,
  heads,
  names,
  giftCodes,
  privileges,
  mail,
  guild,
  chat,
  mine,
  worldBoss,
  orders,
  ...shop,
  adventureRank,
  arena,
  tower,
  territory,
  crossArena,
  guildWar,
  welfare,
  onlinePrize,
  debugCommands,
  pets,
  ...activities,
  ...seasons,
  tasks,
  unlocks,
  bossKeys,
  base,
};
