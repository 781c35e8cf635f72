import { beforeEach, describe, expect, it } from 'vitest';
import { assets, build, game, headlessHost, setHost, tween } from '../../engine';
import { InfiniteCell } from '../lists/InfiniteCell';
import { InfiniteList } from '../lists/InfiniteList';
import { ListWell } from './lists';
import { Popup } from './windows';

beforeEach(() => {
  setHost(headlessHost());
  assets.tellOnce = () => {};
  game.root.clear();
});

/** A window with one thing of some height in it, and room for 1624. */
function open(height: number) {
  const window = build(
    <Popup title="名字">
      <node name="content" w={100} h={height} />
    </Popup>,
  );
  game.root.addChild(window);
  game.step(0.1);
  game.step(0.1);
  return { root: window.child('root')!, content: window.find('content')! };
}

const well = () => (
  <ListWell>
    <node w={100} h={100} use={InfiniteCell} />
  </ListWell>
);

describe('windows with a list', () => {
  function openList() {
    const window = build(<Popup height="screen">{well()}</Popup>);
    game.root.addChild(window);
    const list = window.find('root_list')!;
    const rows = (count: number) => {
      list.get(InfiniteList)!.setRows(Array.from({ length: count }));
      game.step(0.1);
      return { panel: window.find('frame')!.height, room: list.height, asleep: list.child('sleeper')?.active ?? false };
    };
    return { window, rows };
  }

  it('end where the rows end, and have room for three at least', () => {
    const [few, some, many] = [1, 6, 60].map(count => openList().rows(count));
    expect(few!.room).toBeGreaterThanOrEqual(300);
    expect(few!.asleep).toBe(true);
    expect(some!.asleep).toBe(false);
    expect(some!.room).toBeGreaterThan(600);
    expect(some!.room).toBeLessThan(700);
    expect(some!.panel - few!.panel).toBe(some!.room - few!.room);
    expect(many!.panel).toBeLessThan(game.visibleSize.height);
    expect(many!.panel).toBeGreaterThan(1000);
  });

  it('grow with their rows, and do not shrink while they are open', () => {
    const { window, rows } = openList();
    const none = rows(0).panel;
    const six = rows(6).panel;
    expect(six).toBeGreaterThan(none);
    expect(rows(2).panel).toBe(six);
    window.active = false;
    window.active = true;
    expect(rows(0).panel).toBe(none);
  });

  it('keep their height at every opening, even those that hide an empty list', () => {
    const { window, rows } = openList();
    const filled = rows(6).panel;
    const list = window.find('root_list')!;
    const reopen = (count: number) => {
      window.active = false;
      list.active = count > 0;
      window.active = true;
      return rows(count).panel;
    };
    const empty = reopen(0);
    expect(empty).toBeGreaterThan(300);
    expect([0, 0, 6, 0].map(reopen)).toEqual([empty, empty, filled, empty]);
  });
});

describe('windows', () => {
  it('shrink when their content is higher than the screen, and grow back', () => {
    const { root, content } = open(600);
    expect(root.scaleX).toBe(1);
    content.height = 2000;
    game.step(0.1);
    game.step(0.1);
    expect(root.scaleX * root.height).toBeLessThan(game.visibleSize.height);
    expect(root.scaleX).toBeGreaterThan(0.6);
    content.height = 600;
    game.step(0.1);
    game.step(0.1);
    expect(root.scaleX).toBe(1);
  });

  it('stay below the notch, however high they are', () => {
    const screen = { width: 375, height: 812 };
    const notch = 80;
    setHost(headlessHost({ safeArea: { area: { x: 0, y: notch, width: 375, height: 812 - notch }, screen } }));
    const top = ({ root }: ReturnType<typeof open>) => root.y + (root.height / 2) * root.scaleY;
    const highest = game.visibleSize.height / 2 - 2 * notch;
    expect(top(open(2000))).toBeLessThan(highest);
    expect(top(open(1200))).toBeLessThan(highest);
  });

  it.each([
    ['alone', () => <Popup height="screen" />],
    ['beside a list', () => <Popup height="screen">{well()}</Popup>],
  ])('keep the height that fixed places need %s when a notch leaves less, and shrink', (_, popup) => {
    const screen = { width: 375, height: 812 };
    const openBelow = (notch: number) => {
      setHost(headlessHost({ safeArea: { area: { x: 0, y: notch, width: 375, height: 812 - notch }, screen } }));
      const window = game.root.addChild(build(popup()));
      window.all(InfiniteList)[0]?.setRows(Array.from({ length: 60 }));
      game.step(0.1);
      game.step(0.1);
      const root = window.child('root')!;
      return { panel: window.find('frame')!.height, shown: root.height * root.scaleY };
    };
    const free = 1200;
    const low = openBelow(812 - free / 2);
    expect(low.panel).toBe(openBelow(812 - 1312 / 2).panel);
    expect(low.shown).toBeLessThan(free);
  });

  it('still grow when they open, but not beyond the screen', () => {
    const { root } = open(2000);
    const full = root.scaleX;
    root.setScale(0);
    tween(root).to(0.2, { scale: 1 });
    game.step(0.05);
    expect(root.scaleX).toBeCloseTo(0.25);
    game.step(0.2);
    game.step(0.1);
    expect(root.scaleX).toBe(full);
  });
});
