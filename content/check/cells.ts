import { CFG } from '../../src/data/access/globalDescriptors';
import { catalogue, tableNames, tablesWithRepeatedIds } from '../../src/data/store/catalogue';
import type { TableBodies } from '../../src/data/store/cells';
import type { AnyRow, Report } from '.';

/** Columns that name a row together. */
const keys: { [table: string]: string[] } = {
  LanguageCfg: ['Key'],
  ErrorCodeCfg: ['Key'],
  CardLvCfg: ['Quality', 'Level'],
  CardStageCfg: ['CardID', 'StageLv'],
  CardComboCfg: ['ComboId', 'ComboLv'],
  HeroLvCfg: ['Quality', 'Level'],
  HeroStageCfg: ['HeroId', 'StageLv'],
  TalentLvCfg: ['TalentId', 'Level'],
  TalentComboCfg: ['ComboId', 'ComboLv'],
};

/** Columns whose numbers may have a fraction. */
const fractions = /Scale$|^(FCParam|Probability|Value)$/;

/** Every cell has its column and its kind, and no two rows share their id or key. */
export function checkCells(tables: TableBodies, report: Report): void {
  for (const table of tableNames) {
    if (table === 'Drama' || table === 'GMTool') continue;
    const columns: Record<string, string> = catalogue[table];
    const rows = Object.entries(tables[table] as Record<string, AnyRow>);
    for (const [member, row] of rows) {
      const place = `${table} ${row['Key'] ?? row['Id'] ?? member}`;
      for (const [column, cell] of Object.entries(row)) {
        const kind = columns[column];
        if (!kind) report(`${place} ${column}`, 'there is no such column');
        else if (!fits(cell, kind)) report(`${place} ${column}`, `expected a ${kind}, found ${JSON.stringify(cell)}`);
        else if (typeof cell === 'number' && cell < 0) report(`${place} ${column}`, `is less than nothing: ${cell}`);
        else if (typeof cell === 'number' && !Number.isInteger(cell) && !fractions.test(column)) {
          report(`${place} ${column}`, `expected a whole number, found ${cell}`);
        }
        const tag = typeof cell === 'string' && strayTag(cell);
        if (tag) report(`${place} ${column}`, `${tag} has no partner in "${cell}"`);
      }
    }
    if (!tablesWithRepeatedIds.includes(table) && 'Id' in columns) unique(table, ['Id'], rows, report);
    if (keys[table]) unique(table, keys[table], rows, report);
  }
  for (const { Key, Des } of tables.LanguageCfg) if (!Des) report(`LanguageCfg ${Key} Des`, 'is empty');
  for (const { Id, Text } of tables.MailCfg) if (!Text) report(`MailCfg ${Id} Text`, 'is empty');
  for (const { Id, Describe } of tables.ItemCfg) if (!Describe) report(`ItemCfg ${Id} Describe`, 'is empty');
  checkGlobals(tables, report);
  checkAmounts(tables, report);
}

function fits(cell: unknown, kind: string): boolean {
  if (kind === 'number') return typeof cell === 'number' && Number.isFinite(cell);
  return typeof cell === 'string' || (kind === 'either' && typeof cell === 'number');
}

/** A tag of a rich text that is not closed, or closes nothing. */
function strayTag(text: string): string | undefined {
  let left = text.replace(/<(br|\w[^<>]*\/)>/g, '');
  for (let before = ''; before !== left; ) {
    before = left;
    left = left.replace(/<(\w+)[^<>]*>([^<>]*)<\/\1>/g, '$2');
  }
  return /<\/?\w[^<>]*>/.exec(left)?.[0];
}

function unique(table: string, columns: string[], rows: [string, AnyRow][], report: Report): void {
  const seen = new Set<string>();
  for (const [, row] of rows) {
    const key = columns.map(column => row[column]).join(' ');
    if (seen.has(key)) report(`${table} ${key}`, `stands there twice (${columns.join(', ')})`);
    seen.add(key);
  }
}

/** Global values that the game reads as lists or records must be texts, and each must be there. */
function checkGlobals(tables: TableBodies, report: Report): void {
  const values = new Map(tables.GlobalCfg.map(row => [row.Id, row.Value]));
  for (const [id, { type }] of Object.entries(CFG)) {
    const value = values.get(Number(id));
    if (value === undefined) report(`GlobalCfg ${id}`, 'is missing');
    else if (type !== 'number' && typeof value !== 'string')
      report(`GlobalCfg ${id}`, `expected a text with several numbers, found ${value}`);
    else if (type === 'number' && Number.isNaN(Number(value)))
      report(`GlobalCfg ${id}`, `expected a number, found "${value}"`);
  }
}

/** Damage is written as side, attribute, ratio, fixed amount and whether the hit shows; heals lack the last. */
const amountFields: { [funcType: number]: number } = { 1: 5, 2: 4, 14: 5 };

function checkAmounts(tables: TableBodies, report: Report): void {
  for (const { Id, FuncType, FuncParam } of tables.FunctionCfg) {
    const wanted = amountFields[FuncType];
    const fields = FuncParam.split(':');
    if (!wanted || (fields.length >= wanted && fields.every(field => field && !Number.isNaN(Number(field))))) continue;
    report(`FunctionCfg ${Id} FuncParam`, `expected ${wanted} numbers, found "${FuncParam}"`);
  }
}
