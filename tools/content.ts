// `npm run content`: checks the game's tables and tells what is wrong and where.
import { readFileSync } from 'node:fs';
import { drawingOf, sourcePictures } from '../art/pictures';
import { buildTables } from '../content';
import { checkTables } from '../content/check';
import { tablePictures } from '../content/pictures';
import { filesBelow } from './files';

/** Language keys in code: arguments of the functions that look texts up, and attributes of layouts. */
const askedKeys =
  /(?:(?:i18nLanguage|getLanguage|showTips|showUIExpain)\(\s*|\b(?:text|title|i18n)=)['"]([A-Za-z]\w*_\w+)['"]/g;

/** Texts that the code asks for and nobody has written. */
function missingTexts(known: ReadonlySet<string>): string[] {
  return filesBelow('src')
    .filter(file => /\.tsx?$/.test(file) && !/\.(test|bench)\./.test(file))
    .flatMap(file =>
      [...readFileSync(file, 'utf8').matchAll(askedKeys)]
        .filter(([, key]) => !known.has(key!))
        .map(([, key]) => `${file}: there is no text for "${key}"`),
    );
}

const tables = buildTables();
const rows = Object.values(tables).reduce((sum, body) => sum + Object.keys(body).length, 0);
const texts = new Set([...tables.LanguageCfg, ...tables.ErrorCodeCfg].map(row => row.Key));
const undrawn = [...tablePictures(tables), ...sourcePictures()]
  .filter(path => !drawingOf(path))
  .map(path => `${path}: there is no such picture; give it a row in art/pictures`);
const faults = [...checkTables(tables), ...missingTexts(texts), ...undrawn];

for (const fault of faults) console.log(fault);
console.log(`${rows} rows in ${Object.keys(tables).length} tables: ${faults.length} faults`);
process.exitCode = faults.length ? 1 : 0;
