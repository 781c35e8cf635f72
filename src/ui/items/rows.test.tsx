import { beforeEach, expect, it, vi } from 'vitest';
import { SMALL_PREFEB } from '../../core/Enums';
import { loadRows } from '../../data/fixture';
import { assets, game, headlessHost, Label, Node, prefab, prefabs, setErrorSink, setHost } from '../../engine';
import { bindItems } from './bindItems';
import { fillNodeFromPool } from './fillNodeFromPool';
import equipLayout from './item_equip.prefab';
import toolsLayout from './item_tools.prefab';

let container: Node;

async function settle(): Promise<void> {
  for (let i = 0; i < 5; i++) {
    for (let j = 0; j < 40; j++) await Promise.resolve();
    game.step(0.05);
  }
}

const shown = () => container.children.filter(({ active }) => active);
const icons = () =>
  shown()
    .map(({ name }) => name.replace('item_', ''))
    .join(' ');
const counts = () => shown().map(child => child.find('num')?.get(Label)?.text);

beforeEach(() => {
  setHost(headlessHost());
  setErrorSink(() => {});
  assets.source = { json: async () => ({}), image: async () => null, address: file => file };
  prefabs.define('item_tools', toolsLayout);
  prefabs.define('item_equip', equipLayout);
  prefabs.define(
    'item_li',
    prefab(() => <node name="item_li" />),
  );
  const item = { Name: '金币', Icon: 'Items/coin', Quality: 1, ResType: 0 };
  loadRows({
    ItemCfg: [33, 195, 7].map(Id => ({ Id, ...item })),
    EquipCfg: [{ Id: 100_001, Name: '剑', Icon: 'Equip/a', Quality: 2, BaseAttrValue: '', AddAttrValue: '' }],
  });
  game.root.clear();
  container = game.root.addChild(new Node('list'));
});

it('a list of items becomes icons; the next list uses them again as far as they fit', async () => {
  await Promise.all([bindItems(container, '33:800;195:20'), settle()]);
  expect([icons(), counts()]).toEqual(['tools tools', ['800', '20']]);
  const first = [...container.children];
  const list = [
    { key: 7, value: 5 },
    { Id: 33, num: 6 },
  ];
  await Promise.all([bindItems(container, list), settle()]);
  expect([container.children, counts()]).toEqual([first, ['5', '6']]);
  await Promise.all([bindItems(container, [{ key: 100_001, value: 1 }, list[0]!]), settle()]);
  expect(icons()).toBe('equip tools');
  await Promise.all([bindItems(container, []), settle()]);
  expect(icons()).toBe('');
});

it('of two lists in a row the last one stays, and a closed window gets none', async () => {
  void bindItems(container, '33:1;195:2;7:3');
  void bindItems(container, '7:4');
  await settle();
  expect(counts()).toEqual(['4']);
  const binding = bindItems(container, '33:1;195:2');
  container.destroy();
  await settle();
  await binding;
});

it.each([
  [3, 5, 1, 6],
  [9, 5, 1, 6],
  [4, 0, 1, 1],
  [0, 2, 0, 2],
])('a container of %i is filled with %i behind %i', async (before, count, offset, after) => {
  for (let i = 0; i < before; i++) container.addChild(new Node(`old ${i}`));
  const kept = container.children.slice(0, offset);
  expect(await fillNodeFromPool(SMALL_PREFEB.item_li, container, count, offset)).toBe(true);
  expect(container.children).toHaveLength(after);
  expect(container.children.slice(0, offset)).toEqual(kept);
});

it('filling ends without a layout and without a container that is open', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  container.addChild(new Node('surplus'));
  await expect(fillNodeFromPool('UI/nowhere', container, 2)).rejects.toThrow('加载失败');
  container.active = false;
  expect(await fillNodeFromPool(SMALL_PREFEB.item_li, container, 2)).toBe(false);
});

it('of two calls under way the later one decides what a container holds', async () => {
  const calls = [3, 0].map(count => fillNodeFromPool(SMALL_PREFEB.item_li, container, count));
  expect(await Promise.all(calls)).toEqual([false, true]);
  expect(container.children).toHaveLength(0);
});

it('a full container that is destroyed later in the same frame is not handed to the caller', async () => {
  container.addChild(new Node('old'));
  const filled = fillNodeFromPool(SMALL_PREFEB.item_li, container, 1);
  container.destroy();
  expect(await filled).toBe(false);
});
