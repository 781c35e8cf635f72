/**
 * A table's rows, written column by column: that takes half the bytes and is read faster. A cell that a row does not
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

export function rowsOf(columns: Columns): object[] {
  const rows: Record<string, unknown>[] = (Object.values(columns)[0] ?? []).map(() => ({}));
  for (const [name, cells] of Object.entries(columns)) {
    if (isWhole(cells)) {
      let sum = 0;
      for (let i = 0; i < rows.length; i++) rows[i]![name] = sum += cells[i]!;
    } else for (let i = 0; i < rows.length; i++) if (cells[i] !== null) rows[i]![name] = cells[i];
  }
  return rows;
}
