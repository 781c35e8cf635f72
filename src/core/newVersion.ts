import { game, host } from '../engine';

/** Milliseconds between two looks for a new version. */
const lookInterval = 60_000;

/** Milliseconds for which the player is kept from buying until one has ended. */
const patience = 3000;

let nextLook = 0;

/** The tables by which the server plays, while this program has others. */
let serverTables = '';

let looked: Promise<unknown> = Promise.resolve();

/** Whether there is a new version where the program came from. Not every host can tell. */
async function isReplaced(): Promise<boolean> {
  if (game.time < nextLook) return false;
  nextLook = game.time + lookInterval;
  try {
    if (!(await host().isReplaced?.())) return false;
  } catch {
    // The network is gone, or the new version still on its way.
    nextLook = 0;
    return false;
  }
  nextLook = Number.POSITIVE_INFINITY;
  return true;
}

/**
 * A page that was open while a new version came misses what it has not fetched yet, for ever, and shows old prices.
 * Leads the player to the new version, if there is one, and gives whether there is.
 */
export async function offerNewVersion(): Promise<boolean> {
  if (!(await isReplaced())) return false;
  const content = '游戏已更新，请重新进入';
  void host()
    .showModal({ title: '提示', content, showCancel: false, confirmText: '重新进入' })
    .then(() => host().restart());
  return true;
}

/**
 * After each login: the server may have been renewed, and takes its own prices whatever this program shows. `tables`
 * are those of the server, which not every server tells, and `own` those of this program. Gives whether the server has
 * taken up others since the last login.
 */
export function followServer(tables: string, own: string): boolean {
  const known = serverTables;
  serverTables = tables === own || !own ? '' : tables;
  if (!serverTables) {
    // An update may have left all prices as they were. Just started, the program is as new as can be.
    if (game.time > lookInterval) void offerNewVersion();
    return false;
  }
  if (serverTables === known) return false;
  // Players who are already being led to the new version are not asked twice.
  if (nextLook === Number.POSITIVE_INFINITY) return true;
  nextLook = 0;
  const told = offerNewVersion().then(isOffered => {
    if (isOffered || !serverTables) return;
    tellOfUpdate();
    game.after(lookInterval, lookAgain);
  });
  looked = Promise.race([told, game.wait(patience)]);
  return true;
}

/** Ends when the player knows of any other prices: until then nothing should be bought. Never takes long. */
export const versionKnown = (): Promise<unknown> => looked;

/**
 * Whether the player sees what the server takes and gives. While that is in doubt, neither real money nor what it buys
 * is spent, and the player is told why. All else goes on: the new version may not be there yet, and entering again
 * might change nothing.
 */
export function pricesHold(): boolean {
  if (serverTables) tellOfUpdate();
  return !serverTables;
}

/** A second tap opens no second dialog before the first one covers the game. */
let isTelling = false;

export function tellOfUpdate(): void {
  if (isTelling) return;
  isTelling = true;
  const content = '游戏正在更新，进入新版本后才能充值和使用晶石';
  void host()
    .showModal({ title: '提示', content, cancelText: '继续游戏', confirmText: '重新进入' })
    .finally(() => (isTelling = false))
    .then(isLeaving => isLeaving && host().restart());
}

async function lookAgain(): Promise<void> {
  if (serverTables && !(await offerNewVersion())) game.after(lookInterval, lookAgain);
}
