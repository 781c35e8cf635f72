import { type TableName, tableNames } from '../../src/data/store/catalogue';
import type { TableBodies } from '../../src/data/store/cells';
import { type Meaning, meanings } from '../columns';
import type { AnyRow, Report } from '.';

/** Cells whose first number names a row of a table that depends on the kind of the row. */
const byKind: [table: TableName, column: string, kind: (row: AnyRow) => unknown, targets: Record<string, Target>][] = [
  ['FunctionCfg', 'FuncParam', row => row['FuncType'], { 5: ['BuffCfg', 'Id', 0], 9: ['SkillCfg', 'Id', 0] }],
  [
    'TaskCfg',
    'TaskCondition',
    row => `${row['TaskCondition']}`.split(':')[0],
    { 2: ['LevelCfg', 'Id', 1], 8: ['TransferCfg', 'TransferStage', 1] },
  ],
];

/** A table, the column by which its rows are found, and the place of the name between the ":". */
type Target = [table: TableName, column: string, place: number];

/** Every row that a cell names exists, and packed numbers are numbers. */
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

  for (const table of tableNames) {
    for (const [column, meaning] of Object.entries<Meaning | undefined>(meanings[table] ?? {})) {
      if (!meaning || meaning.of === 'picture') continue;
      const targets: readonly TableName[] = meaning.of === 'text' ? ['LanguageCfg'] : meaning.of;
      const by = meaning.of === 'text' ? 'Key' : (meaning.by ?? 'Id');
      for (const row of tables[table] as AnyRow[]) {
        const cell = row[column];
        if (!cell) continue;
        if (meaning.numbers && !/^[\d:;_.-]*$/.test(`${cell}`)) {
          report(`${table} ${row['Id']} ${column}`, `expected numbers, found "${cell}"`);
          continue;
        }
        for (const name of meaning.names(`${cell}`)) {
          if (name === '0' || targets.some(target => has(target, by, name))) continue;
          report(`${table} ${row['Id']} ${column}`, `"${cell}" names ${name}, which is not in ${targets.join(' or ')}`);
        }
      }
    }
  }
  for (const [table, column, kind, targets] of byKind) {
    for (const row of tables[table] as AnyRow[]) {
      const [target, by, place] = targets[`${kind(row)}`] ?? [];
      const name = `${row[column]}`.split(':')[place ?? 0] ?? '';
      if (!target || has(target, by!, name)) continue;
      report(`${table} ${row['Id']} ${column}`, `"${row[column]}" names ${name}, which is not in ${target}`);
    }
  }
}
