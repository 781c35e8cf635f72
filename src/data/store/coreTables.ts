import { setTables } from '../../core/tables';
import type { TableOf } from '../tables';
import type { TableName } from './catalogue';
import type { Cells } from './cells';
import type { RowOf } from './createRow';
import * as lookups from './lookups';

type Types = { [T in TableName]: { table: TableOf<T>; row: RowOf<T>; cells: Cells<T> } };

declare module '../../core/tables' {
  interface TableTypes extends Types {}
}

/** Lets the core, which lies below the tables, read them. */
export function openToCore(): void {
  setTables(lookups);
}
