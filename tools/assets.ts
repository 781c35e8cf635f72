// Runs the build steps in `tools/build` whose inputs changed or whose outputs are missing.
import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readFileSync, statSync, writeFileSync } from 'node:fs';
import { basename } from 'node:path';
import { pathToFileURL } from 'node:url';
import { readOptions } from '../server/options';
import type { BuildStep } from './build/step';
import { filesBelow, isMain } from './files';

const STAMPS = 'out/stamps.json';

/** Each module in `tools/build` is a step of that name. The schema comes first: the content uses its enumerations. */
const stepFiles = new Map(
  filesBelow('tools/build')
    .filter(file => basename(file) !== 'step.ts' && !file.includes('.test.'))
    .sort((a, b) => Number(b.endsWith('/schema.ts')) - Number(a.endsWith('/schema.ts')))
    .map(file => [basename(file, '.ts'), file]),
);

const inputsOf = (step: BuildStep): string[] => [...step.inputs, 'package-lock.json'].sort().flatMap(filesBelow);

/** Changes when any input file does. */
function fingerprint(step: BuildStep): string {
  const hash = createHash('sha256');
  for (const file of inputsOf(step)) hash.update(file).update(readFileSync(file));
  return hash.digest('hex');
}

/** Brings all generated files up to date. Returns the names of the steps that ran. */
export async function buildAssets(options: { force?: boolean; only?: string[] } = {}): Promise<string[]> {
  const stamps: Record<string, string> = existsSync(STAMPS) ? JSON.parse(readFileSync(STAMPS, 'utf8')) : {};
  const ran: string[] = [];
  for (const [name, file] of stepFiles) {
    if (options.only && !options.only.includes(name)) continue;
    // Only now: a fault in the content must not keep the message schema from being built.
    const { default: step } = (await import(pathToFileURL(file).href)) as { default: BuildStep };
    const stamp = fingerprint(step);
    const stale = options.force || stamps[name] !== stamp || !step.outputs.every(output => existsSync(output));
    if (!stale) continue;
    console.log(`building ${name}…`);
    const begun = performance.now();
    await step.run();
    ran.push(name);
    // This process may have loaded an input before it was changed: then the step runs again the next time.
    const changed = inputsOf(step).some(file => statSync(file).mtimeMs > performance.timeOrigin);
    stamps[name] = changed ? '' : stamp;
    mkdirSync('out', { recursive: true });
    writeFileSync(STAMPS, JSON.stringify(stamps, null, 2));
    console.log(`built ${name} in ${((performance.now() - begun) / 1000).toFixed(1)} s`);
  }
  return ran;
}

if (isMain(import.meta.url)) {
  const steps = [...stepFiles.keys()];
  const HELP = `npm run assets -- [${steps.join('|')}] [--force]
  The build steps whose inputs have changed, or only some. --force runs them in any case.`;
  const { values, positionals } = readOptions(HELP, { force: { type: 'boolean' } }, steps);
  const ran = await buildAssets({ ...values, ...(positionals.length && { only: positionals }) });
  if (!ran.length) console.log('Everything is up to date.');
}
