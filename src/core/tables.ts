/**
 * How the core reads the configuration tables, which lie above it. Their module hands its lookups in once,
 * with `setTables`, and adds the types of each table by declaration merging:
 *
 *     declare module '../../core/tables' {
 *       interface TableTypes extends MyTables {} // { ItemCfg: { table: …; row: …; cells: … }; … }
 *     }
 */
// biome-ignore lint/suspicious/noEmptyInterface: filled by the module of the tables
export interface TableTypes {}

type Cell = number | string | undefined;

/** What every table offers, whatever its columns. */
interface AnyTable {
  cells: Record<string, Cell>;
  row: { config: Record<string, Cell> };
  table: { table: ReadonlyMap<number | string, AnyTable['row']> };
}

export type TableName = [keyof TableTypes] extends [never] ? string : keyof TableTypes & string;
type Types<T extends string> = T extends keyof TableTypes ? TableTypes[T] : AnyTable;

/** The table object: its rows by id, in the order of the file. */
export type TableOf<T extends string> = Types<T> extends { table: infer R } ? R : never;
/** A row object; `config` holds the cells. */
export type RowOf<T extends string> = Types<T> extends { row: infer R } ? R : never;
/** The cells of a row by column. */
export type CellsOf<T extends string> = Types<T> extends { cells: infer R } ? R : never;

/** A column, or several that must all match the list of values. */
export type Columns = string | readonly string[];

/** Before the tables are loaded every lookup finds nothing. */
export interface TableReader {
  getTable(name: string): unknown;
  getTableRow(name: string, value: unknown, columns?: Columns): unknown;
  createTableRow(name: string, value: unknown, columns?: Columns): unknown;
  getTableRows(name: string, value: unknown, columns?: Columns): unknown[];
  getConfig(name: string, value: unknown, column?: string): unknown;
}

const noTables: TableReader = {
  getTable: () => undefined,
  getTableRow: () => undefined,
  createTableRow: () => undefined,
  getTableRows: () => [],
  getConfig: () => undefined,
};

let reader = noTables;

export function setTables(value: TableReader | undefined): void {
  reader = value ?? noTables;
}

export function tables(): TableReader {
  return reader;
}
