// `npm run content`: checks the game's tables and tells what is wrong and where.
import { readFileSync } from 'node:fs';
import { missingFigures } from '../art/figures';
import type { Content } from '../content/content';
import { tracks } from '../server/features/activity/calendar';
import { codes } from '../server/features/giftCodes';
import { listOf } from '../server/features/items';
import { readOptions } from '../server/options';
import { EAcitivityType, EGlobalId, EItemId } from '../src/core/Enums';
import { undrawableTexts } from './build/font';
import { filesBelow } from './files';

/** Language keys in code: arguments of the functions that look texts up, and attributes of layouts. */
const askedKeys =
  /(?:(?:i18nLanguage|getLanguage|showTips|showUIExpain)\(\s*|\b(?:text|title|i18n)=)['"]([A-Za-z]\w*_\w+)['"]/g;

const sourceFiles = (folder: string) =>
  filesBelow(folder).filter(file => /\.tsx?$/.test(file) && !/\.(test|bench)\./.test(file));

/** Keys that code keeps in lists and constants look the same as the names of nodes. */
const quotedKeys = /['"](txt_\w*[A-Za-z\d])['"]/g;
const nodeNames = /(?:\w*[nN]ame(?:=\{?|: )|\b(?:part|find)\()['"](\w+)['"]/g;

/** Texts that the code asks for and nobody has written. */
function missingTexts(known: ReadonlySet<string>): string[] {
  const modules = sourceFiles('src').map(file => [file, readFileSync(file, 'utf8')] as const);
  const words = (code: string, pattern: RegExp) => [...code.matchAll(pattern)].map(([, word]) => word!);
  const nodes = new Set(modules.flatMap(([, code]) => words(code, nodeNames)));
  return modules.flatMap(([file, code]) => {
    const quoted = file.endsWith('.ts') ? words(code, quotedKeys).filter(key => !nodes.has(key)) : [];
    return [...new Set([...words(code, askedKeys), ...quoted])]
      .filter(key => !known.has(key))
      .map(key => `${file}: there is no text for "${key}"`);
  });
}

/** Where code fills a text: its key, and the names of the values. */
const fillings = /['"]([A-Za-z]\w*_\w+)['"],\s*\{([^{}]*)\}/g;

/** Placeholders that players would read as they stand, since the code has no value of that name. */
function unfilledPlaces(texts: ReadonlyMap<string, string>): string[] {
  const words = new Set(sourceFiles('src').flatMap(file => readFileSync(file, 'utf8').match(/\w+/g) ?? []));
  const unknown = [...texts].flatMap(([key, text]) =>
    [...text.matchAll(/\{(\w+)\}/g)]
      .filter(([, name]) => !words.has(name!))
      .map(([place]) => `LanguageCfg ${key} Des: nothing fills ${place}`),
  );
  const unfilled = sourceFiles('src').flatMap(file =>
    [...readFileSync(file, 'utf8').matchAll(fillings)].flatMap(([, key = '', values = '']) =>
      [...(texts.get(key) ?? '').matchAll(/\{(\w+)\}/g)]
        .filter(([, name]) => !new RegExp(`\\b${name}\\b`).test(values))
        .map(([place]) => `LanguageCfg ${key} Des: nothing fills ${place}: ${file} has {${values.trim()}}`),
    ),
  );
  return [...unknown, ...unfilled];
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

const CALENDAR = 'server/features/activity/calendar.ts';

/** Activities that never run, and days on which nothing can. The guild war has a calendar of its own. */
function calendarFaults(): string[] {
  const planned = tracks.flatMap(({ ids }) => [...ids]);
  const rows = [...tables.ActivityCfg, ...tables.ActivityNewCfg];
  const lines = (id: number) => linesWith([CALENDAR], [`${id}`]).join(', ');
  return [
    ...rows
      .filter(({ Id, Type }) => Type !== EAcitivityType.HEROS_CANYON && !planned.includes(Id))
      .map(({ Id, Name }) => `${CALENDAR}: activity ${Id} (${Name}) never runs, since no line names it`),
    ...planned
      .filter(id => !rows.some(({ Id }) => Id === id))
      .map(id => `${lines(id)}: there is no activity ${id} in ActivityCfg or ActivityNewCfg`),
    ...planned
      .filter((id, index) => planned.indexOf(id) !== index)
      .map(id => `${lines(id)}: activity ${id} stands there twice`),
    ...tracks
      .filter(({ firstDay, days, pause = 0 }) => firstDay < 1 || days < 1 || pause < 0)
      .map(({ ids: [id] }) => `${lines(id)}: activity ${id} needs a first day and a number of days from 1 on`),
  ];
}

/** Codes that nobody can use. */
function giftCodeFaults(): string[] {
  const file = 'server/features/giftCodes.ts';
  const items = new Set([...tables.ItemCfg, ...tables.EquipCfg].map(({ Id }) => Id));
  return Object.entries(codes).flatMap(([name, { rewards, until = '2000-01-01' }]) => {
    const faults = listOf(rewards)
      .filter(({ key, value }) => !items.has(key) || !Number.isInteger(value) || value < 1)
      .map(({ key, value }) => `${value} of item ${key}`);
    if (!/^\d{4}-\d\d-\d\d$/.test(until)) faults.push(until);
    if (name !== name.toUpperCase()) faults.push('small letters');
    return faults.map(fault => `${linesWith([file], [name]).join(', ')}: ${name} has ${fault}, which cannot be right`);
  });
}

/**
 * Where `content` writes what a fault like "ItemCfg 3 Icon: …" is about: the lines with the row's number, its name or
 * title, or all numbers of its cell. Where many lines have them, or none, the files of the table.
 */
function writersOf(fault: string): string {
  const [table = '', row = ''] = fault.split(/[ :]/, 2);
  if (!(table in tables)) return '';
  // Global values go by their names.
  const id = `${EGlobalId[row as keyof typeof EGlobalId] ?? row}`;
  const holds = ({ texts, ...content }: Content) =>
    row in (texts ?? {}) || Object.values(content[table as 'ItemCfg'] ?? {}).some(({ Id }) => `${Id}` === id);
  const paths = modules.flatMap(([path, content]) => (holds(content) ? `content/${path}` : []));
  const name = wordOf(table === 'LanguageCfg' ? row : table);
  const files = sourceFiles('content').filter(
    file => paths.some(path => file.startsWith(path)) && name.test(readFileSync(file, 'utf8')),
  );
  const cell =
    fault
      .match(/"[^"]*"/g)
      ?.at(-1)
      ?.match(/-?\d+/g) ?? [];
  const cells = Object.values(tables[table as 'ItemCfg']).find(({ Id }) => `${Id}` === id) ?? {};
  const title = Object.values(cells)
    .map(String)
    .find(text => /\p{Script=Han}/u.test(text));
  const places = [
    linesWith(files, [row]),
    linesWith(sourceFiles('content'), title ? [`'${title.replace(/[^\p{L}\d]/gu, '.')}'`] : []),
    linesWith(sourceFiles('content'), cell.map(itemWord)),
  ].find(({ length }) => [1, 2].includes(length));
  const named = places ?? files;
  return named.length ? ` (${named.join(', ')})` : '';
}

/** A number of a cell, which may be an item's: `content` has those by name. */
function itemWord(number: string): string {
  const names = Object.entries(EItemId).filter(([, id]) => `${id}` === number);
  return `(?:${[number, ...names.map(([name]) => name)].join('|')})`;
}

const wordOf = (word: string) => new RegExp(`(?<!\\w)${word}(?!\\w)`);

function linesWith(files: string[], words: string[]): string[] {
  if (!words.length) return [];
  return files.flatMap(file =>
    readFileSync(file, 'utf8')
      .split('\n')
      .flatMap((line, index) => (words.every(word => wordOf(word).test(line)) ? `${file}:${index + 1}` : [])),
  );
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
const { tables, modules, checkTables, drawingOf, sourceNames, tablePictures } = await load().catch((error: Error) => {
  console.log(error.name === 'Error' ? error.message : error);
  process.exit(1);
});
const rows = Object.values(tables).reduce((sum, body) => sum + Object.keys(body).length, 0);
const texts = new Set([...tables.LanguageCfg, ...tables.ErrorCodeCfg].map(row => row.Key));
const named = sourceNames().flatMap(({ file, name, whole }) => (whole ? [[name, file] as const] : []));
const undrawn = [...tablePictures(tables), ...named]
  .filter(([path]) => !drawingOf(path))
  .map(([path, place]) => `${place}: there is no picture "${path}"; give it a row in art/pictures`);
const faults = [
  ...checkTables(tables),
  ...missingTexts(texts),
  ...unfilledPlaces(new Map(tables.LanguageCfg.map(({ Key, Des }) => [Key, Des]))),
  ...missingErrorTexts(texts),
  ...calendarFaults(),
  ...giftCodeFaults(),
  ...undrawableTexts(),
  ...undrawn,
  ...missingFigures(tables).map(path => `there is no figure "${path}"; describe it in art/figures/cast`),
];

for (const fault of faults) console.log(fault + writersOf(fault));
console.log(`${rows} rows in ${Object.keys(tables).length} tables: ${faults.length} faults`);
process.exitCode = faults.length ? 1 : 0;
