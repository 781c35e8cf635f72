import { appendFileSync, writeFileSync } from 'node:fs';
import { expect, it } from 'vitest';
import { startPlay } from './testing/play';
import { RandomRun } from './testing/random/RandomRun';

// `npm run random-play` sets these for its long runs. `REPORT` is where the steps and the result go, less the extension.
const { TAPS = '500', DAYS = '3', SEED = '1', REPORT } = process.env;
const seed = Number(SEED);

const play = startPlay({ seed });

it(`${TAPS} random taps over ${DAYS} days never show anything broken or leave the player stuck`, {
  timeout: 0,
}, async () => {
  const run = new RandomRun(play, seed, Number(TAPS), Number(DAYS));
  const { player } = run;
  if (REPORT) player.log = line => appendFileSync(`${REPORT}.log`, `${line}\n`);
  await run.run();
  const { taps, pages, switches, fingerprint, troubles } = player;
  const report = { taps, pages: [...pages], logins: run.visits + switches, fingerprint, troubles: troubles.counts };
  if (REPORT) writeFileSync(`${REPORT}.json`, JSON.stringify(report));
  expect([...player.problems].map(problem => problem.join(' ')).join('\n\n')).toBe('');
});
