/** Cuts a list into the rows of a grid that scrolls row by row. */
export function inRows<T>(entries: readonly T[], perRow: number): T[][] {
  return Array.from({ length: Math.ceil(entries.length / perRow) }, (_, row) =>
    entries.slice(row * perRow, (row + 1) * perRow),
  );
}
