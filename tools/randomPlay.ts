// `npm run random-play`: the long run of the random player. Each seed is thirty game days in a process of its own.
import { execFile } from 'node:child_process';
import { existsSync, mkdirSync, readFileSync, rmSync } from 'node:fs';
import { readOptions } from '../server/options';
import { pageFolders } from '../src/ui/page/pageTable';
import { buildAssets } from './assets';

const HELP = `npm run random-play -- [options]
  --seeds 3,5     the same seed with the same taps plays the same game (1 to 6)
  --taps N        for each seed (17000)
  --processes N   seeds that are played at a time (3)
Every step is written to out/random-play/SEED.log.`;

const FOLDER = 'out/random-play';

interface Report {
  taps: number;
  pages: string[];
  logins: number;
  fingerprint: string;
  troubles: Record<string, number>;
}

const { values } = readOptions(HELP, {
  seeds: { type: 'string', default: '1,2,3,4,5,6' },
  taps: { type: 'string', default: '17000' },
  processes: { type: 'string', default: '3' },
});
const seeds = values.seeds.split(',').map(Number);
const processes = Number(values.processes);
if (![...seeds, Number(values.taps), processes].every(number => Number.isInteger(number) && number > 0)) {
  console.log(HELP);
  process.exit(1);
}
await buildAssets();

const reports: Report[] = [];
const failed: number[] = [];

async function playSeed(seed: number): Promise<void> {
  const path = `${FOLDER}/${seed}`;
  for (const extension of ['log', 'json']) rmSync(`${path}.${extension}`, { force: true });
  const env = { ...process.env, SEED: String(seed), TAPS: values.taps, DAYS: '30', REPORT: path };
  const args = ['node_modules/vitest/vitest.mjs', 'run', 'src/game/randomPlay.test.ts'];
  const failure = await new Promise<string | undefined>(resolve =>
    execFile(process.execPath, args, { env, maxBuffer: 2 ** 26 }, (error, out, err) =>
      resolve(error ? out + err : undefined),
    ),
  );
  if (failure !== undefined) {
    failed.push(seed);
    console.log(`Seed ${seed} FAILED\n${failure}`);
  }
  if (!existsSync(`${path}.json`)) return;
  const report: Report = JSON.parse(readFileSync(`${path}.json`, 'utf8'));
  reports.push(report);
  const { taps, pages, logins, fingerprint, troubles } = report;
  const suffered = Object.entries(troubles).map(([kind, count]) => `${count} ${kind}`);
  console.log(
    `Seed ${seed} (${fingerprint}): ${taps} taps, ${pages.length} pages, ${logins} logins, ${suffered.join(', ')}`,
  );
}

mkdirSync(FOLDER, { recursive: true });
await Promise.all(
  Array.from({ length: processes }, async () => {
    while (seeds.length) await playSeed(seeds.shift()!);
  }),
);

const all = pageFolders.flatMap(([, , names]) => [...names]);
const missed = all.filter(name => !reports.some(({ pages }) => pages.includes(name)));
const taps = reports.reduce((sum, report) => sum + report.taps, 0);
console.log(
  `\n${taps} taps reached ${all.length - missed.length} of ${all.length} pages. Not reached: ${missed.join(' ')}`,
);
console.log(failed.length ? `Failed. Replay with --seeds ${failed} --taps ${values.taps}` : 'Nothing broke.');
process.exitCode = failed.length ? 1 : 0;
