// `npm run content`: checks the game's tables and tells what is wrong and where.
import { readFileSync } from 'node:fs';
import type { Content } from '../content/content';
import { readOptions } from '../server/options';
import { filesBelow } from './files';

/** Language keys in code: arguments of the functions that look texts up, and attributes of layouts. */
const askedKeys =
  /(?:(?:i18nLanguage|getLanguage|showTips|showUIExpain)\(\s*|\b(?:text|title|i18n)=)['"]([A-Za-z]\w*_\w+)['"]/g;

const sourceFiles = (folder: string) =>
  filesBelow(folder).filter(file => /\.tsx?$/.test(file) && !/\.(test|bench)\./.test(file));

/** Texts that the code asks for and nobody has written. */
function missingTexts(known: ReadonlySet<string>): string[] {
  return sourceFiles('src').flatMap(file =>
    [...readFileSync(file, 'utf8').matchAll(askedKeys)]
      .filter(([, key]) => !known.has(key!))
      .map(([, key]) => `${file}: there is no text for "${key}"`),
  );
}

/** Where code fills a text: its key, and the names of the values. */
const fillings = /['"]([A-Za-z]\w*_\w+)['"],\s*\{([^{}]*)\}/g;

/** Placeholders that players would read as they stand, since the code has no value of that name. */
function unfilledPlaces(texts: ReadonlyMap<string, string>): string[] {
  return sourceFiles('src').flatMap(file =>
    [...readFileSync(file, 'utf8').matchAll(fillings)].flatMap(([, key = '', values = '']) =>
      [...(texts.get(key) ?? '').matchAll(/\{(\w+)\}/g)]
        .filter(([, name]) => !new RegExp(`\\b${name}\\b`).test(values))
        .map(([place]) => `LanguageCfg ${key} Des: nothing fills ${place}: ${file} has {${values.trim()}}`),
    ),
  );
}

/** Refusals of the server that a player would read as a bare number. */
function missingErrorTexts(known: ReadonlySet<string>): string[] {
  const schema = readFileSync('proto/error_codes.proto', 'utf8');
  const codes = new Map([...schema.matchAll(/(ERROR_\w+) = (\d+)/g)].map(([, name, code]) => [name!, Number(code)]));
  return sourceFiles('server').flatMap(file =>
    [...new Set(readFileSync(file, 'utf8').match(/\bERROR_\w+/g))]
      .filter(name => codes.get(name) && !known.has(`ErrorCode_${codes.get(name)}`))
      .map(name => `${file}: ${name} (${codes.get(name)}) has no text in content/base/errorTexts.ts`),
  );
}

/** The files of `content` that write the table, or the text, of a fault like "ItemCfg 3 Icon: …". */
function writersOf(fault: string): string {
  const [table = '', row = ''] = fault.split(/[ :]/, 2);
  if (!(table in tables)) return '';
  const holds = ({ texts, ...content }: Content) =>
    row in (texts ?? {}) || Object.values(content[table as 'ItemCfg'] ?? {}).some(({ Id }) => `${Id}` === row);
  const paths = modules.flatMap(([path, content]) => (holds(content) ? `content/${path}` : []));
  const name = new RegExp(`\\b${table === 'LanguageCfg' ? row : table}\\b`);
  const files = sourceFiles('content').filter(
    file => paths.some(path => file.startsWith(path)) && name.test(readFileSync(file, 'utf8')),
  );
  return files.length ? ` (${files.join(', ')})` : '';
}

readOptions('npm run content\n\n  Checks all tables. It ends with 1 when something is wrong.', {});

/** The tables are made while their modules load. What is missing there is said in a sentence. */
async function load() {
  const [art, content, check, pictures] = await Promise.all([
    import('../art/pictures'),
    import('../content'),
    import('../content/check'),
    import('../content/pictures'),
  ]);
  return { ...art, ...content, ...check, ...pictures, tables: content.buildTables() };
}
const { tables, modules, checkTables, drawingOf, sourcePictures, tablePictures } = await load().catch(
  (error: Error) => {
    console.log(error.name === 'Error' ? error.message : error);
    process.exit(1);
  },
);
const rows = Object.values(tables).reduce((sum, body) => sum + Object.keys(body).length, 0);
const texts = new Set([...tables.LanguageCfg, ...tables.ErrorCodeCfg].map(row => row.Key));
const undrawn = [...tablePictures(tables), ...sourcePictures()]
  .filter(path => !drawingOf(path))
  .map(path => `${path}: there is no such picture; give it a row in art/pictures`);
const faults = [
  ...checkTables(tables),
  ...missingTexts(texts),
  ...unfilledPlaces(new Map(tables.LanguageCfg.map(({ Key, Des }) => [Key, Des]))),
  ...missingErrorTexts(texts),
  ...undrawn,
];

for (const fault of faults) console.log(fault + writersOf(fault));
console.log(`${rows} rows in ${Object.keys(tables).length} tables: ${faults.length} faults`);
process.exitCode = faults.length ? 1 : 0;
