import { expect, it } from 'vitest';
import { build, game, headlessHost, setHost } from '../../engine';
import { Celebration } from './celebration';
import { Festivity } from './festivity';
import { Joy } from './joy';

setHost(headlessHost());

it('a window that opens again celebrates only what it shows now', () => {
  const node = game.root.addChild(build(<Celebration title="恭喜获得" />));
  const parts = () => [...node.children, ...node.parent!.children].map(({ name }) => name);
  const festivity = node.get(Festivity)!;
  const plain = parts();
  void festivity.celebrate(Joy.huge);
  for (let i = 0; i < 10; i++) game.step(0.1);
  expect(parts()).toContain('paper');
  node.active = false;
  node.active = true;
  void festivity.celebrate(Joy.small);
  game.step(0.1);
  expect(parts()).toEqual(plain);
});

it('paper falls out of the screen before it goes', () => {
  const node = game.root.addChild(build(<Celebration title="恭喜获得" y={game.visibleSize.height * 0.75} />));
  void node.get(Festivity)!.celebrate(Joy.huge);
  const places: number[][] = [];
  for (let i = 0; i < 60; i++) {
    game.step(0.05);
    const strips = node.child('paper')?.children;
    if (strips) places.push(strips.map(({ worldPosition }) => worldPosition.y));
  }
  expect(Math.max(...places[0]!)).toBeGreaterThan(game.visibleSize.height);
  expect(Math.max(...places.at(-1)!)).toBeLessThan(0);
});
