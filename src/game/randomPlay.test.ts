import { expect, it } from 'vitest';
import { prepareRole } from '../../server/testing/prepareRole';
import type { PageName } from '../ui/page/pageTable';
import { UIFramework } from '../ui/page/UIFramework';
import { pass, startPlay } from './testing/play';
import { RandomPlayer } from './testing/RandomPlayer';

/** `TAPS=100000 SEED=7 npx vitest run src/game/randomPlay` for a long run, or to repeat one. `CALM=1`: no troubles. */
const taps = Number(process.env['TAPS'] ?? 600);
const seed = Number(process.env['SEED'] ?? 1);
/** `FOCUS=UI_Pet,UI_Fish`: every outing begins at one of these pages. */
const focus = (process.env['FOCUS']?.split(',') ?? []) as PageName[];
const isCalm = Boolean(process.env['CALM']);

const DAYS = 30;
/** A login is good for thirty days, and the last outing may come later than that. */
const DAYS_PER_LOGIN = 20;
/** Taps between two returns to the main screen, and between two troubles of the network on average. */
const OUTING = 60;
const TROUBLE_INTERVAL = 40;

const play = startPlay({ seed });

it(`${taps} random taps over ${DAYS} days never show anything broken or leave the player stuck`, {
  timeout: 0,
}, async () => {
  const plenty = play.server.game.tables.rows('ItemCfg').flatMap(({ Id }) => (Id < 220 && Id !== 3 ? [[Id, 500]] : []));
  const items = { ...Object.fromEntries(plenty), 1: 5_000_000, 2: 200_000 };
  await (await prepareRole(play.server, 'second', { level: 12, unlocked: 'all' })).close();
  await play.newPlayer({ level: 60, unlocked: 'all', items });
  const player = new RandomPlayer(play, seed);
  const daysPerOuting = DAYS / Math.ceil(taps / OUTING);
  let loginAge = 0;
  for (let outing = 0; player.taps < taps; outing++) {
    if (focus.length) void UIFramework.push(focus[outing % focus.length]!);
    await pass(1);
    const before = player.taps;
    for (let i = 1; i <= OUTING; i++) {
      if (!isCalm && (before + i) % TROUBLE_INTERVAL === 0) player.disturb();
      await player.act();
    }
    // Time passes with whatever is open.
    await player.compareHoldings();
    await pass(daysPerOuting * 86_400);
    loginAge += daysPerOuting;
    if ((await player.goHome()) && loginAge < DAYS_PER_LOGIN) continue;
    await play.signIn();
    loginAge = 0;
  }
  const all = [...UIFramework.instance.pageConfigs.keys()];
  const missed = all.filter(name => !player.pages.has(name));
  const uncounted = plenty.flatMap(([id]) => (player.shownItems.has(id!) ? [] : id));
  const names = missed.length < player.pages.size ? `not ${missed.join(' ')}` : [...player.pages].join(' ');
  if (process.env['TAPS'])
    process.stdout.write(
      `Reached ${player.pages.size} of ${all.length} pages: ${names}\nItems without a count: ${uncounted}\n`,
    );
  expect([...player.problems].map(problem => problem.join(' ')).join('\n\n')).toBe('');
});
