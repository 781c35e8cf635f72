// `npm run browsers`: plays the built game in Firefox, in Safari's engine and in the oldest Chromium that players may
// have, which the other tests leave out, and takes pictures into `out/play`. Fails on any error or missing picture.
import { readFileSync, writeFileSync } from 'node:fs';
import { readOptions } from '../server/options';
import { buildAssets } from './assets';
import { type OtherEngine, otherEngines } from './browser/otherEngines';

const names = Object.keys(otherEngines) as OtherEngine[];
const HELP = `npm run browsers -- [${names.join('|')}]`;
const { positionals } = readOptions(HELP, {});
const wanted = positionals.length ? names.filter(name => positionals.includes(name)) : names;
if (wanted.length < positionals.length) {
  console.error(HELP);
  process.exit(1);
}

const FOLDER = 'out/browsers';

/** Steps of `npm run play`, by what a player does. */
const visit: [deed: string, steps: string][] = [
  ['strikes', 'shot NAME-main; tap Btn_Stake; see UI_Equip_Wear 30; shot NAME-piece'],
  ['wears a piece', 'tap UI_Equip_Wear/Btn_wear; see UI_Main/item_equipGrid/Equip'],
  ['reads his mail', 'tap UI_Main/mailBtn; tap UI_Mail/item_mail; shot NAME-mail; tap UI_MailAward/btn_close'],
  [
    'looks at the heroes',
    'tap UI_Mail/btn_close; tap UI_Main/Btn_hero; see UI_Hero; wait 1; shot NAME-hero; tap UI_Hero/btn_close',
  ],
  ['looks at his pets', 'tap UI_Main/btn_pet; see UI_Pet; shot NAME-pet; tap UI_Pet/btn_close'],
  ['goes fishing', 'tap UI_Main/btn_fish; wait 3; shot NAME-fish; tap UI_Fish/btn_close'],
  ['strikes again after a rest', 'wait 30; tap Btn_Stake; see UI_Equip_Wear 30; shot NAME-late'],
];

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
writeFileSync(page, readFileSync(page, 'utf8').replace('<head>', `<head><script>(${watch})()</script>`));

/** Answers whether everything went well. */
async function play(name: OtherEngine): Promise<boolean> {
  const { tab, pointer, close } = await otherEngines[name].open({ width: 750, height: 1334 });
  try {
    const driver = new Driver(game, tab, undefined, pointer);
    const deeds: [string, () => Promise<{ ok: boolean; log: string }>][] = [
      ['signs in', () => driver.report(() => driver.signIn({ level: 30, unlocked: 'all' }, name))],
      ...visit.map(([deed, steps]): (typeof deeds)[number] => [deed, () => driver.run(steps.replaceAll('NAME', name))]),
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
await game.close();
console.log(`${wanted.length - failed} passed, ${failed} failed`);
process.exit(failed ? 1 : 0);
