import { expect, it } from 'vitest';
import { G_LootDropAdventureMgr } from '../../adventure/field/LootDropAdventureMgr';
import { TableHelper } from '../../core/TableHelper';
import { game, Node } from '../../engine';
import { pass, startPlay } from '../../game/testing/play';
import { EffectMgr } from './EffectMgr';
import { ModelBase } from './models';
import { SpinePlayer } from './SpinePlayer';

const play = startPlay();

it.each([
  ['Mount/pony', ['ride_run']],
  ['Mount/dragon', ['ride_run_b', 'ride_run_f']],
])('a rider sits in the saddle of %s and looks its way', async (path, animations) => {
  await play.newPlayer();
  const [rider, mount] = await Promise.all([ModelBase.create('Hero/aye'), ModelBase.create(path, true)]);
  game.root.addChild(mount.node).scaleX = -1;
  rider.node.scaleX = -1;
  rider.ride(mount);
  mount.playAnimation('run', true);
  rider.alignMount();
  const saddle = mount.mounts.getMount('ride_point');
  expect(rider.mounts.getMount('ride_point').worldPosition.y).toBeCloseTo(saddle.worldPosition.y);
  expect(rider.node.scaleX).toBe(1);
  expect([mount.backSP, mount.frontSP].flatMap(layer => layer?.animation ?? [])).toEqual(animations);
  expect(mount.node.children.at(-1)).toBe(mount.frontSP?.node ?? saddle);
  mount.node.destroy();
});

it('a looping animation goes on when it is asked for again; one that plays once starts anew', async () => {
  await play.newPlayer();
  const { spine, node } = await ModelBase.create('Hero/aye');
  game.root.addChild(node);
  for (const loop of [true, false]) {
    let ends = 0;
    SpinePlayer.PlayAnimation(spine, 'idle', loop, () => ends++);
    game.step(spine.length('idle') * 0.6);
    SpinePlayer.PlayAnimation(spine, 'idle', loop);
    game.step(spine.length('idle') * 0.6);
    expect(ends).toBe(loop ? 1 : 0);
  }
  node.destroy();
});

it('a curved flight bulges by a tenth of its way and takes as long as the idle adventure lets it', async () => {
  await play.newPlayer();
  const node = game.root.addChild(new Node('coin'));
  let arrived = false;
  EffectMgr.Instance.bezierTo(node, { x: 0, y: 300 }, G_LootDropAdventureMgr.__speed__, () => {
    arrived = true;
  });
  await pass(0.5);
  expect([node.x, node.y, arrived]).toEqual([expect.closeTo(-22.5), expect.closeTo(150), false]);
  await pass(0.55);
  expect([node.x, node.y, arrived]).toEqual([expect.closeTo(0), 300, true]);
  node.destroy();
});

it('a struck hero, who stands near the edge of the screen, is not thrown back far', async () => {
  await play.newPlayer();
  const back: Record<string, number> = {};
  for (const { spinePath, FightScale } of TableHelper.getAllConfigs('NpcCfg')) {
    if (!spinePath.startsWith('Hero/') || spinePath in back) continue;
    const { spine, node } = await ModelBase.create(spinePath);
    game.root.addChild(node);
    const head = () => spine.boneAt('top_point')!.x * FightScale;
    const from = head();
    spine.play('hurt');
    back[spinePath] = 0;
    for (let frame = 0; frame < 20; frame++) {
      game.step(0.02);
      back[spinePath] = Math.max(back[spinePath]!, from - head());
    }
    node.destroy();
  }
  expect(Math.max(...Object.values(back)), JSON.stringify(back)).toBeLessThanOrEqual(40);
});
