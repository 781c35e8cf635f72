import type { ObjectTable, TableName } from '../../src/data/store/catalogue';
import type { RawCells, TableBodies } from '../../src/data/store/cells';

type ListTable = Exclude<TableName, ObjectTable>;

/** The game's numbers, as the client has them too. */
export class Tables {
  private readonly indexes = new Map<ListTable, Map<number, object>>();
  private readonly columnIndexes = new Map<string, Map<string, object>>();

  constructor(private readonly bodies: TableBodies) {}

  /** All rows in the order of the table. */
  rows<T extends ListTable>(name: T): readonly RawCells<T>[] {
    return this.bodies[name] as unknown as RawCells<T>[];
  }

  /** The same for any table, also one that is stored by keys. */
  values(name: TableName): readonly object[] {
    return Object.values(this.bodies[name]);
  }

  /** The row with this `Id`. */
  row<T extends ListTable>(name: T, id: number): RawCells<T> | undefined {
    let index = this.indexes.get(name);
    if (!index) {
      index = new Map(this.rows(name).map(row => [(row as { Id: number }).Id, row]));
      this.indexes.set(name, index);
    }
    return index.get(id) as RawCells<T> | undefined;
  }

  /** The row of a level that somebody has reached, or the last row if the list has become too short for it. */
  levelRow<T extends ListTable>(name: T, level: number): RawCells<T> {
    return this.row(name, level) ?? this.rows(name).at(-1)!;
  }

  /** The first row with these values in its columns. Indexed, for tables that are asked by other columns than `Id`. */
  find<T extends ListTable>(name: T, wanted: Partial<RawCells<T>>): RawCells<T> | undefined {
    const keyOf = (row: Partial<RawCells<T>>) => {
      let key = '';
      for (const column in wanted) key += `${row[column] ?? ''},`;
      return key;
    };
    let indexName: string = name;
    for (const column in wanted) indexName += `,${column}`;
    let index = this.columnIndexes.get(indexName);
    if (!index) {
      index = new Map([...this.rows(name)].reverse().map(row => [keyOf(row), row]));
      this.columnIndexes.set(indexName, index);
    }
    return index.get(keyOf(wanted)) as RawCells<T> | undefined;
  }

  /** A global value as its text. */
  global(id: number): string {
    return String(this.row('GlobalCfg', id)?.Value ?? '');
  }

  globalNumber(id: number): number {
    return Number(this.global(id));
  }
}

const groups = new Map<string, readonly (readonly number[])[]>();

/** A cell with numbers joined by ":" and groups of them joined by ";". "1:20;4:5" gives [[1, 20], [4, 5]]. */
export function numberGroups(cell: string | number): readonly (readonly number[])[] {
  const text = String(cell);
  let read = groups.get(text);
  if (!read) {
    const parts = text.split(';').filter(Boolean);
    read = parts.map(group => group.split(':').map(Number));
    // Tables have a limited number of cells, so everything that was read is kept.
    groups.set(text, read);
  }
  return read;
}
