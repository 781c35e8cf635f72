import { EItemId, ERechargeMonthId } from '../../src/core/Enums';
import { catalogue, type TableName, tableNames } from '../../src/data/store/catalogue';
import type { TableBodies } from '../../src/data/store/cells';
import { items, type Meaning, meanings } from '../columns';
import type { AnyRow, Report } from '.';
import { globalsNamed } from './globals';

const firstOf = (column: string) => (row: AnyRow) => `${row[column]}`.split(':')[0];

/** Cells of which one number names a row of a table that depends on the kind of the row. */
const byKind: [table: TableName, column: string, kind: (row: AnyRow) => unknown, targets: Record<string, Target>][] = [
  ['FunctionCfg', 'FuncParam', row => row['FuncType'], { 5: ['BuffCfg', 'Id', 0], 9: ['SkillCfg', 'Id', 0] }],
  ['HeadCfg', 'Unlock', firstOf('Unlock'), { 2: ['ItemCfg', 'Id', 1] }],
  ['FundCfg', 'Condition', firstOf('Condition'), { 1: ['RoleLvCfg', 'Id', 1], 2: ['LevelCfg', 'Id', 1] }],
  ['ShopGoodsCfg', 'Condition', firstOf('Condition'), { 3: ['FunUnlockCfg', 'Id', 1] }],
  [
    'TaskCfg',
    'TaskCondition',
    firstOf('TaskCondition'),
    { 1: ['RoleLvCfg', 'Id', 1], 2: ['LevelCfg', 'Id', 1], 8: ['TransferCfg', 'TransferStage', 1] },
  ],
];

/** A table, the column by which its rows are found, and the place of the name between the ":". */
type Target = [table: TableName, column: string, place: number];

/** Rows that the program itself names. */
const named = [
  ['ItemCfg', EItemId],
  ['RechargeMonthCfg', ERechargeMonthId],
] as const;

/** Two numbers at least. */
const packedNumbers = /^[\d:;_.-]*\d[:;_]\d[\d:;_.-]*$/;

/** Every row that a cell names exists, and packed numbers are numbers whose meaning is known. */
export function checkReferences(tables: TableBodies, report: Report): void {
  const known = new Map<string, Set<string>>();
  const has = (table: TableName, column: string, name: string): boolean => {
    let names = known.get(`${table}.${column}`);
    if (!names) {
      names = new Set(Object.values(tables[table] as AnyRow[]).map(row => `${row[column]}`));
      known.set(`${table}.${column}`, names);
    }
    return names.has(name);
  };
  const check = (place: string, cell: number | string | undefined, meaning: Meaning | undefined): void => {
    if (!cell || !meaning || meaning.of === 'picture') return;
    const [pattern, words] = meaning.form ?? [];
    if (pattern && !pattern.test(`${cell}`)) {
      report(place, `expected ${words}, found "${cell}"`);
      return;
    }
    const targets: readonly TableName[] = meaning.of === 'text' ? ['LanguageCfg'] : meaning.of;
    const by = meaning.of === 'text' ? 'Key' : (meaning.by ?? 'Id');
    for (const name of meaning.names(`${cell}`)) {
      if (name === '0' || targets.some(target => has(target, by, name))) continue;
      report(place, `"${cell}" names ${name}, which is not in ${targets.join(' or ')}`);
    }
  };

  for (const table of tableNames) {
    const rows = Object.values(tables[table] as AnyRow[]);
    for (const column of Object.keys(catalogue[table])) {
      const declared = column in (meanings[table] ?? {});
      if (declared || !rows.some(row => packedNumbers.test(`${row[column]}`))) continue;
      report(`${table} ${column}`, 'say in content/columns.ts what its numbers name');
    }
    for (const [column, meaning] of Object.entries<Meaning | undefined>(meanings[table] ?? {})) {
      for (const row of rows) check(`${table} ${row['Id']} ${column}`, row[column], meaning);
    }
  }
  for (const [table, ids] of named) {
    for (const id of Object.values(ids)) {
      if (typeof id === 'number' && !has(table, 'Id', `${id}`)) report(`${table} ${id}`, 'is missing');
    }
  }
  for (const { Id, Value } of globalsNamed(tables, /(Reward|Prices?)$/)) check(`GlobalCfg ${Id}`, Value, items);
  for (const [table, column, kind, targets] of byKind) {
    for (const row of tables[table] as AnyRow[]) {
      const [target, by, place] = targets[`${kind(row)}`] ?? [];
      const name = `${row[column]}`.split(':')[place ?? 0] ?? '';
      if (!target || has(target, by!, name)) continue;
      report(`${table} ${row['Id']} ${column}`, `"${row[column]}" names ${name}, which is not in ${target}`);
    }
  }
}
