import { beforeEach, expect, it, vi } from 'vitest';
import { COMMON_MSG, DATA_CHANGE } from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { logger } from '../../core/Logger';
import { TimeMgr } from '../../core/TimeMgr';
import { loadRows } from '../../data/fixture';
import { supplyPlayer } from '../../data/player';
import { Button, type Element, game, Label, type Node, prefab, prefabs, ScrollView } from '../../engine';
import { openStage, run, tap } from '../fixture';
import toolsLayout from '../items/item_tools.prefab';
import { colors, toneOf } from '../kit';
import { UIbase } from '../window/UIbase';
import { Countdown, CountdownText } from './Countdown';
import { PriceButton, PriceTag } from './PriceButton';
import { RewardIcons, RewardRow } from './RewardRow';
import { TabbedPages, TabPages } from './TabWindow';

const place = (element: Element): Node => game.root.addChild(prefab(() => element).create());

beforeEach(() => {
  openStage({ item_tools: toolsLayout });
  loadRows({ ItemCfg: [{ Id: 2, Name: '水晶', Icon: '', MiniIcon: '', Quality: 1, ResType: 0 }] });
});

it('a count-down follows the server clock when it jumps, and tells of its end once', async () => {
  const node = place(<Countdown template="还剩{time}" />);
  const ended = vi.fn();
  node.get(CountdownText)!.until(TimeMgr.Instance.serverTime + 3_600_000, ended);
  expect(node.get(Label)!.text).toBe('还剩01:00:00');
  TimeMgr.Instance.serverTime += 3_599_000;
  await run(0.5);
  expect([node.get(Label)!.text, ended.mock.calls.length]).toEqual(['还剩00:00:01', 0]);
  await run(2);
  expect([node.get(Label)!.text, ended.mock.calls.length]).toEqual(['还剩00:00:00', 1]);
});

it.each([true, false])('nine rewards are all within reach (wrap: %s), and so are two after them', async wrap => {
  const node = place(<RewardRow w={400} wrap={wrap} />);
  const row = node.get(RewardIcons)!;
  const inside = (icon: Node) => {
    const [inner, outer] = [icon.worldRect(), node.worldRect()];
    const across = inner.x >= outer.x - 0.1 && inner.x + inner.width <= outer.x + outer.width + 0.1;
    return across && inner.y >= outer.y - 0.1 && inner.y + inner.height <= outer.y + outer.height + 0.1;
  };
  await Promise.all([row.show(Array(9).fill('2:1').join(';')), run()]);
  expect(row.icons.filter(inside).length).toBe(wrap ? 9 : 4);
  node.get(ScrollView)?.scrollToRight();
  expect(inside(row.icons[8]!)).toBe(true);
  await Promise.all([row.show('2:1;2:2'), run()]);
  expect(row.icons.map(inside)).toEqual([true, true]);
});

it('a price is red on a blue button until the player can pay it, and a sold-out button comes back with the next price', async () => {
  let own = 10;
  supplyPlayer({ ownNum: () => own });
  const node = place(<PriceButton />);
  const [price, label] = [node.get(PriceTag)!, node.find('price_text')!.get(Label)!];
  price.disable('已售罄');
  expect(node.get(Button)!.interactable).toBe(false);
  price.show({ Id: 2, num: 50 });
  expect([label.text, label.color, toneOf(node)]).toEqual(['50', colors.lackOnButton, 'blue']);
  expect(node.get(Button)!.interactable).toBe(true);
  own = 50;
  EventMgr.Instance.GameEvent.Dispatch(COMMON_MSG.DATA_CHANGE, DATA_CHANGE.BAG);
  await run();
  expect([label.color, toneOf(node), price.checkEnough()]).toEqual([colors.white, 'gold', true]);
  price.show({ Id: 2, num: 0 });
  expect([label.text, price.checkEnough(), toneOf(node)]).toEqual(['免费', true, 'green']);
  price.show({ yuan: 6 });
  expect(toneOf(node), 'the golden button leads on, and not to the cashier').toBe('blue');
  price.show({ Id: 2, num: 50 });
  expect(toneOf(node), 'in a list, where cells show now one thing and now another').toBe('gold');
});

it('a tab loads its page once, a slow page never covers a later choice, and a failed one is tried again', async () => {
  const calls: string[] = [];
  class Page extends UIbase {
    override Show = async (id: unknown) => void calls.push(`show ${this.node.name} ${id}`);
    override Close = () => void calls.push(`close ${this.node.name}`);
  }
  const layout = (name: string) => ({ default: prefab(() => <node name={name} use={Page} />) });
  const flaky = vi.fn(async () => layout('flaky')).mockRejectedValueOnce(new Error('offline'));
  prefabs.add({
    'quick.prefab.tsx': async () => layout('quick'),
    'slow.prefab.tsx': () => game.wait(1000).then(() => layout('slow')),
    'flaky.prefab.tsx': flaky,
  });
  const logged = vi.spyOn(logger, 'error').mockImplementation(() => {});
  const tabs = ['quick', 'slow', 'flaky'].map(page => ({ page, text: '页' }));
  const node = place(<TabbedPages w={600} h={600} x={375} y={600} tabs={tabs} />);
  node.get(TabPages)!.argsOf = () => [7];
  const choose = async (...indexes: number[]) => {
    for (const index of indexes) {
      tap(node.find(`tab_${index}`)!);
      await run();
    }
    await run(1);
    return node.child('root_content')!.children.map(page => `${page.name}${page.active ? '!' : ''}`);
  };
  expect(await choose(1, 0)).toEqual(['quick!', 'slow']);
  expect(await choose(2)).toEqual(['quick', 'slow']);
  expect(await choose(1, 2)).toEqual(['quick', 'slow', 'flaky!']);
  expect(calls).toEqual(['show quick 7', 'close quick', 'show slow 7', 'close slow', 'show flaky 7']);
  expect(logged).toHaveBeenCalled();
  logged.mockRestore();
});
