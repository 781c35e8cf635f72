/**
 * A table's rows, written column by column: that takes half of the line and is read faster. A cell that a row does not
 * have is null. A column of whole numbers holds how much each is more than the one before.
 */
export type Columns = Record<string, unknown[]>;

const isWhole = (cells: unknown[]): cells is number[] => cells.every(Number.isSafeInteger);

export function columnsOf(rows: readonly object[]): Columns {
  const names = new Set(rows.flatMap(Object.keys));
  return Object.fromEntries(
    [...names].map(name => {
      const cells = rows.map(row => (row as Record<string, unknown>)[name] ?? null);
      return [name, isWhole(cells) ? cells.map((cell, i) => cell - (cells[i - 1] ?? 0)) : cells];
    }),
  );
}

function cellsOf(column: unknown[]): unknown[] {
  if (!isWhole(column)) return column;
  let sum = 0;
  return column.map(more => (sum += more));
}

export function rowsOf(columns: Columns): object[] {
  const names = Object.keys(columns);
  const cells = Object.values(columns).map(cellsOf);
  // Each row begins as a copy of the first. A wide one that gets its cells one by one becomes a dictionary, slow to copy.
  const first: Record<string, unknown> = Object.fromEntries(names.map((name, i) => [name, cells[i]![0]]));
  return (cells[0] ?? []).map((_, place) => {
    const row = { ...first };
    for (let i = 0; i < names.length; i++) {
      const cell = cells[i]![place];
      if (cell === null) delete row[names[i]!];
      else row[names[i]!] = cell;
    }
    return row;
  });
}
