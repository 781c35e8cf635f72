import * as battle from '../rows/battle';
import * as cards from '../rows/cards';
import * as fish from '../rows/fish';
import * as heroes from '../rows/heroes';
import * as items from '../rows/items';
import * as pay from '../rows/pay';
import * as seasons from '../rows/seasons';
import * as talents from '../rows/talents';
import * as tasks from '../rows/tasks';
import * as tower from '../rows/tower';
import { catalogue, type TableName } from './catalogue';
import type { Cells } from './cells';
import { Row_Base } from './Row_Base';

/** The row classes that know more than their cells, exported as "Row_" and the table's name. */
const rowClasses = {
  ...battle,
  ...cards,
  ...fish,
  ...heroes,
  ...items,
  ...pay,
  ...seasons,
  ...talents,
  ...tasks,
  ...tower,
};

type RowClasses = typeof rowClasses;

/** The row object of a table. */
export type RowOf<T extends TableName> = `Row_${T}` extends keyof RowClasses
  ? RowClasses[`Row_${T}`] extends (new (
      config: never,
    ) => infer R extends Row_Base<object>)
    ? R
    : never
  : Row_Base<Cells<T>>;

/** Whether a table's rows know no more than their cells. */
export function isPlain(name: TableName): boolean {
  return !Object.hasOwn(rowClasses, `Row_${name}`);
}

/** A new row object over a raw row, or nothing for a name that is no table. */
export function createRow<T extends TableName>(name: T, raw: object): RowOf<T>;
export function createRow(name: string, raw: object): Row_Base | undefined;
export function createRow(name: string, raw: object): Row_Base | undefined {
  if (!Object.hasOwn(catalogue, name)) return undefined;
  const rowClass = (rowClasses as Record<string, unknown>)[`Row_${name}`] ?? Row_Base;
  return new (rowClass as new (config: object) => Row_Base)(raw);
}
