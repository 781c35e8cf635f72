import type { Page } from 'playwright-core';
import { GMTool } from '../content/base/services';
import type { RoleSetup } from '../server/testing/prepareRole';
import { inspector } from '../src/game/testing/inspector';
import { openBuiltGame } from './browser/builtGame';
import { Driver } from './browser/Driver';
import { visitor } from './browser/visitor';

const ROUNDS = 5;
/** Milliseconds for which the player looks at the login screen. */
const GLANCE = 1000;

/** Every prepared set of the debug window: all functions, heroes, cards and equipment at the highest job stage. */
const sets = GMTool.Sets.flatMap(({ Orders }) => Orders)
  // What the window does by itself.
  .filter(({ Order }) => Order !== 'custom')
  .map(({ Order, Param }) => `${Order} ${Param}`.trim());
export const lateGame: RoleSetup = { unlocked: 'all', commands: [...sets, 'setmtask 300'] };

async function measure(page: Page): Promise<number> {
  await page.reload();
  await page.waitForFunction('globalThis.game?.display');
  return page.evaluate<number>(`(${visitor})(game, (${inspector})(game)).enter(${GLANCE})`);
}

/** How long a returning player with a late-game role takes into the game, with every frame drawn. */
export default async function bench() {
  const built = await openBuiltGame('out/bench/enter');
  const times: number[] = [];
  try {
    const driver = await Driver.open(built, { width: 390, height: 844 });
    await driver.signIn(lateGame);
    for (let round = 0; round < ROUNDS; round++) times.push(await measure(driver.page));
  } finally {
    await built.close();
  }
  return [{ name: 'enter_late_game_ms', value: times.sort((a, b) => a - b)[ROUNDS >> 1]!, unit: 'ms', limit: 500 }];
}
