import { tableClasses } from '../tables';
import type { TableName } from './catalogue';
import { entities, tables } from './state';
import { Table_Base } from './Table_Base';

/** Builds the table objects. */
export class TableData {
  static readonly Instance = new TableData();

  /** All tables in their fixed order: while one is built, its rows find the rows of the tables before it. */
  init(): void {
    entities.clear();
    for (const [name, raw] of tables) {
      const tableClass = (tableClasses as Partial<Record<TableName, typeof Table_Base>>)[name] ?? Table_Base;
      entities.set(name, new tableClass(raw, name));
    }
  }
}
