import type { Page } from 'playwright-core';
import { GMTool } from '../content/base/services';
import type { game as Game } from '../src/engine';
import { type Inspector, inspector } from '../src/game/testing/inspector';
import { openBuiltGame } from './browser/builtGame';
import { Driver } from './browser/Driver';

const ROUNDS = 5;
/** Milliseconds for which the player looks at the login screen. */
const GLANCE = 1000;

/** Every prepared set of the debug window: all functions, heroes, cards and equipment at the highest job stage. */
const commands = GMTool.Sets.flatMap(({ Orders }) => Orders.map(({ Order, Param }) => `${Order} ${Param}`.trim()));

/** Runs inside the page. Milliseconds from the tap on "enter" until the login page has faded from the main screen. */
async function enter(game: typeof Game, screen: Inspector, glance: number): Promise<number> {
  const shown = (path: string) => screen.findAll(path)[0];
  const until = async (met: () => unknown) => {
    const end = game.time + 60_000;
    while (!met()) {
      if (game.time > end) throw new Error(`Waited in vain for ${met}`);
      await game.nextFrame();
    }
  };
  const tap = async (path: string) => {
    await until(() => shown(path) && !screen.obstacle(shown(path)!));
    const { x, y } = screen.centre(shown(path)!);
    const time = game.time;
    game.touch.start(1, x, y);
    game.touch.end(1, x, y);
    return time;
  };
  await until(() => shown('UI_Notice'));
  await game.wait(glance);
  await tap('UI_Notice/btn_close');
  const login = shown('UI_Login')!;
  const tapped = await tap('loginBtn');
  await until(() => !login.activeInHierarchy);
  if (!shown('UI_Main')) throw new Error('The main screen is not shown');
  return game.time - tapped;
}

async function measure(page: Page): Promise<number> {
  await page.reload();
  await page.waitForFunction('globalThis.game?.display');
  return page.evaluate<number>(`(${enter})(game, (${inspector})(game), ${GLANCE})`);
}

/** How long a returning player with a late-game role takes into the game, with every frame drawn. */
export default async function bench() {
  const built = await openBuiltGame('out/bench/enter');
  const times: number[] = [];
  try {
    const driver = await Driver.open(built, { width: 390, height: 844 });
    await driver.signIn({ unlocked: 'all', commands: [...commands, 'setmtask 300'] });
    for (let round = 0; round < ROUNDS; round++) times.push(await measure(driver.page));
  } finally {
    await built.close();
  }
  return [{ name: 'enter_late_game_ms', value: times.sort((a, b) => a - b)[ROUNDS >> 1]!, unit: 'ms' }];
}
