import { beforeEach, describe, expect, it, vi } from 'vitest';
import { EItemId } from '../../core/Enums';
import { loadRows } from '../../data/fixture';
import { supplyPlayer } from '../../data/player';
import { Button, build, type Element, game, Label, type Node, prefab, Slider } from '../../engine';
import { openStage, run, tap } from '../fixture';
import { CostLine } from '../items/CostLine';
import { ECostShow, item_cost } from '../items/item_cost';
import { UIFramework } from '../page/UIFramework';
import { Effect_Enum, SoundMgr } from '../sound/SoundMgr';
import { CountSlider } from './CountSlider';
import { Dropdown } from './Dropdown';
import { item_li } from './item_li';
import entryLayout from './item_li.prefab';
import { item_resType } from './item_resType';
import { item_slider } from './item_slider';
import { item_ul, type Option } from './item_ul';

const opened: unknown[][] = [];

function show(element: Element): Node {
  return game.root.addChild(prefab(() => <node>{element}</node>).create()).children[0]!;
}

beforeEach(() => {
  openStage({ item_li: entryLayout });
  loadRows({
    ItemCfg: [
      { Id: 2, ItemJump: '3', ResType: 2 },
      { Id: 9, ItemJump: '', ResType: 9 },
    ],
    LanguageCfg: [{ Key: 'txt_unit_wan', Des: '万' }],
  });
  opened.length = 0;
  vi.spyOn(UIFramework, 'push').mockImplementation(async (...args) => {
    opened.push(args);
    return null;
  });
});

describe('the count slider', () => {
  const usable = (node: Node) => ['leftBtn', 'rightBtn'].map(name => node.find(name)!.get(Button)!.interactable);

  it.each([
    [1, 1, [false, false], 1],
    [10, 10, [true, false], 1],
    [10, 1, [false, true], 0.1],
    [0, 1, [false, false], 0],
  ])('of %i beginning with %i', (own, count, buttons, progress) => {
    const node = show(<CountSlider />);
    const counts: number[] = [];
    node.get(item_slider)!.init(own, count, true, now => counts.push(now));
    expect([usable(node), node.find('slider')!.get(Slider)!.progress, counts]).toEqual([
      buttons,
      progress,
      [Math.min(own, count)],
    ]);
  });

  it('follows the finger, never down to 0', async () => {
    const node = show(<CountSlider />);
    const slider = node.get(item_slider)!;
    slider.init(10, 10);
    const track = node.find('slider')!;
    tap(track, { x: (0.35 - 0.5) * 195 });
    expect([slider.getUseCount(), usable(node)]).toEqual([3, [true, true]]);
    expect(node.find('bar')!.width).toBeCloseTo(195 * 0.3);
    expect(node.find('handle')!.x).toBeCloseTo(195 * (0.3 - 0.5));
    tap(track, { x: -97 });
    expect(slider.getUseCount()).toBe(1);
    tap(node.find('rightBtn')!);
    expect(node.find('useLbl')!.get(Label)!.text).toBe('2');
  });

  it.each([1, 3000])('is dragged by any point of its knob, which is at the end of the track with %i', count => {
    const node = show(<CountSlider />);
    const slider = node.get(item_slider)!;
    const knob = node.find('handle')!;
    for (let x = -knob.width / 2 + 1; x < knob.width / 2; x += 2) {
      slider.init(3000, count);
      const { x: from, y } = knob.worldPosition;
      game.touch.start(1, from + x, y);
      game.touch.move(1, node.find('slider')!.worldPosition.x, y);
      game.touch.end(1, from + x, y);
      expect([x, slider.getUseCount()]).toEqual([x, 1500]);
    }
  });
});

describe('the dropdown', () => {
  const named = (...labels: string[]): Option[] => labels.map((label, val) => ({ label, val: val + 1 }));
  const chosen = (ul: item_ul) => ul.part('chose', Label).text;
  const isOpen = (ul: item_ul) => ul.part('li_list').active;
  const entries = (ul: item_ul) =>
    ul
      .part('li_layout')
      .all(item_li)
      .map(entry => entry.info!.label);

  async function make(options?: Option[], value?: unknown): Promise<{ ul: item_ul; host: Node }> {
    const box = show(<Dropdown />);
    const host = game.root.addChild(build(<node name="host" />));
    const ul = box.get(item_ul)!;
    ul.init(options, value, host, 1, 150, new Map([[2, true]]));
    await run(0.1);
    return { ul, host };
  }

  it('opens in its host, chooses an entry and closes, with a sound for each tap', async () => {
    const sound = vi.spyOn(SoundMgr.prototype, 'PlaySound');
    const { ul, host } = await make(named('一', '二', '三', '四'), '3');
    expect([chosen(ul), isOpen(ul)]).toEqual(['三', false]);
    tap(ul.node);
    expect([isOpen(ul), ul.part('li_list').parent, ul.part('li_list').height]).toEqual([true, host, 150]);
    await run(0.6);
    tap(ul.part('li_layout').children[1]!);
    expect([chosen(ul), isOpen(ul)]).toEqual(['二', true]);
    await run(0.1);
    expect([isOpen(ul), ul.part('li_list').parent]).toEqual([false, ul.node]);
    expect(sound.mock.calls).toEqual([[Effect_Enum.click], [Effect_Enum.click]]);
  });

  it('stays on the screen when its box is near an edge', async () => {
    const { ul, host } = await make();
    const screen = game.visibleSize.height;
    for (const [direction, y] of [
      [0, screen - 60],
      [1, 60],
    ] as const) {
      ul.node.setWorldPosition(200, y);
      ul.init(named('一', '二', '三', '四'), 1, host, direction, 400);
      await run(0.1);
      tap(ul.node);
      const list = ul.part('li_list').worldRect();
      expect([list.height, list.y]).toEqual([304, direction ? 0 : screen - 304]);
      ul.hideList();
    }
  });

  it('begins next to its box, in either direction', async () => {
    const { ul, host } = await make();
    for (const direction of [0, 1]) {
      ul.init(named('一', '二', '三'), 1, host, direction);
      await run(0.1);
      tap(ul.node);
      const [first, , last] = ul.part('li_layout').children.map(entry => entry.worldPosition.y);
      expect(last! > first!).toBe(direction === 0);
      const lines = ul.part('li_layout').all(item_li);
      expect(lines.map(entry => entry.part('line').active)).toEqual([direction === 1, true, direction === 0]);
    }
  });

  it('stays open while it is scrolled, and closes at any other tap', async () => {
    const { ul } = await make(named('一', '二', '三', '四'));
    // A double tap opens it, too.
    for (let i = 0; i < 2; i++) {
      tap(ul.node);
      await run(0.1);
    }
    tap(ul.part('li_layout').children[0]!, { moveY: 40 });
    await run(0.1);
    expect([chosen(ul), isOpen(ul)]).toEqual(['一', true]);
    const { x, width } = ul.node.worldRect();
    game.touch.start(1, x + width + 5, 5);
    game.touch.end(1, x + width + 5, 5);
    await run(0.1);
    expect(isOpen(ul)).toBe(false);
    const observers = game.touch['observers'].size;
    tap(ul.node);
    ul.node.destroy();
    expect(game.touch['observers'].size).toBe(observers);
  });

  it('keeps its choice for options that only act, unless they are marked', async () => {
    const heard: unknown[] = [];
    const act = { noChange: true, cb: (former: unknown) => heard.push(former) };
    const { ul } = await make([
      { label: '一', val: 1 },
      { label: '二', val: 2, ...act },
      { label: '三', val: 3, ...act },
    ]);
    ul.choseLi({ label: '三', val: 3, ...act });
    expect(chosen(ul)).toBe('一');
    ul.choseLi({ label: '二', val: 2, ...act });
    expect([chosen(ul), heard]).toEqual(['二', [1, 1]]);
  });

  it('of two fillings in a row shows the second; without options it is locked', async () => {
    const { ul } = await make();
    tap(ul.node);
    expect([isOpen(ul), ul.part('lock').active]).toEqual([false, true]);
    ul.init(named('一', '二'));
    ul.init(named('三'));
    await run(0.1);
    expect([entries(ul), ul.part('lock').active]).toEqual([['三'], false]);
  });
});

it('a small icon tells where to get an item, or what it is, unless it is switched off', async () => {
  const node = show(<sprite w={40} h={40} use={[item_resType, { resId: 2 }]} />);
  const touch = async () => {
    tap(node);
    await run(0.1);
    return opened.splice(0).map(([page]) => page);
  };
  expect(await touch()).toEqual(['UI_PropsGetWays']);
  node.get(item_resType)!.changeResId(9);
  expect(await touch()).toEqual(['UI_Bag_Tips']);
  node.get(item_resType)!.enableIconClick(false);
  expect(await touch()).toEqual([]);
});

it('the small icon of a price leaves the tap to the button on which it lies', async () => {
  const pressed = vi.fn();
  const button = show(
    <button w={300} h={80} click={pressed}>
      <CostLine />
    </button>,
  );
  const cost = button.find('item_cost')!.get(item_cost)!;
  void cost.Show({ Id: EItemId.spar, num: 300 });
  tap(cost.part('sp_icon'));
  await run(0.1);
  expect([pressed.mock.calls.length, opened]).toEqual([1, []]);
});

it.each([
  [12345, ECostShow.both, '1.23万/300', '#8D562C'],
  [100, ECostShow.both, '100/300', '#EC0000'],
  [100, ECostShow.need, '300', '#EC0000'],
  [300, ECostShow.need, '300', '#8D562C'],
  [100, ECostShow.own, '100', '#8D562C'],
])('a cost line with %i owned, shown in way %i', (own, type, text, color) => {
  supplyPlayer({ ownNum: () => own });
  const cost = show(<CostLine />).get(item_cost)!;
  void cost.Show({ Id: EItemId.spar, num: 300 }, type);
  const label = cost.part('txt_num', Label);
  expect([label.text, label.color]).toEqual([text, color]);
});
