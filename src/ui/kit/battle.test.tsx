import { expect, it } from 'vitest';
import { build, game, headlessHost, ProgressBar, setHost } from '../../engine';
import { Health, HealthBar } from './battle';

setHost(headlessHost());

it('what a blow takes stays in view and then shrinks, however often the same health is reported meanwhile', () => {
  const node = game.root.addChild(build(<HealthBar w={160} h={22} />));
  const health = node.get(Health)!;
  const lost = node.child('lost')!.get(ProgressBar)!;
  const after = (seconds: number, change?: number) => {
    if (change !== undefined) health.change(change);
    for (let frame = 0; frame < seconds * 50; frame++) game.step(0.02);
    return [health.progress, Math.round(lost.progress * 100) / 100];
  };
  expect(after(0.06, 0.4)).toEqual([0.4, 1]);
  expect(after(0.02, 0.4)).toEqual([0.4, 1]);
  expect(after(0.4)).toEqual([0.4, 0.4]);
  expect(after(0, 0.7)).toEqual([0.7, 0.7]);
  health.change(0.2, true);
  expect(after(0)).toEqual([0.2, 0.2]);
});
