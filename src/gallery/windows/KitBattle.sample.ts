import { Clips, game, Skeleton } from '../../engine';
import type { Sample } from '../sample';
import { BattleShow } from './BattleShow';

/** Stands still at the moment of the first blow. */
export default {
  async after(node) {
    const show = node.get(BattleShow)!;
    await show.begun;
    // In small steps, however slow the machine is: the fight goes on between them.
    for (let i = 0; i < 46; i++) {
      game.step(0.02);
      for (let j = 0; j < 20; j++) await null;
    }
    node.removeComponent(show);
    for (const figure of node.all(Skeleton)) figure.timeScale = 0;
    for (const clips of node.all(Clips)) clips.speed = 0;
  },
} satisfies Sample;
