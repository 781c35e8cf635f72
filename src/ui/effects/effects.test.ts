import { beforeEach, describe, expect, it } from 'vitest';
import { assets, Clips, game, Node, type Prefab, setErrorSink } from '../../engine';
import { appear, flyTo, rollNumber } from './movements';

const errors: string[] = [];
const layouts: Record<string, { default: Prefab }> = import.meta.glob('./**/*.prefab.tsx', { eager: true });

beforeEach(() => {
  errors.length = 0;
  setErrorSink((message, error) => errors.push(`${message} ${error ?? ''}`));
  assets.source = { json: async () => ({}), image: async () => null, address: file => file };
  // Pictures are none of this test's business.
  assets.tellOnce = () => {};
  game.root.clear();
});

describe('effects', () => {
  it.each(Object.keys(layouts))('%s plays as soon as it appears, and again out of a pool', file => {
    const node = layouts[file]!.default.create();
    game.root.addChild(node);
    const clips = node.first(Clips)!;
    const ends: string[] = [];
    clips.events.on('complete', name => ends.push(name));
    expect([clips.playing !== '', clips.length() > 0]).toEqual([true, true]);
    game.step(clips.length() + 0.01);
    expect(ends).toHaveLength(1);
    node.removeFromParent();
    game.root.addChild(node);
    expect(clips.time).toBe(0);
    expect(clips.playing).not.toBe('');
    expect(errors).toEqual([]);
  });
});

describe('movements', () => {
  it('counts a label to its number in whole steps', () => {
    const label = { text: '' };
    rollNumber(label, 100, 1000, 1, value => `${value}!`);
    game.step(0.5);
    expect(label.text).toBe('888!');
    game.step(0.5);
    expect(label.text).toBe('1000!');
  });

  it('lets rewards spring up one by one and fly to a place in the world, mirrored ones staying so', async () => {
    const row = new Node();
    row.setPosition(100, 100);
    row.setScale(2);
    game.root.addChild(row);
    const [first, second] = [new Node(), new Node()];
    second.setScale(-1, 1);
    row.addChild(first);
    row.addChild(second);
    const standing = appear([first, second]);
    expect([first.scaleX, second.scaleX]).toEqual([0, 0]);
    game.step(1);
    await standing;
    expect([first.scaleX, second.scaleX, second.scaleY]).toEqual([1, -1, 1]);
    const flight = flyTo(first, { x: 300, y: 500 }, 0.5);
    game.step(0.5);
    expect(first.worldPosition).toEqual({ x: 300, y: 500 });
    expect(await flight.done).toBe(true);
  });
});
