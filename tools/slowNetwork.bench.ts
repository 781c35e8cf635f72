import { prepareRole } from '../server/testing/prepareRole';
import { inspector } from '../src/game/testing/inspector';
import { openBuiltGame } from './browser/builtGame';
import { visitor } from './browser/visitor';

/** Bytes a second and milliseconds: a phone at the edge of its network. */
const LINE = { offline: false, downloadThroughput: 400_000 / 8, uploadThroughput: 400_000 / 8, latency: 400 };
/** Milliseconds that the player takes for the form, and for the login screen. */
const TYPING = 5000;
const GLANCE = 2000;

/**
 * The first visit on a slow network: when there is something to see, when the login form can be used, and how long it
 * takes from the tap on "enter" until nothing is missing on the main screen.
 */
export default async function bench() {
  const built = await openBuiltGame('out/bench/slow');
  try {
    await (await prepareRole(built.server, 'slow', { level: 30, unlocked: 'all' })).close();
    const page = await built.browser.newPage({ viewport: { width: 390, height: 844 } });
    const cdp = await page.context().newCDPSession(page);
    await cdp.send('Network.emulateNetworkConditions', LINE);
    await page.goto(built.url, { waitUntil: 'commit', timeout: 60_000 });
    await page.waitForFunction(() => performance.getEntriesByName('usable').length, null, { timeout: 60_000 });
    const [picture, form] = await page.evaluate(() =>
      ['page-picture', 'usable'].map(name => performance.getEntriesByName(name)[0]!.startTime / 1000),
    );
    await page.evaluate(`void (globalThis.player = (${visitor})(game, (${inspector})(game)))`);
    await page.waitForTimeout(TYPING);
    await page.evaluate("player.signIn('slow')");
    const opened = await page.evaluate<number>(`player.enter(${GLANCE})`);
    const before = performance.now();
    await page.evaluate('player.complete(arrivals)');
    const entered = (opened + performance.now() - before) / 1000;
    return [
      { name: 'slow_picture_s', value: picture!, unit: 's', limit: 6 },
      { name: 'slow_form_s', value: form!, unit: 's', limit: 12 },
      { name: 'slow_main_screen_s', value: entered, unit: 's', limit: 15 },
    ];
  } finally {
    await built.close();
  }
}
