import { beforeEach, describe, expect, it } from 'vitest';
import { assets, build, game, tween } from '../../engine';
import { Popup } from './windows';

beforeEach(() => {
  assets.tellOnce = () => {};
  game.root.clear();
});

/** A window with one thing of some height in it, and room for 1624. */
function open(height: number) {
  const window = build(
    <Popup title="名字">
      <node name="content" w={100} h={height} />
    </Popup>,
  );
  game.root.addChild(window);
  game.step(0.1);
  game.step(0.1);
  return { root: window.child('root')!, content: window.find('content')! };
}

describe('windows', () => {
  it('shrink when their content is higher than the screen, and grow back', () => {
    const { root, content } = open(600);
    expect(root.scaleX).toBe(1);
    content.height = 2000;
    game.step(0.1);
    game.step(0.1);
    expect(root.scaleX * root.height).toBeLessThan(game.visibleSize.height);
    expect(root.scaleX).toBeGreaterThan(0.6);
    content.height = 600;
    game.step(0.1);
    game.step(0.1);
    expect(root.scaleX).toBe(1);
  });

  it('still grow when they open, but not beyond the screen', () => {
    const { root } = open(2000);
    const full = root.scaleX;
    root.setScale(0);
    tween(root).to(0.2, { scale: 1 });
    game.step(0.05);
    expect(root.scaleX).toBeCloseTo(0.25);
    game.step(0.2);
    game.step(0.1);
    expect(root.scaleX).toBe(full);
  });
});
