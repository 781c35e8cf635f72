import { drawingOf } from '../art/pictures';
import { buildTables } from '../content';
import { checkTables } from '../content/check';
import { tablePictures } from '../content/pictures';

/** Checks the game's tables and tells what is wrong and where. */
const tables = buildTables();
const rows = Object.values(tables).reduce((sum, body) => sum + Object.keys(body).length, 0);
const problems = checkTables(tables);
for (const problem of problems) console.log(problem);

const undrawn = tablePictures(tables).filter(path => !drawingOf(path));
for (const path of undrawn) console.log(`There is no drawing for the picture ${path}`);

console.log(
  `${rows} rows in ${Object.keys(tables).length} tables: ${problems.length} faults, ${undrawn.length} pictures not drawn yet`,
);
process.exitCode = problems.length ? 1 : 0;
