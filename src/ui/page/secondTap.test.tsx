import { beforeEach, expect, it, vi } from 'vitest';
import { strToObj } from '../../core/cellText';
import { player } from '../../data/player';
import { arrangeNow, build, game, type Node, prefab, whole } from '../../engine';
import { openStage, run } from '../fixture';
import { GameMgr } from '../GameMgr';
import { Popup, Text } from '../kit';
import { PopWindow } from '../window/PopWindow';
import { openUI } from './opening';
import { UIFramework } from './UIFramework';

const answered: string[] = [];
let scene: Node;

/** A button that answers with its name, in the middle of the screen or beside it. */
function place(name: string, x = 375, text = ''): Node {
  const button = (
    <button name={name} x={x - 375} w={100} h={80} click={() => answered.push(name)}>
      <Text text={text} />
    </button>
  );
  const node = scene.addChild(build(button));
  arrangeNow();
  return node;
}

async function tap(x = 375, seconds = 0): Promise<void> {
  const { height } = game.visibleSize;
  game.touch.start(1, x, height / 2);
  game.touch.end(1, x, height / 2);
  await run(seconds);
}

beforeEach(async () => {
  const popup = (name: string) => prefab(() => <Popup name={name} use={PopWindow} title="" />);
  openStage({ UI_Bag: popup('UI_Bag'), UI_Mail: popup('UI_Mail') });
  scene = game.root.addChild(build(<node name="scene" margins={whole} />), 0);
  answered.length = 0;
  vi.spyOn(player, 'ownNum').mockReturnValue(100);
  await run(3);
});

it('quick taps on one button all count, also when it was covered meanwhile', async () => {
  place('blow');
  for (let i = 0; i < 5; i++) await tap(375, 0.1);
  const cover = place('cover');
  await run(0.1);
  cover.destroy();
  await tap();
  expect(answered).toEqual(Array(6).fill('blow'));
});

it('what takes the place of a tapped button answers half a second later, everything else at once', async () => {
  const wear = place('wear');
  place('beside', 500);
  await tap();
  // The answer to the first tap may take a while.
  await run(0.6);
  wear.destroy();
  place('take off');
  await run(0.3);
  await tap(375, 0.3);
  await tap(375);
  await tap(500);
  expect(answered).toEqual(['wear', 'take off', 'beside']);
});

it.each([
  ['a price in yuan', 'priced', '¥6'],
  ['the way to the shop for real money', 'btn_spar_add', '+'],
])('%s has to be read first', async (_, name, text) => {
  const free = place('free', 375, '免费');
  await tap(375, 0.8);
  free.destroy();
  place(name, 375, text);
  for (let i = 0; i < 4; i++) await tap(375, 0.8);
  expect(answered).toEqual(['free', name]);
});

it('a price in yuan that has come under a finger that taps on waits for a pause', async () => {
  const skip = place('skip');
  await tap(375, 0.2);
  skip.destroy();
  place('priced', 375, '¥6');
  for (let i = 0; i < 10; i++) await tap(375, 0.5);
  expect(answered).toEqual(['skip']);
  await run(0.2);
  await tap();
  expect(answered).toEqual(['skip', 'priced']);
});

it.each([
  ['nothing after something free', ['1:0', '1:5', '2:5'], [true, false, false]],
  ['each step of an upgrade', ['1:5', '1:8', '1:11'], [true, true, true]],
  ['crystals at one price only', ['2:5', '2:5', '2:10'], [true, true, false]],
  ['no crystals once something else is used up', ['1:5', '2:5'], [true, false]],
])('a finger that taps on pays %s', async (_, prices, expected) => {
  const paid: boolean[] = [];
  const pay = () => {
    const { id, num } = strToObj(prices[paid.length] ?? prices.at(-1)!);
    paid.push(GameMgr.Instance.checkItemEnough(id, num, true));
  };
  scene.addChild(build(<button name="pay" w={100} h={80} click={pay} />));
  arrangeNow();
  for (const _price of prices) await tap(375, 0.2);
  expect(paid).toEqual(expected);
  // After a pause he means what he sees.
  await run(0.4);
  await tap();
  expect(paid.at(-1)).toBe(true);
});

it('whoever taps twice a second can go on at once when he has seen what his tap has brought', async () => {
  const buy = place('buy');
  await tap(375, 0.1);
  buy.destroy();
  place('confirm');
  await run(0.4);
  // A moment too soon, and once more.
  await tap(375, 0.5);
  await tap();
  expect(answered).toEqual(['buy', 'confirm']);
});

it('a drag leaves nothing behind: what lies there afterwards answers at once', async () => {
  const row = place('row');
  const y = game.visibleSize.height / 2;
  game.touch.start(1, 375, y);
  game.touch.end(1, 375, y + 200);
  row.destroy();
  place('priced', 375, '¥6');
  await run(0.1);
  await tap();
  expect(answered).toEqual(['priced']);
});

it('a double tap on a price orders once', async () => {
  place('priced', 375, '¥6');
  for (let i = 0; i < 4; i++) await tap(375, 0.3);
  expect(answered).toEqual(['priced']);
  await run(1);
  await tap();
  expect(answered).toEqual(['priced', 'priced']);
});

it('after quick taps on one thing, another needs a second to be noticed', async () => {
  const skip = place('skip');
  for (let i = 0; i < 4; i++) await tap(375, 0.2);
  skip.destroy();
  place('next');
  for (let i = 0; i < 4; i++) await tap(375, 0.2);
  expect(answered).toEqual(Array(4).fill('skip'));
  await run(0.4);
  await tap();
  expect(answered.at(-1)).toBe('next');
});

it('after many unhurried taps another answers half a second later, too', async () => {
  const refresh = place('refresh');
  for (let i = 0; i < 4; i++) await tap(375, 0.8);
  await tap(375, 0.2);
  refresh.destroy();
  place('next');
  await run(0.6);
  await tap();
  expect(answered.at(-1)).toBe('next');
});

it('windows that lie on each other are closed by quick taps at one place', async () => {
  for (const name of ['UI_Bag', 'UI_Mail'] as const) {
    void openUI(name);
    await run(1);
  }
  for (let i = 0; i < 2; i++) {
    game.touch.start(1, 20, 20);
    game.touch.end(1, 20, 20);
    await run(0.3);
  }
  expect(UIFramework.getTop()).toBeNull();
});

it('whoever goes on hammering has time to notice each window before he closes it', async () => {
  place('skip', 20);
  for (let i = 0; i < 4; i++) await tap(20, 0.2);
  for (const name of ['UI_Bag', 'UI_Mail'] as const) {
    void openUI(name);
    await run(0.1);
    for (let i = 0; i < 8; i++) await tap(20, 0.2);
    expect(UIFramework.getTop()?.config.name).toBe(name);
    for (let i = 0; i < 2; i++) await tap(20, 0.2);
    expect(UIFramework.getTop()).toBeNull();
  }
});

it('whoever has just closed a window does not close the next one by the second tap that opens it', async () => {
  void openUI('UI_Bag');
  await run(1);
  await tap(20, 0.8);
  place('mail', 20);
  await run(0.6);
  await tap(20);
  void openUI('UI_Mail');
  await run(0.3);
  await tap(20, 0.3);
  expect(UIFramework.getTop()?.config.name).toBe('UI_Mail');
});
