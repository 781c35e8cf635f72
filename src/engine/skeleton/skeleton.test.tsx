import { beforeEach, describe, expect, it, vi } from 'vitest';
import { assets, type BundleFile, build, game, Node, type SkeletonData, setErrorSink } from '..';
import { Skeleton, withPicture } from './Skeleton';

const flag: SkeletonData = {
  bones: [
    { name: 'root', y: 10 },
    { name: 'pole', parent: 'root', angle: 90 },
    { name: 'top_point', parent: 'pole', x: 100 },
  ],
  slots: [
    { name: 'pole', bone: 'pole', sprite: 'Test/pole', x: 50 },
    { name: 'cloth', bone: 'top_point', sprite: 'Test/red', alpha: 0.8 },
  ],
  animations: {
    idle: {
      duration: 2,
      bones: {
        pole: {
          angle: [
            { time: 0, value: 0 },
            { time: 1, value: 90 },
            { time: 2, value: 0 },
          ],
        },
      },
      events: [
        { time: 1.5, name: 'late' },
        { time: 0, name: 'first' },
      ],
    },
    end: {
      duration: 1,
      bones: {
        root: {
          x: [
            { time: 0, value: 0, ease: 'step' },
            { time: 0.5, value: 30 },
          ],
        },
        top_point: {
          scaleX: [
            { time: 0, value: 1 },
            { time: 1, value: 3 },
          ],
        },
      },
      slots: {
        cloth: {
          alpha: [
            { time: 0, value: 1 },
            { time: 1, value: 0 },
          ],
          sprite: [{ time: 0.5, value: '' }],
        },
      },
    },
  },
};

const bundle: BundleFile = {
  atlases: [{ file: 'test.webp', width: 100, height: 100, scale: 2 }],
  sprites: {
    pole: { a: 0, x: 0, y: 0, w: 40, h: 20 },
    red: { a: 0, x: 50, y: 0, w: 20, h: 20 },
    blue: { a: 0, x: 70, y: 0, w: 20, h: 20 },
  },
  skeletons: {
    flag,
    twin: { bones: flag.bones, slots: flag.slots, animations: {}, like: 'flag' },
    bad: { bones: [{ name: 'a', parent: 'b' }], slots: [], animations: {} },
  },
};

const errors: string[] = [];
let node: Node;
let skeleton: Skeleton;
const heard: string[] = [];

beforeEach(async () => {
  errors.length = 0;
  heard.length = 0;
  setErrorSink(message => errors.push(message));
  assets.source = { json: async () => bundle, image: async () => null, address: file => file };
  game.root.clear();
  node = new Node('figure');
  game.root.addChild(node);
  skeleton = node.add(Skeleton);
  await skeleton.load('Test/flag');
  skeleton.events.on('complete', name => heard.push(`end of ${name}`));
  skeleton.events.on('event', (name, animation) => heard.push(`${name} in ${animation}`));
});

function at(bone: string): number[] {
  const { x, y } = skeleton.boneAt(bone)!;
  return [Math.round(x), Math.round(y)];
}

describe('animations', () => {
  it('tells what it can play, events with their times in order', () => {
    expect(skeleton.animations).toEqual(['idle', 'end']);
    expect([skeleton.has('idle'), skeleton.has('run'), skeleton.length('idle'), skeleton.length('run')]).toEqual([
      true,
      false,
      2,
      0,
    ]);
    expect(skeleton.eventsOf('idle').map(e => e.time)).toEqual([0, 1.5]);
  });

  it('loops, marks each moment once a round and follows the time scale', () => {
    skeleton.play('idle', true);
    // A new look before the first frame takes nothing away.
    skeleton.data = structuredClone(flag);
    game.step(1);
    expect(heard.splice(0)).toEqual(['first in idle']);
    expect(at('top_point')).toEqual([-100, 10]);
    skeleton.timeScale = 2;
    game.step(1.5);
    const round = ['late in idle', 'end of idle', 'first in idle'];
    expect(heard.splice(0)).toEqual([...round, ...round]);
    expect(at('top_point')).toEqual([0, 110]);
  });

  it('tells a hundred rounds at most after a long sleep', () => {
    skeleton.play('idle', true);
    game.step(1e9);
    expect(heard.filter(text => text === 'end of idle')).toHaveLength(100);
  });

  it('stays at the last moment of an animation that does not loop, until it is put back', async () => {
    const end = skeleton.playOnce('end');
    for (let i = 0; i < 3; i++) game.step(0.6);
    expect([heard, await end, skeleton.animation]).toEqual([['end of end'], true, 'end']);
    expect(at('top_point')).toEqual([30, 110]);
    skeleton.stop();
    expect(at('top_point')).toEqual([30, 110]);
    skeleton.reset();
    expect(at('top_point')).toEqual([0, 110]);
  });

  it('lets a listener start the next animation, which loses no time of its own', () => {
    skeleton.play('end');
    skeleton.events.once('complete', () => skeleton.play('idle', true));
    game.step(1.5);
    expect([skeleton.animation, heard]).toEqual(['idle', ['end of end']]);
    game.step(0.5);
    expect(heard).toEqual(['end of end', 'first in idle']);
  });

  it('blends from the pose it left', () => {
    skeleton.play('end');
    game.step(0.6);
    skeleton.play('idle', true, 0.2);
    expect(at('top_point')).toEqual([30, 110]);
    game.step(0.1);
    expect(at('root')).toEqual([15, 10]);
    game.step(0.1);
    expect(at('root')).toEqual([0, 10]);
  });

  it('holds a pose and catches up with it, while moments and the end come at their times', () => {
    const turns = () => skeleton.boneAt('top_point')!.x;
    skeleton.play('idle');
    game.step(0.5);
    const before = turns();
    skeleton.hold(0.1, { white: true });
    const isWhite = () => {
      skeleton.paint();
      return skeleton.parts.at(-1)!.roundPixels > 0;
    };
    game.step(0.1);
    expect([turns(), isWhite()]).toEqual([before, true]);
    game.step(0.1);
    expect(isWhite()).toBe(false);
    game.step(0.2);
    // Half of what it was behind.
    expect(turns()).toBeLessThan(before);
    expect(turns()).toBeGreaterThan(-100 * Math.sin((81 * Math.PI) / 180));
    game.step(0.2);
    expect(turns()).toBeCloseTo(-100 * Math.sin((81 * Math.PI) / 180));
    game.step(0.4);
    expect(heard).toEqual(['first in idle', 'late in idle']);
    game.step(0.5);
    expect(heard.at(-1)).toBe('end of idle');
    skeleton.hold(0.1);
    skeleton.play('end');
    game.step(0.4);
    expect(at('root')).toEqual([0, 10]);
    game.step(0.6);
    game.step(0.2);
    expect([at('root'), heard.at(-1)]).toEqual([[30, 10], 'end of end']);
  });

  it('holds a pose ahead of the animation until that has come as far', () => {
    const turn = (seconds: number) => {
      game.step(seconds);
      return Math.round((Math.asin(-skeleton.boneAt('top_point')!.x / 100) * 180) / Math.PI);
    };
    skeleton.play('idle', true);
    expect(turn(0.2)).toBe(18);
    skeleton.hold(0.1, { ahead: 0.3 });
    expect([turn(0.1), turn(0.1), turn(0.09), turn(0.2)]).toEqual([45, 45, 45, 62]);
    // It does not wait for a whole round of what begins anew meanwhile.
    turn(1.3);
    skeleton.hold(0.1, { ahead: 0.1 });
    turn(0.05);
    turn(0.1);
    expect(turn(0.3)).toBeGreaterThan(20);
  });

  it('ends every wait, and holds no image when its node has gone', async () => {
    const replaced = skeleton.playOnce('end');
    skeleton.play('idle');
    const destroyed = skeleton.playOnce('end');
    expect(await skeleton.playOnce('run')).toBe(false);
    node.destroy();
    expect([await replaced, await destroyed]).toEqual([false, false]);
    const hold = vi.spyOn(assets.picture('Test/pole')!.atlas, 'hold');
    skeleton.data = flag;
    expect(hold).not.toHaveBeenCalled();
  });
});

describe('bones', () => {
  it('leads nodes along, with turn and scale, by name or path', () => {
    const point = skeleton.follow('root/pole/top_point');
    expect(skeleton.bonePath('top_point')).toBe('root/pole/top_point');
    expect(point.parent).toBe(node);
    skeleton.play('end');
    game.step(1);
    expect([point.x, point.y, point.angle, point.scaleX, point.scaleY].map(Math.round)).toEqual([30, 110, 90, 3, 1]);
    skeleton.unfollow(point);
    skeleton.reset();
    expect(point.x).toBeCloseTo(30);
    expect(skeleton.follow('nothing').x).toBe(0);
  });
});

describe('look', () => {
  it('places each picture by its bone, y pointing down as the screen wants it', () => {
    skeleton.paint();
    const [contour, , first, second] = skeleton.parts;
    // The pole's picture of 20 by 10 units lies along its bone, which stands upright.
    expect([...first!.positions].map(Math.round)).toEqual([-5, -50, -5, -70, 5, -70, 5, -50]);
    expect([...second!.uvs].map(v => Math.round(v * 100))).toEqual([50, 0, 70, 0, 70, 20, 50, 20]);
    // Behind it, its contour reaches a little further to all sides.
    const across = [...contour!.positions].filter((_, i) => i % 2 === 0);
    expect([Math.min(...across), Math.max(...across)].map(Math.round)).toEqual([-8, 8]);
    skeleton.play('end');
    game.step(0.5);
    skeleton.paint();
    expect(second!.alpha).toBe(0.5);
    // The cloth's picture was taken away: no area is left.
    expect(new Set([...second!.positions].filter((_, i) => i % 2 === 0)).size).toBe(1);
  });

  it('shows another picture on the same bones, and leaves the first figure as it was', () => {
    const twin = game.root.addChild(new Node()).add(Skeleton);
    twin.data = withPicture(skeleton.data!, 'Test/blue', 'Test/red');
    const u = (s: Skeleton) => {
      s.paint();
      return Math.round(s.parts.at(-1)!.uvs[0]! * 100);
    };
    expect([u(twin), u(skeleton)]).toEqual([70, 50]);
  });
});

describe('data', () => {
  it('takes over animations of a like skeleton and keeps a wish until the data is there', async () => {
    const later = build(<skeleton src="Test/twin" play="idle" />);
    game.root.addChild(later);
    await expect.poll(() => later.get(Skeleton)!.has('idle')).toBe(true);
    expect(later.get(Skeleton)!.animation).toBe('idle');
    expect(errors).toEqual([]);
  });

  it('tells a damaged skeleton and an unknown animation once and goes on', async () => {
    expect([skeleton.play('fly'), skeleton.play('fly')]).toEqual([false, false]);
    expect(await skeleton.load('Test/bad')).toBe(false);
    expect(await skeleton.load('Test/none')).toBe(false);
    game.step(0.1);
    expect(errors).toEqual([
      'Skeleton "Test/flag" has no animation "fly"',
      'Skeleton "Test/bad" is damaged: bone "a" has no bone "b" before it',
      'There is no "none" in bundle "Test"',
    ]);
    skeleton.data = { ...flag, animations: null } as unknown as SkeletonData;
    expect([skeleton.data, errors[3]]).toEqual([
      null,
      'Skeleton "figure" is damaged: it lacks bones, slots or animations',
    ]);
  });
});
