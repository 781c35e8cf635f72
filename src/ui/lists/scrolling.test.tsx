import { beforeEach, describe, expect, it } from 'vitest';
import { COMMON_MSG } from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { arrangeNow, build, game, ScrollView } from '../../engine';
import { item_scroll_dc } from './item_scroll_dc';
import { SuperPageView } from './SuperPageView';

beforeEach(() => game.root.clear());

describe('carousel', () => {
  function carousel(count: number, circlePage = true) {
    const taps: number[] = [];
    const node = build(
      <node x={375} y={600} w={700} h={400} use={SuperPageView}>
        <node name="content" w={700} h={400}>
          {Array.from({ length: count }, (_, i) => (
            <button name={`${i}`} w={200} h={300} click={() => taps.push(i)} />
          ))}
        </node>
      </node>,
    );
    game.root.addChild(node);
    const view = node.get(SuperPageView)!;
    const seen: number[] = [];
    view.init_data({ deltaX: 220, scrollSpeed: 300, minScale: 0.8, circlePage, cb: index => seen.push(index) });
    const childs = [...node.child('content')!.children];
    return { view, seen, taps, childs, xs: () => childs.map(child => Math.round(child.x)) };
  }
  const drag = (way: number) => {
    game.touch.start(1, 375, 600);
    for (let i = 1; i <= 10; i++) game.touch.move(1, 375 + (way * i) / 10, 600);
    game.touch.end(1, 375 + way, 600);
  };
  const run = (seconds: number) => {
    for (let i = 0; i < seconds * 60; i++) game.step(1 / 60);
  };

  it('puts the children around the middle: the further, the higher, smaller and deeper', () => {
    const { xs, childs } = carousel(5);
    expect(xs()).toEqual([0, 220, 440, -440, -220]);
    expect([childs[2]!.y, childs[2]!.scaleX, childs[0]!.scaleX, childs[0]!.z > childs[1]!.z]).toEqual([
      440,
      0.8,
      1,
      true,
    ]);
  });

  it('glides to the nearest child after a drag, tells so, and takes no drag for a tap', () => {
    const { view, xs, seen, taps } = carousel(5);
    let ends = 0;
    EventMgr.Instance.GameEvent.Register(COMMON_MSG.PAGEVIEW_TOUCH_END, () => ends++, view);
    drag(190);
    expect([ends, seen]).toEqual([1, [0, 4]]);
    run(1);
    expect([view.currentIndex, xs()]).toEqual([4, [220, 440, -440, -220, 0]]);
    drag(3);
    expect([taps, ends]).toEqual([[4], 1]);
  });

  it('wraps, and comes to rest whatever its length and the frame rate', () => {
    const { view, xs } = carousel(5);
    view.scrollToLeft();
    game.step(0.5);
    run(1);
    expect([view.currentIndex, xs()[4]]).toEqual([4, 0]);
    view.scrollToRight();
    run(1);
    expect(xs()[0]).toBe(0);
    const single = carousel(1);
    single.view.scrollToRight();
    run(3);
    expect(single.xs()).toEqual([0]);
  });

  it('stops at its ends when it does not wrap', () => {
    const { view, xs } = carousel(3, false);
    drag(200);
    run(1);
    expect(xs()).toEqual([0, 220, 440]);
    for (let i = 0; i < 4; i++) {
      drag(-180);
      run(1);
    }
    expect([view.currentIndex, xs()]).toEqual([2, [-440, -220, 0]]);
  });

  it('shows the current child with its neighbours', () => {
    const { view, childs } = carousel(5);
    expect(view.calculateIdxList(0, 10, 2)).toEqual([0, 9, 1, 8, 2]);
    view.checkChildVisible(0);
    expect(childs.map(child => child.opacity > 0)).toEqual([true, true, false, false, true]);
  });
});

describe('fading of what is out of view', () => {
  it('hides rows outside, even those of a long section, and lets go of what leaves the list', () => {
    const node = build(
      <scroll w={300} h={250} use={item_scroll_dc}>
        <column name="content">
          <node name="a" w={300} h={100} opacity={128} />
          <column name="section">
            {Array.from({ length: 6 }, (_, i) => (
              <node name={`s${i}`} w={300} h={100} />
            ))}
          </column>
          <node name="b" w={300} h={100} />
        </column>
      </scroll>,
    );
    game.root.addChild(node);
    const shown = () =>
      ['a', 's0', 's1', 's2', 's3', 's4', 's5', 'b'].filter(name => (node.find(name)?.opacity ?? 0) > 0).join(' ');
    game.step(0.02);
    game.step(0.02);
    expect(shown()).toBe('a s0 s1');
    node.get(ScrollView)!.scrollTo({ y: 450 });
    expect(shown()).toBe('s3 s4 s5');
    node.get(ScrollView)!.scrollTo({ y: 0 });
    expect([shown(), node.find('a')!.opacity]).toEqual(['a s0 s1', 128]);
    const gone = node.find('s5')!;
    gone.removeFromParent();
    expect(gone.opacity).toBe(255);
    node.find('section')!.clear();
    arrangeNow();
    game.step(0.02);
    expect(shown()).toBe('a b');
  });

  it('shows cells of a long list that are used again one after the other in a short one', () => {
    const node = build(
      <scroll w={300} h={250} use={item_scroll_dc}>
        <grid name="content" w={300} columns={3}>
          {Array.from({ length: 30 }, () => (
            <node w={100} h={100} />
          ))}
        </grid>
      </scroll>,
    );
    game.root.addChild(node);
    const cells = node.find('content')!.children;
    const frames = () => [1, 2].map(() => game.step(0.02));
    frames();
    for (const cell of cells) cell.active = false;
    frames();
    for (const cell of cells.slice(0, 6)) {
      cell.active = true;
      frames();
    }
    expect(cells.slice(0, 6).map(({ opacity }) => opacity)).toEqual(Array(6).fill(255));
  });
});
