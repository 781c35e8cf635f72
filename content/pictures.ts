import { tableNames } from '../src/data/store/catalogue';
import type { TableBodies } from '../src/data/store/cells';
import { type Meaning, meanings } from './columns';
import { buildTables } from './index';

/** The paths of all pictures that cells of the tables name ("Items/item_coin"), sorted, each with one such cell. */
export function tablePictures(tables: TableBodies = buildTables()): Map<string, string> {
  const paths = new Map<string, string>();
  for (const table of tableNames) {
    const pictures = Object.entries<Meaning | undefined>(meanings[table] ?? {}).filter(
      ([, to]) => to?.of === 'picture',
    );
    for (const row of Object.values(tables[table]) as Record<string, string>[]) {
      for (const [column, meaning] of pictures) {
        for (const path of meaning!.names(`${row[column] ?? ''}`)) paths.set(path, `${table} ${row['Id']} ${column}`);
      }
    }
  }
  return new Map([...paths].sort());
}
