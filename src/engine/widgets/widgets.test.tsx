import { beforeEach, describe, expect, it } from 'vitest';
import {
  arrangeNow,
  Button,
  build,
  Component,
  clickOf,
  EditBox,
  game,
  Layout,
  type Node,
  ProgressBar,
  register,
  ScrollView,
  Slider,
  setErrorSink,
  Toggle,
  ToggleGroup,
} from '../index';
import type { Element } from '../jsx/element';

const errors: string[] = [];

function show(element: Element): Node {
  const node = build(element);
  game.root.addChild(node);
  arrangeNow();
  return node;
}

function tap(node: Node, dx = 0): void {
  const { x, y } = node.worldPosition;
  game.touch.start(1, x, y);
  game.touch.end(1, x + dx, y);
}

/** Phones give every touch a number of its own. */
let finger = 1;

/** A finger that stays on the glass. Gives what lifts it. */
function drag(from: { x: number; y: number }, dx: number, dy: number, steps = 5): () => void {
  const id = ++finger;
  game.touch.start(id, from.x, from.y);
  for (let i = 1; i <= steps; i++) {
    game.touch.move(id, from.x + (dx * i) / steps, from.y + (dy * i) / steps);
    game.step(1 / 60);
  }
  return () => game.touch.end(id, from.x + dx, from.y + dy);
}

beforeEach(() => {
  game.root.clear();
  errors.length = 0;
  setErrorSink(message => errors.push(message));
});

describe('button', () => {
  class Panel extends Component {
    static {
      register(Panel, 'Panel');
    }
    heard: string[] = [];
    hear(event: { target: Node }, data: string) {
      this.heard.push(`${event.target.name} ${data}`);
    }
  }

  it('calls its events in order after the hook of a story, finds handlers by name and survives missing ones', () => {
    const window = show(
      <node use={Panel} x={100} y={100}>
        <button name="b" w={80} h={40} click={[clickOf(Panel, 'hear', 'one'), { component: 'Panel', handler: 'no' }]} />
      </node>,
    );
    const button = window.child('b')!.get(Button)!;
    const { heard } = window.get(Panel)!;
    button.dramaClick = () => heard.push('story');
    button.clickEvents.push({ handler: (_touch, data) => heard.push(data), data: 'function' });
    tap(button.node);
    expect(heard).toEqual(['story', 'b one', 'function']);
    expect(errors).toEqual(['click on "b"']);
  });

  it('answers to a finger beside it when it is small, unless another control lies there', () => {
    const taps: string[] = [];
    const press = (name: string) => () => taps.push(name);
    const row = show(
      <button x={200} y={200} w={400} h={100} click={press('row')}>
        <button x={-100} w={40} h={40} click={press('small')} />
        <button x={-40} w={40} h={40} click={press('next')} />
      </button>,
    );
    for (const x of [60, 100, 128, 141, 180, 300]) {
      game.touch.start(1, x, 235);
      game.touch.end(1, x, 235);
      game.step(0.1);
    }
    expect(taps).toEqual(['small', 'small', 'small', 'next', 'next', 'row']);
    row.destroy();
  });

  it('rests after a tap without touching `interactable`, and forgets a finger that slides off', () => {
    const taps: number[] = [];
    const node = show(<button x={100} y={100} w={80} h={40} rest={2} click={() => taps.push(game.time)} />);
    const button = node.get(Button)!;
    tap(node);
    button.interactable = false;
    game.step(1);
    button.interactable = true;
    tap(node);
    expect(taps).toHaveLength(1);
    game.step(1.1);
    tap(node, 200);
    expect(taps).toHaveLength(1);
    tap(node);
    game.step(2.1);
    button.interactable = false;
    tap(node);
    expect(taps).toHaveLength(2);
    game.step(2.1);
    expect(button.interactable).toBe(false);
    // Nor does one that is switched off under the finger.
    button.interactable = true;
    game.touch.start(1, 100, 100);
    button.interactable = false;
    game.touch.end(1, 100, 100);
    expect(taps).toHaveLength(2);
  });

  it('is pressed for listeners of its node, shrinks to 0.8 and comes back, whatever one of them throws', () => {
    const node = show(<button x={100} y={100} w={80} h={40} scale={2} />);
    const button = node.get(Button)!;
    const pressed: boolean[] = [];
    node.on('touch-end', () => {
      throw new Error('no');
    });
    node.on('touch-end', () => pressed.push(button.pressed));
    game.touch.start(1, 100, 100);
    game.step(0.2);
    expect(node.scaleX).toBeCloseTo(1.6);
    // Outside the shrunken button, inside the one that was touched.
    game.touch.end(1, 177, 100);
    game.step(0.2);
    expect([pressed, button.pressed, node.scaleX]).toEqual([[true], false, 2]);
    expect(errors).toEqual(['listener of "touch-end"']);
  });
});

describe('toggle', () => {
  it('turns over after its click events; silent changes and groups tell nobody; a tap is heard once', () => {
    const log: unknown[] = [];
    Toggle.sound = () => log.push('click');
    const row = show(
      <node x={100} y={100}>
        <toggle name="a" w={40} h={40} click={() => log.push(a.checked)} turned={on => log.push(`a ${on}`)}>
          <node name="Checkmark" />
        </toggle>
        <toggle name="b" x={100} w={40} h={40} checked turned={on => log.push(`b ${on}`)} />
      </node>,
    );
    const [a, b] = row.all(Toggle) as [Toggle, Toggle];
    expect(a.node.child('Checkmark')!.active).toBe(false);
    tap(a.node);
    expect(log.splice(0)).toEqual([false, 'a true']);
    expect(a.node.child('Checkmark')!.active).toBe(true);
    const group = row.add(ToggleGroup);
    b.setSilently(false);
    game.step(0.1);
    tap(b.node);
    expect([a.checked, group.checked === b, log.splice(0)]).toEqual([false, true, ['b true', 'click']]);
    game.step(0.1);
    tap(b.node);
    expect(b.checked).toBe(true);
  });
});

describe('layout', () => {
  const places = (node: Node) => node.children.map(child => [child.x, child.y, child.width, child.height]);

  it('hugs its children, shares spare room and follows every change', () => {
    const column = show(
      <column ax={0} ay={1} w={300} padding={10} gap={5}>
        <node w={100} h={20} />
        <row stretch gap={10}>
          <node w={50} h={30} />
          <node grow h={10} />
          <node grow={2} h={10} />
        </row>
        <node h={10} stretch active={false} />
      </column>,
    );
    expect([column.width, column.height]).toEqual([300, 75]);
    expect(places(column).slice(0, 2)).toEqual([
      [150, -20, 100, 20],
      [150, -50, 280, 30],
    ]);
    expect(places(column.children[1]!)).toEqual([
      [-115, 0, 50, 30],
      [-45, 0, 70, 10],
      [70, 0, 140, 10],
    ]);
    column.children[2]!.active = true;
    column.children[0]!.height = 40;
    game.step(0.1);
    expect(column.height).toBe(110);
    column.children[0]!.destroy();
    column.get(Layout)!.apply();
    expect(column.height).toBe(65);
  });

  it('gives a column the height of texts that wrap at its width', () => {
    const column = show(
      <column w={100}>
        <label stretch fit="wrap" size={20} text="一二三四五六七八九十" />
      </column>,
    );
    expect(column.height).toBe(52);
  });

  it('fills grids from any corner and keeps nodes at the edges', () => {
    const cells = Array.from({ length: 5 }, () => <node w={20} h={10} />);
    const grid = show(
      <grid ax={0} ay={0} w={70} gap={5} fromBottom>
        {cells}
      </grid>,
    );
    expect(grid.height).toBe(25);
    expect(places(grid).map(([x, y]) => [x, y])).toEqual([
      [10, 5],
      [35, 5],
      [60, 5],
      [10, 20],
      [35, 20],
    ]);
    const centred = show(
      <grid ax={0} ay={1} columns={3} gap={5} centreLast>
        {cells}
      </grid>,
    );
    expect(places(centred).map(([x]) => x)).toEqual([10, 35, 60, 22.5, 47.5]);
    const short = show(
      <grid ax={0} ay={1} w={200} columns={8} gap={5} justify="center" centreLast>
        {cells}
      </grid>,
    );
    expect(places(short).map(([x]) => x)).toEqual([50, 75, 100, 125, 150]);
    const frame = show(
      <node w={200} h={100}>
        <node w={20} h={20} margins={{ right: -5, top: 10 }} />
        <node h={20} margins={{ left: 10, right: 30, y: 3 }} />
      </node>,
    );
    expect(places(frame)).toEqual([
      [95, 30, 20, 20],
      [-10, 3, 160, 20],
    ]);
    frame.setSize(100, 100);
    arrangeNow();
    expect(places(frame)[0]).toEqual([45, 30, 20, 20]);
  });
});

describe('scroll view', () => {
  function list() {
    let taps = 0;
    const node = show(
      <scroll x={100} y={100} w={200} h={100}>
        <column w={200}>
          {Array.from({ length: 10 }, (_, i) => (
            <button name={`${i}`} w={200} h={50} click={() => taps++} />
          ))}
        </column>
      </scroll>,
    );
    const view = node.get(ScrollView)!;
    // Texts with links lie over other things like this.
    const glass = view.content!.addChild(build(<node w={120} h={500} floating />));
    glass.on('touch-start', touch => touch.pass());
    const log: string[] = [];
    view.events.on('began', () => log.push('began'));
    view.events.on('ended', () => log.push('ended'));
    return { node, view, log, taps: () => taps };
  }

  it('takes a drag over from the button under the finger, glides on and stops inside', () => {
    const { view, log, taps } = list();
    expect([view.offset, view.maxOffset]).toEqual([
      { x: 0, y: 0 },
      { x: 0, y: 400 },
    ]);
    const lift = drag({ x: 100, y: 80 }, 0, 60);
    expect(view.offset.y).toBeCloseTo(60);
    lift();
    for (let i = 0; i < 300; i++) game.step(1 / 60);
    expect(view.offset.y).toBeGreaterThan(70);
    expect(view.offset.y).toBeLessThanOrEqual(400);
    expect([log, taps(), view.scrolling]).toEqual([['began', 'ended'], 0, false]);
    drag({ x: 100, y: 80 }, 0, 3)();
    expect(taps()).toBe(1);
    // Rows that stick out of the view cannot be tapped.
    drag({ x: 100, y: 30 }, 0, 0)();
    expect(taps()).toBe(1);
  });

  it('glides on after a flick that begins and ends between two frames of a slow phone', () => {
    const { view } = list();
    game.touch.start(++finger, 100, 80);
    for (const y of [110, 140]) game.touch.move(finger, 100, y);
    game.touch.end(finger, 100, 140);
    expect(view.offset.y).toBeCloseTo(60);
    for (let i = 0; i < 30; i++) game.step(0.1);
    expect([view.offset.y > 100, view.scrolling]).toEqual([true, false]);
  });

  it('shares fingers and the wheel with a row in it, and outlives a row that goes under one', () => {
    const { view } = list();
    const row = build(
      <scroll horizontal w={200} h={50}>
        <node w={500} h={50} />
      </scroll>,
    );
    view.content!.addChild(row, 1);
    arrangeNow();
    const inner = row.get(ScrollView)!;
    const offsets = () => [view.offset.y, inner.offset.x].map(Math.round);
    drag({ x: 100, y: 75 }, 0, 60)();
    view.stop();
    expect(offsets()).toEqual([60, 0]);
    drag({ x: 100, y: 130 }, -75, 20, 1)();
    inner.stop();
    expect(offsets()).toEqual([60, 75]);
    for (const dy of [25, 1000, 10]) game.events.emit('wheel', { x: 180, y: 130, dx: 0, dy });
    expect(offsets()).toEqual([70, 300]);
    const lift = drag({ x: 100, y: 130 }, 0, 5);
    row.destroy();
    lift();
    drag({ x: 100, y: 75 }, 0, 60)();
    expect(view.offset.y).toBeCloseTo(130);
  });

  it('follows the newest finger, even while a thumb rests on it', () => {
    const { view, taps } = list();
    const thumb = drag({ x: 180, y: 75 }, 0, 0);
    const lift = drag({ x: 100, y: 75 }, 0, 60);
    expect(view.offset.y).toBeCloseTo(60);
    thumb();
    const next = drag({ x: 150, y: 75 }, 0, 30);
    expect(view.offset.y).toBeCloseTo(90);
    lift();
    next();
    expect(taps()).toBe(0);
  });

  it('hears the taps of two thumbs that overlap', () => {
    const { view, taps } = list();
    let lift = drag({ x: 180, y: 125 }, 0, 0, 1);
    for (const y of [75, 125, 75]) {
      const next = drag({ x: 150, y }, 0, 0, 1);
      lift();
      game.step(1 / 60);
      lift = next;
    }
    lift();
    expect([taps(), view.scrolling]).toEqual([4, false]);
  });

  it('is pulled past its end and comes back; scrolls to offsets and fractions', () => {
    const { view, log } = list();
    const lift = drag({ x: 100, y: 120 }, 0, -100);
    expect(view.offset.y).toBeLessThan(-10);
    lift();
    for (let i = 0; i < 100; i++) game.step(1 / 60);
    expect(view.offset.y).toBe(0);
    view.scrollTo({ y: 1000 });
    expect(view.offset.y).toBe(400);
    view.scrollToFraction({ y: 0.75 }, 0.5);
    game.step(0.6);
    expect(view.offset.y).toBeCloseTo(100);
    view.reveal(view.node.find('9')!);
    expect(view.offset.y).toBe(400);
    expect(log).toEqual(['began', 'ended', 'began', 'ended']);
    view.content!.addChild(build(<node h={60} />));
    view.scrollToBottom();
    expect(view.offset.y).toBe(460);
  });

  it('is not left beyond its end when it is hidden there', () => {
    const { view } = list();
    drag({ x: 100, y: 120 }, 0, -100);
    view.node.active = false;
    view.node.active = true;
    expect(view.offset.y).toBe(0);
  });
});

describe('bars and fields', () => {
  it('shows progress by length and lets the finger set a slider', () => {
    const bar = show(
      <progress w={200} h={20} progress={0.25}>
        <node name="bar" ax={0} w={200} h={20} />
      </progress>,
    );
    expect(bar.child('bar')!.width).toBe(50);
    bar.get(ProgressBar)!.progress = Number.NaN;
    expect(bar.child('bar')!.active).toBe(false);
    const heard: number[] = [];
    const view = show(
      <scroll x={300} y={100} w={300} h={100}>
        <node w={300} h={500}>
          <slider y={200} w={200} h={20} slide={value => heard.push(value)} />
        </node>
      </scroll>,
    );
    game.touch.start(1, 250, 100);
    game.touch.move(1, 900, 500);
    expect([heard, view.first(Slider)!.progress, view.get(ScrollView)!.offset.y]).toEqual([[0.25, 1], 1, 0]);
  });

  it('takes text within its limits and lets a listener replace it', () => {
    const node = show(<edit x={100} y={100} w={200} h={50} hint="名字" maxLength={4} />);
    const box = node.get(EditBox)!;
    const log: string[] = [];
    box.events.on('changed', text => {
      log.push(text);
      box.text = text.replace('坏', '*');
    });
    box.events.on('ended', text => log.push(`ended ${text}`));
    expect(node.child('hint')!.active).toBe(true);
    tap(node);
    expect(box.focused).toBe(true);
    box.enter('坏👨‍👩‍👧三四五六');
    box.pressEnter();
    expect([box.text, log]).toEqual(['*👨‍👩‍👧三四', ['坏👨‍👩‍👧三四', 'ended *👨‍👩‍👧三四']]);
    // The keyboard goes with the window.
    tap(node);
    expect(box.focused).toBe(true);
    node.active = false;
    expect(box.focused).toBe(false);
  });
});
