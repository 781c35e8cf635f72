import type { Page } from 'playwright-core';
import { inspector } from '../src/game/testing/inspector';
import type { Figure } from './bench';
import { openBuiltGame } from './browser/builtGame';
import { Driver } from './browser/Driver';
import { visitor } from './browser/visitor';
import { lateGame } from './enter.bench';

/** Milliseconds for which the player looks at the main screen before the first tap, and between two. */
const LOOK = 20_000;
const GLANCE = 1500;
/** How much slower than this machine a phone is. */
const SLOWER = 6;
const STILL = 10_000;

/** The windows that take longest to open, with the buttons that lead there. */
const heaviest = [
  ['UI_Talent', 'UI_Main/btn_talent'],
  ['UI_ArenaMain', 'UI_Main/challengeBtn', 'UI_LeaderList/btnArena'],
  ['UI_Pet', 'UI_Main/btn_pet'],
  ['UI_Mine', 'UI_Main/challengeBtn', 'UI_LeaderList/btn_mine'],
  ['UI_ShopMain', 'UI_Main/item_activity_1003'],
] as const;

type Opening = Awaited<ReturnType<ReturnType<typeof visitor>['open']>>;

/** Pictures that are drawn while a player reads. */
async function still(page: Page, button: string, window: string): Promise<number> {
  await page.evaluate(`player.open('${button}', '${window}')`);
  await page.waitForFunction('!arrivals.awaited');
  await page.waitForTimeout(GLANCE);
  const count = () => page.evaluate<number>('game.display.stats.pictures');
  const before = await count();
  await page.waitForTimeout(STILL);
  const drawn = (await count()) - before;
  await page.evaluate('player.close()');
  return drawn;
}

function slowest(name: string, times: Map<string, number>, limit: number): Figure {
  const [[first, value] = ['', 0], ...others] = [...times].sort(([, a], [, b]) => b - a);
  const next = others.map(([window, time]) => `${window} ${time.toFixed(0)}`).join(', ');
  return { name, value, unit: `ms (${first}; then ${next})`, limit };
}

async function measure(page: Page): Promise<Figure[]> {
  await page.reload();
  await page.waitForFunction('globalThis.game?.display');
  await page.evaluate(`void (globalThis.player = (${visitor})(game, (${inspector})(game)))`);
  await page.evaluate(`player.enter(${GLANCE})`);
  const cdp = await page.context().newCDPSession(page);
  await cdp.send('Emulation.setCPUThrottlingRate', { rate: SLOWER });
  // Pixels are the GPU's work, and slow without one.
  const raster = (on: boolean) =>
    page.evaluate(`{ const { gl } = game.display.renderer; gl.${on ? 'dis' : 'en'}able(gl.RASTERIZER_DISCARD) }`);
  await raster(false);
  await page.waitForTimeout(LOOK);
  const answered = new Map<string, number>();
  const opened = new Map<string, number>();
  for (const [window, ...buttons] of heaviest) {
    for (const button of buttons.slice(0, -1)) await page.evaluate(`player.tap('${button}')`);
    await page.waitForTimeout(GLANCE);
    const times = await page.evaluate<Opening>(`player.open('${buttons.at(-1)}', '${window}')`);
    // A hub stays, and the screen dark with it, until the window is there.
    if (buttons.length === 1) answered.set(window, times.answered);
    opened.set(window, times.opened);
    await page.waitForTimeout(GLANCE);
    await page.evaluate('player.close()');
  }
  await cdp.send('Emulation.setCPUThrottlingRate', { rate: 1 });
  await raster(true);

  return [
    slowest('first_tap_answered_slowest_ms', answered, 100),
    slowest('first_opening_slowest_ms', opened, 300),
    {
      name: 'still_window_pictures',
      value: await still(page, 'item_role_head', 'UI_Settings'),
      unit: 'in 10 s',
      limit: 2,
    },
    {
      name: 'still_page_pictures',
      value: await still(page, 'UI_Main/btn_talent', 'UI_Talent'),
      unit: 'in 10 s',
      limit: 2,
    },
  ];
}

/**
 * What a phone feels: how soon the first tap on a heavy window is answered on a slow one, and the window stands there,
 * after its player has looked at the main screen for a while; and how many pictures are drawn while nothing moves.
 */
export default async function bench(): Promise<Figure[]> {
  const built = await openBuiltGame('out/bench/taps');
  try {
    const driver = await Driver.open(built, { width: 390, height: 844 });
    await driver.signIn(lateGame);
    return await measure(driver.page);
  } finally {
    await built.close();
  }
}
