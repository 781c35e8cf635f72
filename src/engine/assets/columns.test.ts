import { expect, it } from 'vitest';
import { buildTables } from '../../../content';
import { columnsOf, rowsOf } from './columns';

it('bring every row of every table back', () => {
  const lists = Object.entries(buildTables()).filter(([, table]) => Array.isArray(table));
  expect(lists.length).toBeGreaterThan(100);
  for (const [name, rows] of lists) {
    expect(rowsOf(JSON.parse(JSON.stringify(columnsOf(rows as object[])))), name).toEqual(rows);
  }
});
