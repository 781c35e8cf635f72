import { logger } from '../../core/Logger';
import { sameCell } from '../access/cells';
import type { TableOf } from '../tables';
import { objectTables, type TableName } from './catalogue';
import type { Cells } from './cells';
import type { RowOf } from './createRow';
import { entities, loadLocalConfig } from './state';

/** A column, or several that must all match. */
export type Columns = string | readonly string[];

/** The table object, or nothing before the configuration has been loaded. */
export function getTable<T extends TableName>(name: T): TableOf<T> | undefined {
  return entities.get(name) as TableOf<T> | undefined;
}

/**
 * The table's own row with this value. By `Id` the kind counts: the text "5" does not find the row 5.
 * By another column the first matching row is found, by several columns the last.
 */
export function getTableRow<T extends TableName>(
  name: T,
  value: unknown,
  columns: Columns = 'Id',
): RowOf<T> | undefined {
  const table = entities.get(name);
  if (columns === 'Id') return table?.table.get(value as number) as RowOf<T> | undefined;
  const rows = getTableRows(name, value, columns);
  return rows.at(typeof columns === 'string' ? 0 : -1);
}

/** Like `getTableRow`, but a new row object over the same cells, to which a server record can be bound. */
export function createTableRow<T extends TableName>(
  name: T,
  value: unknown,
  columns: Columns = 'Id',
): RowOf<T> | undefined {
  const row = getTableRow(name, value, columns);
  return row && new (row.constructor as new (config: unknown) => RowOf<T>)(row.config);
}

/** All rows with this value, in table order. */
export function getTableRows<T extends TableName>(name: T, value: unknown, columns: Columns = 'Id'): RowOf<T>[] {
  const several = typeof columns !== 'string';
  const values = several ? value : [value];
  if (!Array.isArray(values) || (several && values.length !== columns.length)) {
    logger.error('查询表的字段值数组必须和字段名数组长度相同', name, columns, value);
    return [];
  }
  return (entities.get(name)?.find(several ? columns : [columns], values) ?? []) as RowOf<T>[];
}

/** A raw row of the store's shared copy: the first with this value, or the member named by it. */
export function getConfig<T extends TableName>(name: T, value: unknown, column = 'Id'): Cells<T> | undefined {
  const body = loadLocalConfig(name) as unknown;
  if ((objectTables as readonly string[]).includes(name)) return (body as Record<string, Cells<T>>)?.[String(value)];
  return (body as Cells<T>[] | undefined)?.find(row => sameCell((row as Record<string, unknown>)[column], value));
}
