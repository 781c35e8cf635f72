// Runs the build steps in `tools/build` whose inputs changed or whose outputs are missing.
import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { basename } from 'node:path';
import { pathToFileURL } from 'node:url';
import { readOptions } from '../server/options';
import type { BuildStep } from './build/step';
import { filesBelow, isMain } from './files';

const STAMPS = 'out/stamps.json';

/** Every module in `tools/build` is one. */
function loadSteps(): Promise<BuildStep[]> {
  const files = filesBelow('tools/build').filter(file => basename(file) !== 'step.ts' && !file.includes('.test.'));
  return Promise.all(
    files.map(async file => ((await import(pathToFileURL(file).href)) as { default: BuildStep }).default),
  );
}

/** Changes when any input file does. */
function fingerprint(step: BuildStep): string {
  const hash = createHash('sha256');
  for (const input of [...step.inputs, 'package-lock.json'].sort()) {
    for (const file of filesBelow(input)) hash.update(file).update(readFileSync(file));
  }
  return hash.digest('hex');
}

/** Brings all generated files up to date. Returns the names of the steps that ran. */
export async function buildAssets(options: { force?: boolean; only?: string[] } = {}): Promise<string[]> {
  const steps = await loadSteps();
  const stamps: Record<string, string> = existsSync(STAMPS) ? JSON.parse(readFileSync(STAMPS, 'utf8')) : {};
  const done = new Set<string>();
  const ran: string[] = [];

  const run = async (step: BuildStep, trail: string[] = []): Promise<void> => {
    if (done.has(step.name)) return;
    if (trail.includes(step.name)) throw new Error(`Build steps need each other: ${[...trail, step.name].join(' > ')}`);
    for (const need of step.needs ?? []) {
      const before = steps.find(s => s.name === need);
      if (!before) throw new Error(`Build step "${step.name}" needs "${need}", which does not exist`);
      await run(before, [...trail, step.name]);
    }
    done.add(step.name);
    const stamp = fingerprint(step);
    const stale = options.force || stamps[step.name] !== stamp || !step.outputs.every(output => existsSync(output));
    if (!stale) return;
    const begun = performance.now();
    await step.run();
    ran.push(step.name);
    stamps[step.name] = stamp;
    mkdirSync('out', { recursive: true });
    writeFileSync(STAMPS, JSON.stringify(stamps, null, 2));
    console.log(`built ${step.name} in ${((performance.now() - begun) / 1000).toFixed(1)} s`);
  };

  const names = steps.map(({ name }) => name);
  const unknown = options.only?.filter(name => !names.includes(name)) ?? [];
  if (unknown.length) throw new Error(`There is no build step ${unknown.join(', ')}, only ${names.join(', ')}`);
  for (const step of steps) if (!options.only || options.only.includes(step.name)) await run(step);
  return ran;
}

if (isMain(import.meta.url)) {
  const HELP = `npm run assets -- [STEP…] [--force]
  The build steps whose inputs have changed, or only some, with those that they need. --force runs them in any case.`;
  const { values, positionals } = readOptions(HELP, { force: { type: 'boolean' } });
  const ran = await buildAssets({ ...values, ...(positionals.length && { only: positionals }) });
  if (!ran.length) console.log('Everything is up to date.');
}
