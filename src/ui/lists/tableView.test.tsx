import { beforeEach, expect, it } from 'vitest';
import { build, game, prefab, prefabs, ScrollView } from '../../engine';
import { run } from '../fixture';
import { InfiniteCell } from './InfiniteCell';
import { InfiniteList } from './InfiniteList';
import { DirectType, TableView, TableViewCell } from './TableView';

const log: string[] = [];

class TestCell extends TableViewCell {
  override updateData(index: number, data: unknown, extendData: unknown) {
    log.push(`${index}=${data}${extendData ?? ''}`);
  }
}

const layout = prefab(() => <node name="item_test" w={100} h={100} use={TestCell} />);

function table(fields: Partial<TableView> = {}): TableView {
  const node = build(<scroll w={600} h={600} use={[TableView, { m_item: layout, ...fields }]} />);
  game.root.addChild(node);
  return node.get(TableView)!;
}

const letters = (count: number) => Array.from({ length: count }, (_, i) => `r${i}`);
const rows = (view: TableView) => [...view.getShowNodes().keys()].sort((a, b) => a - b);

beforeEach(() => {
  game.root.clear();
  log.length = 0;
});

it('places rows of one size, reuses hidden cells and leaves those in view alone', () => {
  const view = table({ m_spaceing: 10, m_headEndGap: 20 });
  view.setData(letters(10));
  view.reloadData();
  expect([rows(view), view.getContainerSize().height]).toEqual([[0, 1, 2, 3, 4, 5], 1130]);
  const top = view.getShowNodes().get(1)!.node;
  for (let i = 0; i < 5; i++) game.step(0.1);
  expect(top.y + (1 - top.anchorY) * top.height).toBe(-130);
  const count = view.node.all(TestCell).length;
  log.length = 0;
  view.setContainerOffset(10.9);
  expect(log).toEqual([]);
  view.setContainerOffset(240);
  expect([rows(view), log]).toEqual([
    [2, 3, 4, 5, 6, 7],
    ['6=r6', '7=r7'],
  ]);
  expect(view.node.all(TestCell)).toHaveLength(count);
  view.scrollTo(1, 0);
  expect(view.getContainerOffset()).toBe(130);
  view.setData(letters(3));
  view.reloadData();
  expect([rows(view), view.getContainerSize().height]).toEqual([[0, 1, 2], 620]);
});

it('fills rows again at every reload, even where the view stands still', () => {
  const view = table();
  view.setExtendData('!');
  view.setData(['a', 'b']);
  view.reloadData();
  view.setData(['c', 'd']);
  log.length = 0;
  view.reloadData();
  expect(log).toEqual(['0=c!', '1=d!']);
  view.updateItemData(1, 'e');
  view.updateItemData(7, 'f');
  expect([log.at(-1), view.getData()]).toEqual(['1=e!', ['c', 'e']]);
});

it('keeps its place through a new size, in both directions', () => {
  for (const m_director of [DirectType.VERTICAL, DirectType.HORIZONTAL]) {
    const view = table({ m_director });
    view.setData(letters(40));
    view.reloadData();
    view.setContainerOffset(1500);
    view.setViewSize({ width: 400, height: 400 });
    expect([view.getContainerOffset(), rows(view)[0]]).toEqual([1500, 14]);
    view.setScrollEanble(false);
    const { vertical, horizontal } = view.node.get(ScrollView)!;
    expect(vertical || horizontal).toBe(false);
  }
});

it('tells which row was tapped', () => {
  const view = table();
  const taps: unknown[] = [];
  view.setClickCallback((...tap) => taps.push(tap));
  view.setData(letters(3));
  view.reloadData();
  view.getShowNodes().get(2)!.doClickCellItem();
  expect(taps).toEqual([[2, 'r2']]);
});

it('carries out a scroll that was asked for while the layout of the cells was loading, as a list does', async () => {
  class ListCell extends InfiniteCell {}
  prefabs.add({
    'x/item_late_row.prefab.tsx': async () => ({ default: layout }),
    'x/item_late_cell.prefab.tsx': async () => ({ default: prefab(() => <node w={100} h={100} use={ListCell} />) }),
  });
  const view = table({ m_item: 'item_late_row' });
  view.setData(letters(150));
  view.reloadData();
  view.scrollTo(10);
  view.scrollTo(40, 0.1);
  const node = game.root.addChild(build(<node w={600} h={600} use={[InfiniteList, { cell: 'item_late_cell' }]} />));
  const list = node.get(InfiniteList)!;
  list.setRows(letters(150));
  list.ScrollToCell(0);
  await run(0.5);
  expect([view.getContainerOffset(), list.GetCurrentScrollOffset()!.y]).toEqual([4000, 14400]);
});
