import type { TableName } from './catalogue';
import type { Cells, TableBody } from './cells';
import type { Table_Base } from './Table_Base';

/** What the store holds. Apart from the store itself, so that rows can look other rows up without importing it. */

/** Raw values by table name. */
export const tables = new Map<TableName, object>();

/** Table objects by name. Empty until the configuration has been loaded after sign-in. */
export const entities = new Map<TableName, Table_Base>();

/** Copies of the raw values, each made when first asked for and shared from then on. */
export const copies = new Map<TableName, object>();

/** A table's file, with the packed cells that the game wants typed already typed. */
export type LocalConfig<T extends TableName> = TableBody<T> extends unknown[] ? Cells<T>[] : TableBody<T>;

/** The shared copy of a table's raw value, or nothing before the tables are loaded. */
export function loadLocalConfig<T extends TableName>(name: T): LocalConfig<T> | undefined {
  let copy = copies.get(name);
  const raw = tables.get(name);
  if (!copy && raw) {
    copy = copyOf(raw);
    copies.set(name, copy);
  }
  return copy as LocalConfig<T> | undefined;
}

/** Plain data once more. Through JSON it would take long enough to hold up the window that asks first. */
function copyOf<T>(value: T): T {
  if (typeof value !== 'object' || value === null) return value;
  if (Array.isArray(value)) return value.map(copyOf) as T;
  const copy = { ...value };
  for (const key in copy) if (typeof copy[key] === 'object') copy[key] = copyOf(copy[key]);
  return copy;
}
