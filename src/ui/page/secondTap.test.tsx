import { beforeEach, expect, it } from 'vitest';
import { arrangeNow, build, game, type Node, prefab, whole } from '../../engine';
import { openStage, run } from '../fixture';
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
  await run(3);
});

it('quick taps on one button all count, even when it was covered meanwhile', async () => {
  place('blow');
  for (let i = 0; i < 5; i++) await tap(375, 0.1);
  const cover = place('cover');
  await run(0.1);
  cover.destroy();
  await tap();
  expect(answered).toEqual(Array(6).fill('blow'));
});

it('a quick second tap does not mean what has taken the place of the tapped button; everything else answers at once', async () => {
  const wear = place('wear');
  place('beside', 500);
  await tap(375, 0.1);
  wear.destroy();
  place('take off');
  await tap(375, 0.2);
  await tap(375, 0.2);
  await tap(375);
  await tap(500);
  expect(answered).toEqual(['wear', 'take off', 'beside']);
});

it('a thumb that creeps while it taps on is still at one place', async () => {
  const result = place('result', 340);
  await tap(340, 0.3);
  result.destroy();
  place('fight', 400);
  UIFramework.renew();
  await tap(370, 0.2);
  await tap(405, 0.5);
  expect(answered).toEqual(['result']);
  await tap(405);
  expect(answered).toEqual(['result', 'fight']);
});

it('a thumb that creeps on while nothing takes taps is still at one place', async () => {
  const result = place('result', 340);
  await tap(340, 0.1);
  result.destroy();
  place('fight', 400);
  UIFramework.renew();
  await UIFramework.stayUntil(
    'UI_Bag',
    run(0.1).then(() => tap(370, 0.1)),
  );
  await run(0.1);
  await tap(405);
  expect(answered).toEqual(['result']);
});

it('a price in yuan has to be read first', async () => {
  const free = place('free', 375, '免费');
  await tap(375, 0.8);
  free.destroy();
  place('priced', 375, '¥6');
  for (let i = 0; i < 4; i++) await tap(375, 0.8);
  expect(answered).toEqual(['free', 'priced']);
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

it('a drag leaves nothing behind where it ends: a price to which the player has scrolled can be tapped', async () => {
  const row = place('row');
  const y = game.visibleSize.height / 2;
  game.touch.start(1, 375, y);
  game.touch.end(1, 375, y + 200);
  row.destroy();
  place('priced', 375, '¥6').y = 200;
  arrangeNow();
  await run(1);
  game.touch.start(1, 375, y + 200);
  game.touch.end(1, 375, y + 200);
  expect(answered).toEqual(['priced']);
});

it('a finger that only stops a gliding list leaves nothing behind', async () => {
  const list = (
    <scroll w={300} h={600}>
      <column>
        {Array.from({ length: 40 }, () => (
          <button w={300} h={90} click={() => answered.push('priced')}>
            <Text text="¥6" />
          </button>
        ))}
      </column>
    </scroll>
  );
  scene.addChild(build(list));
  arrangeNow();
  const y = game.visibleSize.height / 2;
  game.touch.start(1, 375, y - 200);
  for (let way = -200; way <= 100; way += 50) {
    game.touch.move(1, 375, y + way);
    await run(0.02);
  }
  game.touch.end(1, 375, y + 100);
  await run(0.2);
  await tap(375, 0.7);
  expect(answered).toEqual([]);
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

it('after many unhurried taps another answers soon, too', async () => {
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

it('right after a window was closed, a double tap that opens the next one does not close it', async () => {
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

it('a window that comes long after the tap is not closed by a second one that follows at once', async () => {
  place('mail', 20);
  await tap(20, 0.6);
  void openUI('UI_Mail');
  await run(0.3);
  await tap(20, 0.3);
  expect(UIFramework.getTop()?.config.name).toBe('UI_Mail');
  await tap(20, 0.3);
  expect(UIFramework.getTop()).toBeNull();
});
