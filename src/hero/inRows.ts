/** Cuts a list into the rows of a grid that scrolls row by row. */
export function inRows<T>(entries: readonly T[], length = 4): T[][] {
  return Array.from({ length: Math.ceil(entries.length / length) }, (_, i) =>
    entries.slice(i * length, (i + 1) * length),
  );
}
