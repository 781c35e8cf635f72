import { describe, expect, it, vi } from 'vitest';
import { Component, game, Node, prefabs, register } from '../../engine';
import { nodeBackToPool, nodeChildrenBackToPool, ObjectPool, Pool } from './ObjectPool';

const widget = { create: () => new Node('item_coin'), pictures: () => [], carries: () => false, hasChild: () => false };
prefabs.define('item_coin', widget);

/** A pool with `count` idle nodes, oldest first. */
async function filled(count: number) {
  const pool = new Pool('UI/item_coin');
  const nodes = await pool.get(count);
  for (const node of nodes) pool.retain(node);
  return { pool, nodes };
}

describe('pool', () => {
  it('hands out the oldest idle nodes, then new ones, and none that was destroyed', async () => {
    const { pool, nodes } = await filled(3);
    nodes[1]!.destroy();
    const given = await pool.get(5);
    expect(new Set(given).size).toBe(5);
    expect([given[0], given[2]]).toEqual([nodes[2], nodes[0]]);
    expect(given.every(node => node.valid && !node.parent)).toBe(true);
  });

  it('keeps half of its idle nodes every 30 seconds, the oldest ones', async () => {
    const { nodes } = await filled(7);
    const left = () => nodes.filter(node => node.valid);
    game.step(29);
    expect(left()).toHaveLength(7);
    game.step(1);
    expect(left()).toEqual(nodes.slice(0, 3));
    for (const expected of [1, 0]) {
      game.step(30);
      expect(left()).toHaveLength(expected);
    }
  });

  it('takes a node back only once', async () => {
    const { pool, nodes } = await filled(1);
    pool.retain(nodes[0]!);
    const [first, second] = await pool.get(2);
    expect(first).not.toBe(second);
  });

  it('serves everybody who waits for the layout, and tries again after a failure', async () => {
    const load = vi.fn().mockRejectedValueOnce(new Error('offline')).mockResolvedValue({ default: widget });
    prefabs.add({ './item_late.prefab.tsx': load });
    const waiting = [ObjectPool.instance.get('UI/item_late'), ObjectPool.instance.get('UI/item_late', 2)];
    await expect(waiting[0]).rejects.toThrow('offline');
    await expect(waiting[1]).rejects.toThrow('offline');
    expect(await ObjectPool.instance.get('UI/item_late', 2)).toHaveLength(2);
    expect(load).toHaveBeenCalledTimes(2);
  });
});

describe('giving nodes back', () => {
  it('lets the widget of that name clean up, and destroys what no pool made', async () => {
    const cleaned: string[] = [];
    class item_coin extends Component {
      static {
        register(item_coin, 'item_coin');
      }
      beforeBackToPool() {
        cleaned.push(this.node.name);
      }
    }
    const parent = new Node();
    const [coin] = await ObjectPool.instance.get('UI/item_coin');
    coin!.add(item_coin);
    const stranger = new Node('stranger');
    parent.addChild(coin!);
    parent.addChild(stranger);
    nodeChildrenBackToPool(parent);
    nodeBackToPool(null);
    nodeBackToPool(stranger);
    expect([parent.children.length, coin!.valid, stranger.valid, cleaned]).toEqual([0, true, false, ['item_coin']]);
    expect((await ObjectPool.instance.get('UI/item_coin'))[0]).toBe(coin);
  });
});
