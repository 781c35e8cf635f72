import { beforeEach, expect, it } from 'vitest';
import { COMMON_MSG } from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { build, game, headlessHost, type Node, prefabs, Sprite, setHost } from '../../engine';
import { LevelBadge } from '../../hero/level/LevelBadge';
import { addPowerAni, withoutTellingPower } from '../feedback/tips';
import { UI_TopEffect } from '../feedback/UI_TopEffect';
import topEffect from '../feedback/UI_TopEffect.prefab';
import { Celebration, Popup, WindowTitle } from '../kit';
import popup from './item_powerChange.prefab';
import digit from './item_powerChange_powerNum.prefab';
import { rollingPlaces } from './rollingDigits';

prefabs.define('item_powerChange', popup);
prefabs.define('item_powerChange_powerNum', digit);

async function run(seconds: number): Promise<void> {
  for (let passed = 0; passed < seconds - 1e-6; passed += 0.05) {
    game.step(0.05);
    await new Promise(resolve => setImmediate(resolve));
  }
}

const popups = () => UI_TopEffect.Instance!.node.children.filter(node => node.name === 'item_powerChange');
/** What the popup reads now, from left to right. */
const reading = (node: Node) =>
  node
    .find('power')!
    .children.map(place => Math.round(-place.find('nums')!.y / 37))
    .reverse()
    .map(value => (value < 0 ? '_' : value))
    .join('');

beforeEach(() => {
  setHost(headlessHost());
  game.root.clear();
  game.root.addChild(topEffect.create());
});

it.each([
  [1234, 80, '1234', '1314', 3],
  [1995, 10, '1995', '2005', 4],
  [999, 1, '_999', '1000', 4],
  [1000, -1, '1000', '_999', 4],
  [234, -80, '234', '154', 4],
])('%i and %i roll from %s to %s', async (old, change, before, after, places) => {
  expect(rollingPlaces(old, change)).toBe(places);
  addPowerAni(old, change);
  await run(0.4);
  const [node] = popups();
  expect(reading(node!)).toBe(before);
  await run(1.3);
  expect([reading(node!), node!.opacity]).toEqual([after, 255]);
  await run(0.5);
  expect(popups()).toEqual([]);
});

it('of several changes at once the last one shows, and a newer popup hides the older', async () => {
  addPowerAni(100, 0);
  addPowerAni(100, 5);
  addPowerAni(100, 7);
  await run(0.4);
  expect([popups().length, reading(popups()[0]!)]).toEqual([1, '100']);
  addPowerAni(107, 1);
  await run(0.4);
  expect(popups().map(node => [reading(node), node.opacity > 0])).toEqual([
    [expect.anything(), false],
    ['107', true],
  ]);
  await run(3);
  expect(popups()).toEqual([]);
});

it('what a draw is worth shows when the draw is over', async () => {
  let open = () => {};
  const drawn = withoutTellingPower(() => new Promise<void>(done => (open = done)));
  addPowerAni(100, 5);
  addPowerAni(105, 20);
  await run(0.5);
  expect(popups()).toEqual([]);
  open();
  await drawn;
  await run(0.4);
  expect(popups().map(reading)).toEqual(['100']);
  await run(1.3);
  expect(popups().map(reading)).toEqual(['125']);
});

it('a player who signs out during a draw leaves no change to the next one', async () => {
  await withoutTellingPower(async () => {
    addPowerAni(100, 5);
    EventMgr.Instance.GameEvent.Dispatch(COMMON_MSG.CLEAR_DATA);
  });
  await run(0.5);
  expect(popups()).toEqual([]);
});

it.each([
  ['above a title that it would cover', 340, (y: number) => y > 340 + 160],
  ['at its place when the title is far below', 110, (y: number) => y === 400],
])('shows %s', async (_, title, right) => {
  const celebration = game.root.addChild(build(Celebration({ title: '恭喜获得', y: title })));
  addPowerAni(100, 5);
  await run(0.4);
  expect(popups()[0]!.find('panel')!.y).toSatisfy(right);
  celebration.destroy();
});

it.each([
  ['a new level', LevelBadge({ title: '等级提升', hero: true })],
  ['a promotion', Celebration({ title: '晋升成功', who: 'spine' })],
])('a hero who celebrates %s is not covered', async (_, element) => {
  const head = game.root.addChild(build(element));
  head.y = 110;
  addPowerAni(100, 5);
  await run(0.4);
  // The hero is 375 high, and half of the popup 50.
  const top = head.find('who')!.worldPosition.y + 375;
  expect(popups()[0]!.find('panel')!.worldPosition.y).toBeGreaterThan(top + 50);
  head.destroy();
});

it('on a short screen it covers the hair of a celebrating hero, not the words below', async () => {
  const { screenSize } = game;
  game.resize({ width: 375, height: 667 });
  const head = game.root.addChild(build(LevelBadge({ title: '等级提升', hero: true })));
  head.y = 200;
  addPowerAni(100, 5);
  await run(0.4);
  expect(popups()[0]!.find('panel')!.y).toBe(667 - 56);
  head.destroy();
  game.resize(screenSize);
});

it('no window has its title covered, however high it is', async () => {
  for (const height of [500, 650, 800, 900, 1000, 1200]) {
    const window = game.root.addChild(build(Popup({ title: '突破', height })));
    addPowerAni(100, 5);
    await run(0.4);
    const title = window.first(WindowTitle)!.node.worldRect();
    const strip = popups()
      .at(-1)!
      .find('panel')!
      .all(Sprite)
      .find(({ path }) => path === 'ui/strip')!
      .node.worldRect();
    expect(strip.y >= title.y + title.height - 5 || strip.y + strip.height <= title.y + 5, `${height}`).toBe(true);
    window.destroy();
  }
});
