/** Where the rows of a list lie along its axis. Distances count from the beginning of the content. */
export class RowSpans {
  static readonly none = new RowSpans(0, () => 0, { spacing: 0, head: 0, bottom: 0 });

  private readonly lengths: number[] = [];
  private readonly ends: number[] = [];
  /** Length of the whole content. */
  readonly total: number;

  constructor(
    readonly count: number,
    lengthOf: (row: number) => number,
    { spacing, head, bottom }: { spacing: number; head: number; bottom: number },
  ) {
    let end = head;
    for (let row = 0; row < count; row++) {
      const length = lengthOf(row);
      end += length + (row > 0 ? spacing : 0);
      this.lengths.push(length);
      this.ends.push(end);
    }
    this.total = end + bottom;
  }

  length(row: number): number {
    return this.lengths[row] ?? 0;
  }

  end(row: number): number {
    return this.ends[row] ?? 0;
  }

  start(row: number): number {
    return this.end(row) - this.length(row);
  }

  /** The first row that ends at or behind a position, else the last one; −1 without rows. */
  at(position: number): number {
    let low = 0;
    let high = this.count - 1;
    while (low < high) {
      const middle = (low + high) >> 1;
      if (this.ends[middle]! >= position) high = middle;
      else low = middle + 1;
    }
    return high;
  }
}
