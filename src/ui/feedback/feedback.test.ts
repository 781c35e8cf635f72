import { beforeEach, expect, it, vi } from 'vitest';
import { build, game, Label } from '../../engine';
import { openStage, run } from '../fixture';
import { GameMgr } from '../GameMgr';
import { Celebration, Headline } from '../kit';
import { E_PAGE_LAYER } from '../page/PageConfigs';
import { UIFramework } from '../page/UIFramework';
import tipsLayout from './item_tipsNode.prefab';
import { showTips } from './tips';
import { UI_Toast } from './UI_Toast';
import toastLayout from './UI_Toast.prefab';
import { UI_TopEffect } from './UI_TopEffect';
import topEffectLayout from './UI_TopEffect.prefab';
import { UI_Wait } from './UI_Wait';
import waitLayout from './UI_Wait.prefab';

beforeEach(async () => {
  openStage({
    UI_Toast: toastLayout,
    UI_TopEffect: topEffectLayout,
    UI_Wait: waitLayout,
    item_tipsNode: tipsLayout,
  });
  void UIFramework.push('UI_TopEffect');
  await run(0.3);
});

it('a second toast takes the place of the first and stays as long as a new one', async () => {
  GameMgr.Instance.showError('one');
  await run(1);
  const toast = UIFramework.getTop(E_PAGE_LAYER.TUTORIAL)!.ui!;
  expect(toast.node.opacity).toBe(255);
  GameMgr.Instance.showError('two');
  await run(1.4);
  expect([toast.part('txt', Label).text, toast.node.opacity]).toEqual(['two', 255]);
  await run(0.7);
  expect(toast.node.opacity).toBeLessThan(200);
  await run(0.6);
  expect(UIFramework.getTop(E_PAGE_LAYER.TUTORIAL)).toBeNull();
});

it('a toast that comes as the former one goes is seen', async () => {
  GameMgr.Instance.showError('one');
  await run(2.5);
  GameMgr.Instance.showError('two');
  await run(0.3);
  expect(UI_Toast.Instance!.node.activeInHierarchy).toBe(true);
});

it('of five quick tips three remain, none over another, and they rise, fade and go', async () => {
  const errors = vi.spyOn(console, 'error');
  for (const text of ['1', '2', '3', 'four\nlines\nfor\none', '5']) showTips(text);
  await run(0.3);
  const { children } = UI_TopEffect.Instance!.tips;
  expect(children.map(tip => tip.first(Label)!.text[0])).toEqual(['3', 'f', '5']);
  for (const [i, tip] of children.slice(1).entries()) {
    expect(children[i]!.worldRect().y).toBeGreaterThanOrEqual(tip.y + tip.height - 0.01);
  }
  const lowest = children[2]!;
  const { y } = lowest;
  await run(0.95);
  expect(lowest.y).toBeGreaterThan(y);
  expect(lowest.opacity).toBeLessThan(255);
  await run(0.8);
  expect([children.length, errors.mock.calls]).toEqual([0, []]);
});

it('a tip that already shows rises above the head of a celebration that opens under it', async () => {
  showTips('one');
  await run(0.3);
  const celebration = game.root.addChild(build(Celebration({ title: '恭喜获得', y: 110 })));
  celebration.setPosition(375, 667);
  await run(0.3);
  const [tip] = UI_TopEffect.Instance!.tips.children;
  const head = celebration.first(Headline)!.node.worldPosition.y;
  expect(tip!.worldRect().y).toBeGreaterThan(head + 100);
  celebration.destroy();
});

it('a tip over a hero who is celebrated high up stays on the screen', async () => {
  const celebration = game.root.addChild(build(Celebration({ title: '胜利', who: 'spine' })));
  celebration.setPosition(375, 960);
  showTips('one');
  await run(0.3);
  const { y, height } = UI_TopEffect.Instance!.tips.children[0]!.worldRect();
  expect(y + height).toBeLessThanOrEqual(game.visibleSize.height);
  celebration.destroy();
});

it('a tip that comes behind the waiting overlay can be read once that has gone', async () => {
  void UIFramework.push('UI_Wait');
  await run(0.3);
  showTips('one');
  await run(4);
  UI_Wait.Instance!.toggle(false);
  await run(0.9);
  const { children } = UI_TopEffect.Instance!.tips;
  expect(children.map(tip => tip.opacity)).toEqual([255]);
  await run(0.9);
  expect(children).toHaveLength(0);
});

it('the waiting overlay blocks at once, shows itself after its delay, or never', async () => {
  void UIFramework.push('UI_Wait');
  await run(0.3);
  const wait = UI_Wait.Instance!;
  const looks = () => [wait.node.active, wait.part('bg').opacity > 0, wait.part('aniNode').active];
  wait.toggle(false);
  wait.toggle(true, 0.3);
  expect(looks()).toEqual([true, true, false]);
  expect(game.touch.hit(100, 100)).toBe(wait.part('bg'));
  await run(0.2);
  wait.toggle(false);
  wait.stopAll();
  await run(0.5);
  expect(looks()).toEqual([true, false, false]);
  wait.toggle();
  expect(looks()).toEqual([true, true, true]);
  wait.toggle(false);
  wait.showLate(true);
  expect([wait.part('aniNode').activeInHierarchy, game.touch.hit(100, 100)]).toEqual([true, null]);
  wait.toggle(true, 0.3);
  expect(looks(), 'a late answer is told on').toEqual([true, true, true]);
  wait.showLate(false);
  expect(looks()).toEqual([true, true, false]);
  wait.toggle(false);
  expect(wait.node.active).toBe(false);
});
