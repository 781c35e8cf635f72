import { beforeEach, describe, expect, it, onTestFinished, vi } from 'vitest';
import { arrangeNow, build, fonts, game, Label, prefab, prefabs, ScrollView, setErrorSink } from '../../engine';
import { InfiniteCell, InfiniteCellEx } from './InfiniteCell';
import { Direction, InfiniteList, type InfiniteListDelegate } from './InfiniteList';
import { InfiniteListEx } from './InfiniteListEx';

const log: string[] = [];

class TestCell extends InfiniteCellEx {
  override UpdateContent(data: unknown) {
    log.push(`${this.dataIndex}=${data}`);
    if (data === 'broken') throw new Error('broken row');
  }
  override OnRecycleCell(position: number, count: number) {
    log.push(`-${this.dataIndex} at ${position} of ${count}`);
  }
}

const cellLayout = prefab(() => <row name="item_test" w={80} h={100} use={TestCell} />);

const newCell = () => cellLayout.create().get(TestCell)!;

/** Rows of 100 whose cells come at once. */
function owner(rows: unknown[], part: Partial<InfiniteListDelegate> = {}): InfiniteListDelegate {
  return {
    GetCellNumber: () => rows.length,
    GetCellSize: () => 100,
    GetCellIdentifer: () => 'test',
    GetCellView: () => newCell(),
    GetCellData: row => rows[row],
    ...part,
  };
}

function make(fields: Partial<InfiniteList> = {}, type: new () => InfiniteList = InfiniteList) {
  const node = build(<node name="list" w={400} h={250} use={[type, { ...fields }]} />);
  game.root.addChild(node);
  return node.get(InfiniteList)!;
}

const letters = (count: number) => Array.from({ length: count }, (_, i) => `r${i}`);
const cells = (list: InfiniteList) =>
  list.node
    .all(InfiniteCell)
    .filter(cell => cell.dataIndex >= 0)
    .sort((a, b) => a.dataIndex - b.dataIndex)
    .map(cell => cell.dataIndex);
const cellOf = (list: InfiniteList, row: number) => list.node.all(InfiniteCell).find(cell => cell.dataIndex === row)!;
const scroll = (list: InfiniteList, way: number) =>
  list.node.get(ScrollView)!.scrollTo(list.direction === Direction.vertical ? { y: way } : { x: way });

const errors = vi.spyOn(console, 'error').mockImplementation(() => {});

beforeEach(() => {
  game.root.clear();
  log.length = 0;
  errors.mockClear();
  setErrorSink(message => log.push(message));
});

const spaced = { spacing: 10, headPadding: 20, bottomPadding: 30, sidePadding: { x: 15, y: 5 } };

describe('recycling list', () => {
  it('keeps rows in their places that come while the first ones still rise', () => {
    const list = make(spaced);
    list.Init(owner(letters(30)));
    game.step(0.05);
    scroll(list, 900);
    for (let i = 0; i < 10; i++) game.step(0.05);
    for (const { node, dataIndex } of list.node.all(InfiniteCell).filter(cell => cell.dataIndex >= 0))
      expect([node.y, node.opacity]).toEqual([-(20 + dataIndex * 110), 255]);
  });

  it('fades the first rows in one after the other, whenever they come, and shows later ones at once', () => {
    const time = vi.spyOn(game, 'time', 'get').mockReturnValue(1000);
    const list = make();
    const light = () => cells(list).map(row => cellOf(list, row).node.opacity);
    list.Init(owner([]));
    time.mockReturnValue(5000);
    list.Init(owner(letters(30)));
    expect(light()).toEqual([0, 0, 0]);
    game.step(0.08);
    const [first = 0, second = 0, third] = light();
    expect([first > second, second > 0, third]).toEqual([true, true, 0]);
    time.mockReturnValue(5120);
    game.step(0.04);
    list.Reload();
    // Shown anew, a row that has faded in does not vanish again.
    expect([light()[0], light()[2]]).toEqual([255, 0]);
    time.mockReturnValue(6000);
    scroll(list, 900);
    expect(new Set(light())).toEqual(new Set([255]));
    time.mockRestore();
  });

  it('measures its rows again when a font changes their texts, even while it is hidden', () => {
    const template = build(<label size={20} maxWidth={100} />).get(Label)!;
    const heightOf = (text: string) => {
      template.text = text;
      return template.node.height;
    };
    const width = vi.spyOn(fonts, 'width');
    onTestFinished(() => {
      width.mockRestore();
      fonts.renew();
    });
    const arrive = (letter: number) => {
      width.mockReturnValue(letter);
      fonts.renew();
    };
    arrive(1);
    const list = make();
    list.Init(owner(['刚好六个字呀'], { GetCellSize: () => heightOf('刚好六个字呀') }));
    const length = () => list.node.get(ScrollView)!.content!.height;
    const twoLines = length();
    arrive(0.8);
    expect(length()).toBe(twoLines / 2);
    list.node.active = false;
    arrive(1);
    list.node.active = true;
    expect(length()).toBe(twoLines);
  });

  it('shows all rows in view when it has grown while it was hidden', () => {
    const list = make();
    list.Init(owner(letters(10)));
    scroll(list, 750);
    list.node.active = false;
    list.node.height = 590;
    list.node.active = true;
    expect(list.GetCurrentScrollOffset()!.y).toBe(410);
    expect(cells(list)).toEqual([4, 5, 6, 7, 8, 9]);
  });

  it('has cells only for the rows in view and moves them on while it scrolls', () => {
    const list = make(spaced);
    list.Init(owner(letters(5)));
    expect(cells(list)).toEqual([0, 1, 2]);
    expect(list.GetMaxScrollOffset()!.y).toBe(590 - 250);
    const { node } = cellOf(list, 1);
    // It is still on its way up.
    expect(node.y).toBeLessThan(-130);
    game.step(0.1);
    game.step(0.1);
    game.step(0.1);
    expect([node.x, node.y, node.width, node.height]).toEqual([15, -130, 380, 100]);
    log.length = 0;
    scroll(list, 5);
    expect(log).toEqual([]);
    const gone = cellOf(list, 0);
    scroll(list, 200);
    expect([cells(list), log]).toEqual([[1, 2, 3], ['3=r3']]);
    expect(cellOf(list, 3)).toBe(gone);
    scroll(list, 340);
    expect(cells(list)).toEqual([2, 3, 4]);
    expect([list.IsCellVisible(2), list.IsCellVisible(1), list.GetScrollPosOfCell(1)]).toEqual([
      true,
      false,
      { x: 0, y: 130 },
    ]);
  });

  it('leaves no cell that has lost its row where that row comes into view again', () => {
    const list = make();
    list.Init(owner(letters(10)));
    for (const way of [60, 110, 40]) scroll(list, way);
    const inView = list.node.all(InfiniteCell).filter(({ node }) => node.y > -250);
    expect(inView.map(({ dataIndex }) => dataIndex).sort()).toEqual([0, 1, 2]);
  });

  it('asks for no row of the former content when it grows in the frame in which it gets fewer rows', () => {
    const window = build(
      <column h={350}>
        <node name="header" w={400} h={100} />
        <node name="list" w={400} grow use={InfiniteList} />
      </column>,
    );
    game.root.addChild(window);
    const list = window.first(InfiniteList)!;
    const rows = letters(5);
    list.Init(owner(rows));
    log.length = 0;
    window.child('header')!.active = false;
    rows.length = 2;
    list.Reload(true);
    expect(log).toEqual(['0=r0', '1=r1']);
  });

  it('fills only rows that are still in view when the list shrinks while it is filled again', () => {
    const window = build(
      <column h={350}>
        <node name="header" w={400} h={200} active={false} />
        <node name="list" w={400} grow use={InfiniteList} />
      </column>,
    );
    game.root.addChild(window);
    const list = window.first(InfiniteList)!;
    // Cells that measure their texts put everything in place.
    const measure = (row: number) => {
      arrangeNow();
      return `r${row}`;
    };
    list.Init(owner(letters(5), { GetCellData: measure }));
    log.length = 0;
    window.child('header')!.active = true;
    list.Refresh();
    expect(log).toEqual(['0=r0', '1=r1']);
  });

  it('keeps its place when a page is added, and returns to the start otherwise', () => {
    const rows = letters(20);
    const list = make();
    list.Init(owner(rows));
    scroll(list, 800);
    rows.push(...letters(20));
    list.Reload(true);
    expect([list.GetCurrentScrollOffset()!.y, cells(list)]).toEqual([800, [7, 8, 9, 10]]);
    // Even under a finger that pulls it past its end.
    scroll(list, 0);
    game.touch.start(1, 0, 0);
    game.touch.move(1, 0, -100);
    const { y } = list.GetCurrentScrollOffset()!;
    expect(y).toBeLessThan(-20);
    rows.push('one more');
    list.Reload(true);
    expect(list.GetCurrentScrollOffset()!.y).toBeCloseTo(y);
    game.touch.end(1, 0, -100);
    scroll(list, 800);
    rows.length = 5;
    list.Reload(true);
    expect([list.GetCurrentScrollOffset()!.y, cells(list)]).toEqual([250, [2, 3, 4]]);
    list.Reload();
    expect([list.GetCurrentScrollOffset()!.y, cells(list)]).toEqual([0, [0, 1, 2]]);
    rows[1] = 'new';
    log.length = 0;
    list.Refresh();
    expect(log).toContain('1=new');
    rows.length = 0;
    list.Reload();
    expect(cells(list)).toEqual([]);
  });

  it('counts a vertical list from its end and a horizontal one from its start when it scrolls to a row', () => {
    const rows = owner(letters(40));
    const down = make();
    down.Init(rows);
    const across = make({ direction: Direction.horizontal });
    across.Init(rows);
    const at = (list: InfiniteList, row: number) => {
      list.ScrollToCell(row, 0);
      const { x, y } = list.GetCurrentScrollOffset()!;
      return list === down ? y : x;
    };
    expect([at(down, 0), at(down, 40), at(down, 39)]).toEqual([3750, 0, 3750 / 40]);
    expect([at(across, 39), at(across, 10), at(across, 0)]).toEqual([-3600, -900, 0]);
    at(across, 10);
    across.LimitScrollOffset();
    expect(across.GetCurrentScrollOffset()!.x).toBe(-900);
  });

  it('brings a row and its neighbours into view without cutting off the first one', () => {
    const [length, count] = [100, 40];
    const list = make();
    list.Init(owner(letters(count)));
    for (const height of [250, 640]) {
      list.node.height = height;
      const at = (row: number) => {
        list.ShowRow(row);
        return list.GetCurrentScrollOffset()!.y;
      };
      const end = length * count - height;
      expect([-1, 0, count - 1, count].map(at)).toEqual([0, 0, end, end]);
      const neighbours = height < 3 * length ? 0 : 1;
      for (let row = 0; row < count; row++) {
        const top = at(row);
        const seen = [top, top + height];
        expect(seen[0], `above row ${row}`).toBeLessThanOrEqual(length * Math.max(0, row - neighbours));
        expect(seen[1], `below row ${row}`).toBeGreaterThanOrEqual(length * Math.min(count, row + 1 + neighbours));
        if (top < end) expect(top % length).toBe(0);
      }
    }
  });

  it('never shows a row twice nor one that is gone, however late cells come', async () => {
    const rows = letters(40);
    const waiting: (() => void)[] = [];
    const made: TestCell[] = [];
    let fail = true;
    const list = make();
    list.Init(
      owner(rows, {
        GetCellView: row =>
          new Promise((resolve, reject) => {
            waiting.push(() =>
              fail && row === 1 ? reject(new Error('offline')) : resolve(made[made.push(newCell()) - 1]),
            );
          }),
      }),
    );
    const arrive = async () => {
      for (const run of waiting.splice(0).reverse()) run();
      await new Promise(resolve => setImmediate(resolve));
    };
    scroll(list, 1000);
    expect(waiting).toHaveLength(4);
    await arrive();
    expect(cells(list)).toEqual([9, 10, 11]);
    expect(errors).toHaveBeenCalledTimes(1);
    fail = false;
    scroll(list, 1100);
    rows.length = 2;
    list.Reload();
    await arrive();
    expect(cells(list)).toEqual([0, 1]);
    rows.push(...letters(10));
    list.Reload();
    list.node.height = 900;
    list.node.destroy();
    expect(waiting).not.toEqual([]);
    await arrive();
    expect(made.filter(cell => cell.valid)).toEqual([]);
  });

  it('waits while it is hidden, fits a new size, and one broken row leaves the others whole', () => {
    const list = make();
    list.node.active = false;
    list.Init(owner(['a', 'broken', 'c', 'd', 'e', 'f']));
    expect(log).toEqual([]);
    list.node.active = true;
    expect([log, errors.mock.calls.length]).toEqual([['0=a', '1=broken', '2=c'], 1]);
    list.node.setSize(300, 450);
    expect([cells(list), cellOf(list, 4).node.width]).toEqual([[0, 1, 2, 3, 4], 300]);
  });

  it('takes cells and their length from the layout', async () => {
    prefabs.add({ './item_late.prefab.tsx': async () => ({ default: cellLayout }) });
    const list = make({ cell: 'UI/item_late', spacing: 20 });
    const heard: unknown[] = [];
    list.CallBack = row => heard.push(row);
    list.setRows(['x', 'y', 'z']);
    await vi.waitFor(() => expect(log).toEqual(['0=x', '1=y', '2=z']));
    expect([list.GetScrollPosOfCell(2).y, cellOf(list, 0).node.width]).toEqual([240, 400]);
    cellOf(list, 2).CallBack('tapped');
    expect(heard).toEqual(['tapped']);
  });

  it('keeps the row that is read in its place when others come above it, and shows them at its top', () => {
    const list = make(spaced);
    const show = (rows: readonly string[]) =>
      list.setRows(
        rows,
        row => row,
        row => 100 + row.length,
      );
    const offset = () => list.GetCurrentScrollOffset()!.y;
    show(letters(20));
    const rows = ['new', ...letters(20)];
    show(rows);
    expect(offset()).toBe(0);
    scroll(list, 1000);
    const before = list.GetScrollPosOfCell(12).y - offset();
    // The log is full, and its last row makes room.
    show(['newer', ...rows.slice(0, -1)]);
    expect(list.GetScrollPosOfCell(13).y - offset()).toBe(before);
  });

  it('tells when it moves and comes to rest, and nothing for a touch that did not move it', () => {
    const list = make();
    list.Init(owner(letters(40)));
    const heard: string[] = [];
    list.OnScrollBegan(() => heard.push('began'));
    list.OnScrollEnded(() => heard.push('ended'));
    list.OnTouchEnded(() => heard.push('touch'));
    list.OnScrolling(() => {
      if (heard.at(-1) !== 'moves') heard.push('moves');
    });
    const touch = (way: number) => {
      game.touch.start(1, 0, 0);
      for (let i = 1; i <= 5; i++) {
        game.touch.move(1, 0, (way * i) / 5);
        game.step(1 / 60);
      }
      game.touch.end(1, 0, way);
      for (let i = 0; i < 200; i++) game.step(1 / 60);
    };
    touch(2);
    expect(heard).toEqual(['touch']);
    touch(100);
    expect(heard).toEqual(['touch', 'began', 'moves', 'touch', 'moves', 'ended']);
  });
});

describe('list with recycle notices', () => {
  it('keeps cells a little longer and tells each one when it leaves', () => {
    const list = make(spaced, InfiniteListEx);
    list.Init(owner(letters(10)));
    scroll(list, 180);
    expect(cells(list)[0]).toBe(0);
    log.length = 0;
    scroll(list, 190);
    expect([cells(list)[0], log[0]]).toEqual([1, '-0 at 0 of 10']);
    log.length = 0;
    list.Reload();
    expect(log.filter(line => line.startsWith('-'))).toEqual(['-3 at 2 of 10', '-2 at 1 of 10', '-1 at 0 of 10']);
  });
});
