import { mkdir, writeFile } from 'node:fs/promises';
import { buildTables } from '../../content';
import { checkTables } from '../../content/check';
import type { BundleFile } from '../../src/engine/assets/format';
import type { BuildStep } from './step';

const folder = 'out/public/bundles';

/** Writes the game's tables into the bundle "config". Tables with faults are not built. */
const step: BuildStep = {
  name: 'content',
  inputs: ['content', 'src/data', 'src/battle/sim', 'src/core/enums', 'tools/build/content.ts'],
  outputs: [`${folder}/config.json`],
  async run() {
    const tables = buildTables();
    const problems = checkTables(tables);
    if (problems.length) throw new Error(`The tables have ${problems.length} faults:\n${problems.join('\n')}`);
    await mkdir(folder, { recursive: true });
    await writeFile(`${folder}/config.json`, JSON.stringify({ json: tables } satisfies BundleFile));
  },
};

export default step;
