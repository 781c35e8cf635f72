import { mkdir, writeFile } from 'node:fs/promises';
import { buildTables } from '../../content';
import { checkTables } from '../../content/check';
import { columnsOf } from '../../src/engine/assets/columns';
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
  inputs: [
    'content',
    'proto',
    'src/data',
    'src/battle/sim',
    'src/core/enums',
    'src/engine/assets/columns.ts',
    'tools/build/content.ts',
  ],
  outputs: [`${folder}/config.json`],
  async run() {
    const tables = buildTables();
    const problems = checkTables(tables);
    if (problems.length) throw new Error(`The tables have ${problems.length} faults:\n${problems.join('\n')}`);
    await mkdir(folder, { recursive: true });
    const file: Required<Pick<BundleFile, 'json' | 'tables'>> = { json: {}, tables: {} };
    for (const [name, table] of Object.entries(tables)) {
      if (Array.isArray(table)) file.tables[name] = columnsOf(table);
      else file.json[name] = table;
    }
    await writeFile(`${folder}/config.json`, plain(JSON.stringify(file)));
  },
};

export default step;
