import { beforeEach, describe, expect, it } from 'vitest';
import { game, Node, setErrorSink } from '..';
import { Clips } from './Clips';
import type { ClipData } from './clip';
import { easings } from './easing';
import { stopTweens, tween } from './Tween';

let node: Node;
const errors: string[] = [];

beforeEach(() => {
  errors.length = 0;
  setErrorSink(message => errors.push(message));
  game.root.clear();
  node = new Node('n');
  game.root.addChild(node);
});

describe('easings', () => {
  it('run from 0 to 1, halves meeting in the middle', () => {
    for (const [name, ease] of Object.entries(easings)) {
      expect([ease(0), ease(1)], name).toEqual([expect.closeTo(0, 9), expect.closeTo(1, 9)]);
      if (name.endsWith('InOut')) expect(ease(0.5), name).toBeCloseTo(0.5);
    }
    expect(easings.cubicOut(0.5)).toBe(0.875);
    expect(easings.circIn(0.6)).toBeCloseTo(0.2);
  });
});

describe('tweens', () => {
  it('runs steps one after the other, time left over going into the next', () => {
    const heard: string[] = [];
    tween(node)
      .to(1, { x: 10, opacity: 0 })
      .call(() => heard.push(`call ${node.x}`))
      .delay(0.5)
      .by(1, { x: 5, angle: 90 })
      .set({ scale: 2 });
    game.step(0.5);
    expect([node.x, node.opacity]).toEqual([5, 128]);
    game.step(1.5);
    expect([node.x, node.angle, heard]).toEqual([12.5, 45, ['call 10']]);
    game.step(1);
    expect([node.x, node.scaleX, node.scaleY]).toEqual([15, 2, 2]);
  });

  it('runs parts side by side and repeats them, the longest counting', () => {
    tween(node)
      .repeat(2, part =>
        part.parallel(
          t => t.by(1, { x: 10 }),
          t => t.by(0.5, { y: 4 }),
        ),
      )
      .to(1, { x: 0 });
    game.step(1.5);
    expect([node.x, node.y]).toEqual([15, 8]);
    game.step(1);
    expect(node.x).toBe(10);
  });

  it('goes on for ever until all of the target is stopped, others staying', async () => {
    const other = { value: 0 };
    const turning = tween(node).forever(t => t.by(1, { angle: -36 }));
    const counting = tween(other).to(10, { value: 10 });
    game.step(5.5);
    expect(node.angle).toBeCloseTo(-198);
    stopTweens(node);
    game.step(1);
    expect(node.angle).toBeCloseTo(-198);
    expect(other.value).toBe(6.5);
    expect(await turning.done).toBe(false);
    game.step(10);
    expect([other.value, await counting.done]).toEqual([10, true]);
  });

  it('survives an endless repetition that takes no time, and a very long sleep', () => {
    let calls = 0;
    tween(node).forever(t => t.call(() => calls++));
    game.step(1);
    game.step(1);
    expect(calls).toBe(2);
    stopTweens(node);
    tween(node).forever(t => t.delay(0.01).call(() => calls++));
    game.step(1e12);
    expect(calls).toBe(1002);
    stopTweens(node);
  });

  it('ends with its target, even when a step of its own destroys it', async () => {
    const own = tween(node)
      .call(() => node.destroy())
      .to(1, { x: 5 });
    const other = tween(node).to(1, { x: 5 });
    game.step(0.1);
    game.step(0.1);
    expect([await own.done, await other.done, errors]).toEqual([false, false, []]);
  });

  it('reports a failing callback and goes on', () => {
    tween(node)
      .call(() => {
        throw new Error('no');
      })
      .to(1, { x: 5 });
    game.step(1);
    expect([node.x, errors]).toEqual([5, ['tween callback']]);
  });

  it('follows its time scale while it runs, and tells plain numbers', () => {
    const seen: number[] = [];
    const running = tween(node)
      .speed(2)
      .run(4, 100, 0, value => seen.push(value), 'quadIn');
    game.step(1);
    running.timeScale = 0;
    game.step(5);
    running.timeScale = 4;
    game.step(0.5);
    expect(seen).toEqual([75, 75, 0]);
  });

  it('flies along curves', () => {
    tween(node).curve(1, { x: 0, y: 80 }, { x: 100, y: 80 }, { x: 100, y: 0 });
    game.step(0.5);
    expect([node.x, node.y]).toEqual([50, 60]);
    game.step(0.5);
    expect([node.x, node.y]).toEqual([100, 0]);
  });

  it('lets a function of its own lead back to where it began', () => {
    tween(node).to(1, { x: 10 }, t => Math.sin(t * Math.PI));
    game.step(0.5);
    expect(node.x).toBeCloseTo(10);
    game.step(0.5);
    expect(node.x).toBeCloseTo(0);
  });
});

describe('clips', () => {
  const pop: ClipData = {
    duration: 1,
    tracks: {
      '': {
        scale: [
          [0, 0],
          [0.5, 1, 'cubicOut'],
          [1, 2],
        ],
        dy: [
          [0, 0],
          [1, 100],
        ],
      },
      'body/light': {
        opacity: [
          [0, 255, 'step'],
          [0.5, 0],
        ],
      },
    },
    events: [{ time: 0.5, name: 'top' }],
  };
  const turn: ClipData = {
    duration: 2,
    loop: true,
    speed: 2,
    tracks: {
      body: {
        angle: [
          [0, 0],
          [2, 360],
        ],
      },
    },
  };
  let clips: Clips;
  let light: Node;
  const heard: string[] = [];

  beforeEach(() => {
    heard.length = 0;
    light = new Node('light');
    node.addChild(new Node('body')).addChild(light);
    node.y = 7;
    clips = node.add(Clips, { clips: { pop, turn } });
    clips.events.on('complete', name => heard.push(`end of ${name}`));
    clips.events.on('event', name => heard.push(name));
  });

  it('plays the first by default, moves children by path and marks moments', async () => {
    const end = clips.playOnce();
    expect([node.scaleX, light.opacity, clips.playing]).toEqual([0, 255, 'pop']);
    game.step(0.75);
    expect([node.scaleX, node.y, light.opacity, heard]).toEqual([1.875, 82, 0, ['top']]);
    clips.events.once('complete', () => {
      heard.push(`at ${node.scaleX}`);
      node.setScale(1);
    });
    game.step(1);
    expect(heard).toEqual(['top', 'end of pop', 'at 2']);
    expect([await end, node.scaleX, clips.playing]).toEqual([true, 1, '']);
  });

  it('begins where the node belongs, however often it is played', () => {
    for (let i = 0; i < 3; i++) {
      clips.play();
      game.step(0.4);
    }
    expect(node.y).toBeCloseTo(47);
    node.y = 500;
    clips.play('turn');
    expect(node.y).toBe(500);
  });

  it('knows lengths and speeds, loops, jumps to a moment and stops', () => {
    expect([clips.length(), clips.length('turn'), clips.clip('turn')!.duration]).toEqual([1, 1, 2]);
    clips.play('turn');
    game.step(1.25);
    expect([node.child('body')!.angle, heard]).toEqual([90, ['end of turn']]);
    clips.speed = 1;
    game.step(0.5);
    expect(clips.time).toBe(1);
    clips.time = 1.5;
    expect(node.child('body')!.angle).toBe(270);
    clips.stop();
    game.step(1);
    expect([node.child('body')!.angle, clips.playing]).toEqual([270, '']);
  });

  it('loops show together in half of the frames, quick ones in all', () => {
    const round: ClipData = {
      duration: 60,
      loop: true,
      tracks: {
        '': {
          x: [
            [0, 0],
            [60, 6000],
          ],
        },
      },
    };
    const others = [round, { ...round, quick: true }].map(data => {
      game.step(1 / 60);
      const other = game.root.addChild(new Node('other'));
      other.add(Clips, { clips: { data }, playOnShow: true });
      return other;
    });
    clips.clips = { round };
    clips.play();
    const places = Array.from({ length: 8 }, () => {
      game.step(1 / 60);
      return [node, ...others].map(({ x }) => x);
    });
    const moves = places.slice(1).map((now, i) => now.map((x, j) => x !== places[i]![j]));
    expect(moves.filter(([calm]) => calm).length).toBeGreaterThanOrEqual(3);
    for (const [i, [calm, sameCalm, quick]] of moves.entries()) {
      expect([sameCalm, quick]).toEqual([calm, true]);
      if (i) expect(calm).toBe(!moves[i - 1]![0]);
    }
  });

  it('tells what is wrong in one line each and goes on', async () => {
    clips.clips = {
      lost: { duration: 1, tracks: { nowhere: { x: [[0, 1]] }, body: { x: [[0, 5]] } } },
      bad: { duration: 1, tracks: { body: { x: [[0, Number.NaN]] } } },
    };
    expect([clips.play(), clips.play('bad'), clips.play('bad'), clips.play('none')]).toEqual([
      true,
      false,
      false,
      false,
    ]);
    expect(node.child('body')!.x).toBe(5);
    expect(await clips.playOnce('none')).toBe(false);
    expect(errors).toEqual([
      'Clip "lost" moves "nowhere", which is not below "n"',
      'Clip "bad" of "n" is damaged: a key without a number',
      '"n" has no clip "none"',
    ]);
  });
});
