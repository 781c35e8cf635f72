import { Component, game, type Node, type Prefab, prefabs, register } from '../../engine';

/** Milliseconds after which half of the idle nodes go, again and again. */
const shrinkInterval = 30_000;

/** Marks the nodes that a pool made. */
export class PoolObject extends Component {
  static {
    register(PoolObject, 'PoolObject');
  }

  fromPool: Pool | undefined;
}

/** Idle nodes of one layout, kept for the next time such a node is needed. */
export class Pool {
  private prefab: Promise<Prefab> | undefined;
  /** Oldest first. */
  private objects: Node[] = [];

  /** `url` is the path inside the bundle of layouts, such as "UI/common/item_tools". */
  constructor(readonly url: string) {
    this.load().catch(() => {});
    const shrink = () => {
      this.shrink();
      game.after(shrinkInterval, shrink);
    };
    game.after(shrinkInterval, shrink);
  }

  /** Gives that many nodes, detached. Requests are served in the order in which they come. */
  async get(count = 1): Promise<Node[]> {
    const prefab = await this.load();
    const idle = this.objects.splice(0, count).reverse();
    return Array.from({ length: count }, (_, i) => (idle[i]?.valid ? idle[i] : this.make(prefab)));
  }

  /** Keeps a node for later. */
  retain(node: Node): void {
    if (!node.valid || this.objects.includes(node)) return;
    node.removeFromParent();
    this.objects.push(node);
  }

  /** A failed attempt fails everybody who waits for it; the next request tries again. */
  private load(): Promise<Prefab> {
    this.prefab ??= prefabs.load(this.url).catch(error => {
      this.prefab = undefined;
      throw error;
    });
    return this.prefab;
  }

  private make(prefab: Prefab): Node {
    const node = prefab.create();
    // A pooled widget is found by its name when it goes back.
    node.name ||= this.url.slice(this.url.lastIndexOf('/') + 1);
    node.add(PoolObject, { fromPool: this });
    return node;
  }

  private shrink(): void {
    const gone = this.objects.splice(Math.floor(this.objects.length / 2));
    for (const node of gone) node.destroy();
  }
}

/** All pools by the path of their layout. */
export class ObjectPool {
  static readonly instance = new ObjectPool();

  private readonly pools = new Map<string, Pool>();

  get(url: string, count = 1): Promise<Node[]> {
    let pool = this.pools.get(url);
    if (!pool) {
      pool = new Pool(url);
      this.pools.set(url, pool);
    }
    return pool.get(count);
  }

  /** Gives a node back to the pool that made it. One that no pool made is destroyed. */
  nodeBackToPool(node: Node | null | undefined): void {
    if (!node?.valid) return;
    const pool = node.get(PoolObject)?.fromPool;
    if (pool) pool.retain(node);
    else node.destroy();
  }
}

/** A widget that cleans up before its node waits in a pool. It is registered under the name of its layout. */
export interface PooledWidget {
  beforeBackToPool?(): void;
}

export function getPoolNodeByUrl(url: string, count = 1): Promise<Node[]> {
  return ObjectPool.instance.get(url, count);
}

/** Lets the node's widget clean up, then gives the node back. */
export function nodeBackToPool(node: Node | null | undefined): void {
  if (!node?.valid) return;
  (node.get(node.name) as PooledWidget | null)?.beforeBackToPool?.();
  ObjectPool.instance.nodeBackToPool(node);
}

/** Gives back every child, the last first. */
export function nodeChildrenBackToPool(parent: Node | null | undefined): void {
  for (const child of [...(parent?.children ?? [])].reverse()) nodeBackToPool(child);
}
