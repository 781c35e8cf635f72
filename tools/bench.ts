// `npm run bench [-- WORD…]`: runs every benchmark whose path holds one of the words, or all, and prints the
// figures beside their limits.
// Each file is measured in a process or page of its own, one after another.
import { spawnSync } from 'node:child_process';
import { basename, resolve } from 'node:path';
import { pathToFileURL } from 'node:url';
import { readOptions } from '../server/options';
import { buildAssets } from './assets';
import { withBenchPage } from './browser/benchPage';
import { filesBelow } from './files';

/** One measured figure: a ratio or rate taken in this very run. */
export interface Figure {
  name: string;
  value: number;
  unit: string;
  /** The most that it may be. Some figures have none: they explain others, or are for comparison. */
  limit?: number;
}

const over: string[] = [];

function printLine(name: string, value: string, limit: string, unit: string): void {
  console.log(`${name.padEnd(38)}${value.padStart(9)}${limit.padStart(9)}  ${unit}`);
}

function print(figures: Figure[]): void {
  for (const { name, value, unit, limit } of figures) {
    const digits = Math.abs(value) >= 1000 ? 0 : Math.abs(value) >= 100 ? 1 : Math.abs(value) >= 10 ? 2 : 3;
    printLine(name, value.toFixed(digits), `${limit ?? ''}`, unit);
    if (limit !== undefined && value > limit) over.push(name);
  }
}

function runInNode(file: string): Figure[] {
  const script = `
    const { default: bench } = await import(${JSON.stringify(pathToFileURL(resolve(file)).href)});
    process.stdout.write('\\n#figures ' + JSON.stringify(await bench()) + '\\n');
    process.exit(0);`;
  const args = ['--import', '@oxc-node/core/register', '--input-type=module', '-e', script];
  const run = spawnSync('node', args, { encoding: 'utf8', stdio: ['ignore', 'pipe', 'inherit'], maxBuffer: 1 << 28 });
  const line = run.stdout.split('\n').find(text => text.startsWith('#figures '));
  if (!line) throw new Error(`${file} ended with code ${run.status} and gave no figures`);
  return JSON.parse(line.slice('#figures '.length)) as Figure[];
}

function runInBrowser(file: string): Promise<Figure[]> {
  // As in the game, the engine comes first: what fetches code belongs to it, and PixiJS fetches some.
  const script = `
    import '/src/engine/index.ts';
    import bench from '/${file.replaceAll('\\', '/')}';
    void bench().then(figures => (window.figures = figures));`;
  return withBenchPage(basename(file, '.browser.bench.ts'), script, async page => {
    const figures = () => (window as unknown as { figures?: Figure[] }).figures;
    return (await (await page.waitForFunction(figures, null, { timeout: 300_000 })).jsonValue())!;
  });
}

const all = ['server', 'src', 'tools'].flatMap(filesBelow).filter(file => file.endsWith('.bench.ts'));
const HELP = `npm run bench -- [WORD…]

  Runs each of these benchmarks whose path holds one of the words; without words every one:

  ${all.join('\n  ')}`;
const { positionals: words } = readOptions(HELP, {}, 'any');
const files = all.filter(file => !words.length || words.some(word => file.includes(word)));
if (!files.length) {
  console.error(HELP);
  process.exit(1);
}
await buildAssets();
let failed = false;
printLine('figure', 'value', 'limit', '');
for (const file of files) {
  try {
    print(file.endsWith('.browser.bench.ts') ? await runInBrowser(file) : runInNode(file));
  } catch (error) {
    failed = true;
    console.error(`${file}: ${(error instanceof Error && error.stack) || error}`);
  }
}
if (over.length) console.log(`Over the limit: ${over.join(', ')}`);
process.exit(failed ? 1 : 0);
