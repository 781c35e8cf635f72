// `npm test`: everything that must hold, from types to a short game in a real browser.
import { spawn, spawnSync } from 'node:child_process';
import { existsSync, mkdirSync, readFileSync, rmSync } from 'node:fs';
import { readOptions } from '../server/options';
import { buildAssets } from './assets';
import { needChromium } from './chromium';

interface Outcome {
  name: string;
  ok: boolean;
  seconds: number;
  output: string;
}

/** Runs a program of Node.js, and not by `npx`, which is a script on Windows. */
function run(name: string, args: string[]): Promise<Outcome> {
  const begun = performance.now();
  return new Promise(resolve => {
    const child = spawn(process.execPath, args, { stdio: ['ignore', 'pipe', 'pipe', 'ipc'] });
    let output = '';
    child.stdout!.on('data', text => (output += text));
    child.stderr!.on('data', text => (output += text));
    child.on('message', progress => console.log(`       ${name}: ${progress}`));
    child.on('close', code => {
      const seconds = (performance.now() - begun) / 1000;
      console.log(`${code === 0 ? 'ok    ' : 'FAILED'} ${name} (${seconds.toFixed(0)} s)`);
      if (code !== 0) console.log(output);
      resolve({ name, ok: code === 0, seconds, output });
    });
  });
}

const REPORTS = 'out/tests';

/** Runs the tests of a project in `vitest.config.ts`. */
function vitest(name: string): Promise<Outcome> {
  const reporters = ['default', 'json', './tools/testProgress.ts'].map(reporter => `--reporter=${reporter}`);
  const report = `--outputFile.json=${REPORTS}/${name}.json`;
  return run(name, ['node_modules/vitest/vitest.mjs', 'run', '--project', name, ...reporters, report]);
}

function counts(name: string): { passed: number; failed: number; skipped: number } {
  const file = `${REPORTS}/${name}.json`;
  if (!existsSync(file)) return { passed: 0, failed: 0, skipped: 0 };
  const report = JSON.parse(readFileSync(file, 'utf8')) as Record<string, number>;
  return {
    passed: report['numPassedTests'] ?? 0,
    failed: report['numFailedTests'] ?? 0,
    skipped: report['numPendingTests'] ?? 0,
  };
}

const { positionals: places } = readOptions(
  `npm test -- [FOLDER…]

  Everything, or only the tests in these folders or files.`,
  {},
  'any',
);

rmSync(REPORTS, { recursive: true, force: true });
mkdirSync(REPORTS, { recursive: true });
await buildAssets();
if (places.length) {
  const { status } = spawnSync(process.execPath, ['node_modules/vitest/vitest.mjs', 'run', ...places], {
    stdio: 'inherit',
  });
  process.exit(status ?? 1);
}

const node = (file: string) => ['--import', '@oxc-node/core/register', file];
const outcomes = await Promise.all([
  run('types', ['node_modules/typescript/bin/tsc', '-p', '.']),
  run('lint and format', ['node_modules/@biomejs/biome/bin/biome', 'check', '.']),
  run('layers', node('tools/layers.ts')),
  run('content', node('tools/content.ts')),
  vitest('unit and play tests'),
]);

const chromium = needChromium();
if ('path' in chromium) {
  outcomes.push(await vitest('browser'));
} else {
  console.log(`SKIPPED browser: ${chromium.missing}`);
}

const total = { passed: 0, failed: 0, skipped: 0 };
for (const name of ['unit and play tests', 'browser']) {
  const { passed, failed, skipped } = counts(name);
  total.passed += passed;
  total.failed += failed;
  total.skipped += skipped;
}
const broken = outcomes.filter(outcome => !outcome.ok);
if (broken.length) console.log(`\nBroken: ${broken.map(outcome => outcome.name).join(', ')}`);
console.log(`${total.passed} passed, ${total.failed} failed${total.skipped ? `, ${total.skipped} skipped` : ''}`);
process.exit(broken.length ? 1 : 0);
