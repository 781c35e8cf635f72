import { type TableName, tableNames } from '../../src/data/store/catalogue';
import type { TableBodies } from '../../src/data/store/cells';
import { type Meaning, meanings } from '../columns';
import type { AnyRow, Report } from '.';

/** Every row that a cell names exists. */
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
        for (const name of meaning.names(`${cell}`)) {
          if (name === '0' || targets.some(target => has(target, by, name))) continue;
          report(`${table} ${row['Id']} ${column}`, `"${cell}" names ${name}, which is not in ${targets.join(' or ')}`);
        }
      }
    }
  }
}
