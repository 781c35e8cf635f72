// `npm run browsers`: plays the built game in Firefox, in Safari's engine and in the oldest Chromium that players may
// have, which the other tests leave out, and takes pictures into `out/play`. Fails on any error or missing picture.
import { readFileSync, writeFileSync } from 'node:fs';
import { setTimeout as sleep } from 'node:timers/promises';
import { readOptions } from '../server/options';
import { buildAssets } from './assets';
import type { Tab } from './browser/Driver';
import { type Line, openLine } from './browser/line';
import { type OtherEngine, otherEngines } from './browser/otherEngines';

const names = Object.keys(otherEngines) as OtherEngine[];
const HELP = `npm run browsers -- [${names.join('|')}]`;
const { positionals } = readOptions(HELP, {}, names);
const wanted = names.filter(name => !positionals.length || positionals.includes(name));

const FOLDER = 'out/browsers';

const RANKING = 'tap UI_ArenaMain/btn_rank; see UI_Rank/item_rank 45; tap UI_Rank/btn_close';

/** Steps of `npm run play`, by what a player does, and what happens just before. */
const visit: [deed: string, steps: string, trouble?: (line: Line, tab: Tab) => unknown][] = [
  ['strikes', 'shot NAME-main; tap Btn_Stake; see UI_Equip_Wear 30; shot NAME-piece'],
  ['wears a piece', 'tap UI_Equip_Wear/Btn_wear; see UI_Main/item_equipGrid/Equip'],
  ['reads the mail', 'tap UI_Main/mailBtn; tap UI_Mail/item_mail; shot NAME-mail; tap UI_MailAward/btn_close'],
  [
    'looks at the heroes',
    'tap UI_Mail/btn_close; tap UI_Main/Btn_hero; see UI_Hero; wait 1; shot NAME-hero; tap UI_Hero/btn_close',
  ],
  ['looks at the pets', 'tap UI_Main/btn_pet; see UI_Pet; shot NAME-pet; tap UI_Pet/btn_close'],
  ['goes fishing', 'tap UI_Main/btn_fish; wait 3; shot NAME-fish; tap UI_Fish/btn_close'],
  [
    'goes to the arena through a hole in the network',
    'tap UI_Main/challengeBtn; tap UI_LeaderList/btnArena; see UI_ArenaMain/item_arenainfo 30',
    line => line.silence(6),
  ],
  ['reads the ranking on another network', RANKING, line => line.roam(3)],
  ['reads it again after a visit to the background', `${RANKING}; tap UI_ArenaMain/btn_close`, leave],
  // The second monster bears some blows. Where they fall, the window of the piece has nothing to tap.
  [
    'strikes again after a rest',
    `wait 30; ${'tap 375 1098; wait 0.6; '.repeat(5)}see UI_Equip_Wear 30; shot NAME-late`,
  ],
];

/** The player looks at something else on the phone, which closes the game's connection. */
async function leave(line: Line, tab: Tab): Promise<void> {
  const turn = (state: string) =>
    tab.evaluate(`(Object.defineProperty(document, 'visibilityState', { value: '${state}', configurable: true }),
      document.dispatchEvent(new Event('visibilitychange')))`);
  await turn('hidden');
  line.cut();
  await sleep(5000);
  await turn('visible');
}

/** Runs in the page's head, and keeps what goes wrong from then on. */
function watch(): void {
  const faults: string[] = [];
  const note = (...words: unknown[]) =>
    faults.push(words.map(word => (word instanceof Error && word.stack) || String(word)).join(' '));
  addEventListener(
    'error',
    ({ error, message, target }) => note(error ?? message ?? (target as Element).outerHTML),
    true,
  );
  addEventListener('unhandledrejection', ({ reason }) => note(reason));
  const { error } = console;
  console.error = (...words) => {
    note(...words);
    error(...words);
  };
  Object.assign(globalThis, { faults });
}

/** Runs there, too: the game's connections go over the line. */
function connectOver(line: number, server: number): void {
  const { WebSocket } = globalThis;
  globalThis.WebSocket = class extends WebSocket {
    constructor(url: string | URL) {
      super(String(url).replace(`:${server}`, `:${line}`));
    }
  };
}

for (const name of wanted) {
  const advice = otherEngines[name].need();
  if (!advice) continue;
  console.error(advice);
  process.exit(1);
}
await buildAssets();
// Only now: the message schema may have just been built.
const { serveBuiltGame } = await import('./browser/builtGame');
const { Driver } = await import('./browser/Driver');

const game = await serveBuiltGame(FOLDER);
const page = `${FOLDER}/index.html`;
const line = await openLine(game.server.port);
const script = `(${watch})(); (${connectOver})(${line.port}, ${game.server.port})`;
writeFileSync(page, readFileSync(page, 'utf8').replace('<head>', `<head><script>${script}</script>`));

/** Answers whether everything went well. */
async function play(name: OtherEngine): Promise<boolean> {
  const { tab, pointer, close } = await otherEngines[name].open({ width: 750, height: 1334 });
  try {
    const driver = new Driver(game, tab, undefined, pointer);
    const deeds: [string, () => Promise<{ ok: boolean; log: string }>][] = [
      ['signs in', () => driver.report(() => driver.signIn({ level: 30, unlocked: 'all' }, name))],
      ...visit.map(([deed, steps, trouble]): (typeof deeds)[number] => [
        deed,
        async () => {
          await trouble?.(line, tab);
          return driver.run(steps.replaceAll('NAME', name));
        },
      ]),
    ];
    for (const [deed, carryOut] of deeds) {
      const { ok, log } = await carryOut();
      const faults = await tab.evaluate<string[]>('faults.splice(0)');
      console.log(
        [`${ok && !faults.length ? 'ok    ' : 'FAILED'} ${name}: ${deed}`, log, ...faults].filter(Boolean).join('\n'),
      );
      if (!ok || faults.length) return false;
    }
    return true;
  } finally {
    await close();
  }
}

let failed = 0;
for (const name of wanted) if (!(await play(name))) failed++;
line.close();
await game.close();
console.log(`${wanted.length - failed} passed, ${failed} failed`);
process.exit(failed ? 1 : 0);
