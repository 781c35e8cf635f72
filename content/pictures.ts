import { tableNames } from '../src/data/store/catalogue';
import type { TableBodies } from '../src/data/store/cells';
import { type Meaning, meanings } from './columns';
import { buildTables } from './index';

/** The paths of all pictures that cells of the tables name ("Items/item_coin"), sorted. */
export function tablePictures(tables: TableBodies = buildTables()): string[] {
  const paths = new Set<string>();
  for (const table of tableNames) {
    const pictures = Object.entries<Meaning | undefined>(meanings[table] ?? {}).filter(
      ([, to]) => to?.of === 'picture',
    );
    for (const row of Object.values(tables[table]) as Record<string, string>[]) {
      for (const [column, meaning] of pictures) {
        for (const path of meaning!.names(`${row[column] ?? ''}`)) paths.add(path);
      }
    }
  }
  return [...paths].sort();
}
