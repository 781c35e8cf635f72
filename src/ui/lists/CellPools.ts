import type { InfiniteCell } from './InfiniteCell';

/** Cells out of view, by identifier. The one that left last comes back first. */
export class CellPools {
  private readonly pools = new Map<string, InfiniteCell[]>();

  take(identifier: string): InfiniteCell | undefined {
    const pool = this.pools.get(identifier);
    for (let cell = pool?.pop(); cell; cell = pool!.pop()) if (cell.valid) return cell;
    return undefined;
  }

  put(cell: InfiniteCell): void {
    cell.dataIndex = -1;
    const pool = this.pools.get(cell.cellIdentifier);
    if (pool) pool.push(cell);
    else this.pools.set(cell.cellIdentifier, [cell]);
  }

  destroy(): void {
    for (const pool of this.pools.values()) for (const cell of pool) cell.node.destroy();
    this.pools.clear();
  }
}
