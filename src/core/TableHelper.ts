import { strToKv, strToObj, strToObjArr, strToServerKv } from './cellText';
import { type CellsOf, type Columns, type RowOf, type TableName, type TableOf, tables } from './tables';

/**
 * Access to the configuration tables and the packed texts in their cells.
 * All lookups find nothing before the tables are loaded.
 */
export class TableHelper {
  static getTable<T extends TableName>(table: T): TableOf<T> | undefined {
    return tables().getTable(table) as TableOf<T> | undefined;
  }

  /**
   * The table's own row with this value. By `Id` a number and its text differ; other columns take either.
   * By one column the first match counts, by several the last.
   */
  static getTableRow<T extends TableName>(table: T, value: unknown, key: Columns = 'Id'): RowOf<T> | undefined {
    return tables().getTableRow(table, value, key) as RowOf<T> | undefined;
  }

  /** Like `getTableRow`, but a new row object over the same cells, which can carry a server record of its own. */
  static createTableRow<T extends TableName>(
    table: T,
    value: unknown,
    key: Columns = 'Id',
    copy = true,
  ): RowOf<T> | undefined {
    if (!copy) return TableHelper.getTableRow(table, value, key);
    return tables().createTableRow(table, value, key) as RowOf<T> | undefined;
  }

  /** All of the table's rows with this value, in table order. */
  static getTableRows<T extends TableName>(table: T, value: unknown, key: Columns = 'Id'): RowOf<T>[] {
    return tables().getTableRows(table, value, key) as RowOf<T>[];
  }

  /** Every row of the table, in its order. */
  static getAllRows<T extends TableName>(table: T): RowOf<T>[] {
    return [...((TableHelper.getTable(table) as { table: Map<unknown, RowOf<T>> } | undefined)?.table.values() ?? [])];
  }

  /** The cells of every row. They are shared: copy before changing them. */
  static getAllConfigs<T extends TableName>(table: T): CellsOf<T>[] {
    return TableHelper.getAllRows(table).map(row => (row as { config: CellsOf<T> }).config);
  }

  /** The cells of the first row with this value. They are shared: copy before changing them. */
  static getConfig<T extends TableName>(table: T, value: unknown, key = 'Id'): CellsOf<T> | undefined {
    return tables().getConfig(table, value, key) as CellsOf<T> | undefined;
  }

  /** A numbered constant of the game rules as the table holds it; an absent, empty or zero one is the empty text. */
  static getGlobalValue(id: number): number | string {
    const row = tables().getConfig('GlobalCfg', id) as { Value?: number | string } | undefined;
    return row?.Value || '';
  }

  /** The text of the language table, or the key itself. */
  static getLanguage(key: string): string {
    const row = tables().getTableRow('LanguageCfg', key, 'Key') as { config: { Des?: string } } | undefined;
    return row?.config.Des || key;
  }

  static itemIdToRow(id: number): RowOf<'ItemCfg'> | undefined {
    return tables().getTableRow('ItemCfg', id) as RowOf<'ItemCfg'> | undefined;
  }

  static strToKv = strToKv;
  static strToServerKv = strToServerKv;
  static strToObjArr = strToObjArr;
  static strToObj = strToObj;
}
