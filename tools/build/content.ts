import { mkdir, writeFile } from 'node:fs/promises';
import { buildTables } from '../../content';
import { checkTables } from '../../content/check';
import type { BundleFile } from '../../src/engine/assets/format';
import type { BuildStep } from './step';

const folder = 'out/public/bundles';

/** JSON in ASCII alone, which browsers read in two thirds of the time. */
function plain(json: string): string {
  return json.replace(/[\u0080-\uffff]/g, letter => `\\u${letter.charCodeAt(0).toString(16).padStart(4, '0')}`);
}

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
    await writeFile(`${folder}/config.json`, plain(JSON.stringify({ json: tables } satisfies BundleFile)));
  },
};

export default step;
