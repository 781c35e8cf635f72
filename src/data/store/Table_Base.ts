import { sameCell } from '../access/cells';
import type { TableName } from './catalogue';
import { createRow, isPlain } from './createRow';
import type { Row_Base } from './Row_Base';

export type RowKey = number | string;

type AnyRow = Row_Base<object>;

/**
 * One configuration table: its row objects by key, in the order of the file.
 * The key is the row's `Id`. Rows without one are filed under their position or member name, as text.
 */
export class Table_Base<R extends AnyRow = AnyRow> {
  private rows: Map<RowKey, R> | undefined;
  /** Rows by the values of some columns, made when a lookup first asks for these columns. */
  private readonly indexes = new Map<string, Map<unknown, R[]>>();

  constructor(
    private readonly raw: object | undefined,
    private readonly name: TableName,
  ) {
    // What plain rows hold does not depend on when they are made: they wait until somebody asks.
    if (!isPlain(name)) this.build();
    this.init();
  }

  get table(): Map<RowKey, R> {
    return this.rows ?? this.build();
  }

  private build(): Map<RowKey, R> {
    const rows = new Map<RowKey, R>();
    // Before it is full: a row may look up those above it.
    this.rows = rows;
    for (const [member, row] of Object.entries(this.raw ?? {})) {
      rows.set((row as { Id?: RowKey }).Id || member, createRow(this.name, row) as unknown as R);
    }
    return rows;
  }

  /** Runs last at construction, to build indexes. Fields that it fills are written with `declare`. */
  protected init(): void {}

  /** The rows whose cells in `columns` equal `values`, in table order. */
  find(columns: readonly string[], values: readonly unknown[]): R[] {
    const name = columns.join();
    let index = this.indexes.get(name);
    if (!index) {
      index = new Map();
      for (const row of this.table.values()) {
        const key = indexKey(columns.map(column => cell(row, column)));
        const rows = index.get(key);
        if (rows) rows.push(row);
        else index.set(key, [row]);
      }
      this.indexes.set(name, index);
    }
    const rows = index.get(indexKey(values)) ?? [];
    return rows.filter(row => columns.every((column, i) => sameCell(cell(row, column), values[i])));
  }
}

function cell(row: AnyRow, column: string): unknown {
  return (row.config as Record<string, unknown>)[column];
}

/** Values that equal one another in a lookup share their key; a few others may share it too. */
function indexKey(values: readonly unknown[]): unknown {
  const keys = values.map(value => {
    if (typeof value !== 'string') return value;
    const number = Number(value);
    return Number.isNaN(number) ? value : number;
  });
  return keys.length === 1 ? keys[0] : keys.join();
}
