import { afterEach, describe, expect, it } from 'vitest';
import { game, headlessHost, type Margins, Node, type PlatformId, setHost } from '../engine';
import { enginesafeArea, hasNotch, safeArea } from './safeArea';

const phone = { area: { x: 0, y: 44, width: 375, height: 734 }, screen: { width: 375, height: 812 } };

/** A node with a child in the middle of a screen with a notch. */
function show(platform: PlatformId, margins: Margins, fields: Partial<enginesafeArea> = {}) {
  setHost(headlessHost({ platform, safeArea: phone }));
  const parent = new Node('parent');
  parent.setSize(750, 1624);
  parent.setPosition(375, 812);
  const node = new Node('fitted');
  node.margins = margins;
  const child = new Node('child');
  child.setPosition(10, 20);
  node.addChild(child);
  parent.addChild(node);
  game.root.addChild(parent);
  node.add(enginesafeArea, fields);
  game.step(0.1);
  const { x, y } = child.worldPosition;
  return { rect: node.worldRect(), child: [Math.round(x), Math.round(y)] };
}

afterEach(() => game.root.clear());

const all = { left: 0, right: 0, top: 0, bottom: 0 };

describe('free part of the screen', () => {
  it('holds the node on WeChat, whose content stays where it was', () => {
    const upper = show('wechat', all);
    expect(upper.rect).toEqual({ x: 0, y: 0, width: 750, height: 1624 - 88 });
    expect(upper.child).toEqual([385, 832]);
    const both = show('wechat', all, { IsAdapterBottom: true });
    expect(both.rect).toEqual({ x: 0, y: 68, width: 750, height: 1624 - 88 - 68 });
    expect(both.child).toEqual([385, 832]);
  });

  it('leaves out the bars of Alipay, and only at the edges to which the node is bound', () => {
    // 734 points are 1468 units, less 176; they begin at 88.
    expect(show('alipay', all, { IsAdapterBottom: true }).rect).toMatchObject({ y: 88, height: 1468 - 176 });
    expect(show('alipay', { left: 0, right: 0, bottom: 0 }).rect).toMatchObject({ x: 0, y: 0, width: 750 });
  });

  it('is the whole screen elsewhere', () => {
    expect(show('browser', { top: 50 }).rect).toEqual({ x: 0, y: 0, width: 750, height: 1624 });
  });
});

describe('notched phones', () => {
  it.each([
    ['iPhone X', true],
    ['iPhone 14 Pro<iPhone15,2>', true],
    ['iPhone 8', false],
    ['unknown<iPhone17,1>', true],
    ['Pixel 11', false],
  ])('%s: %s', (model, notch) => expect(hasNotch(model)).toBe(notch));

  it('publish their lower margin a frame later', async () => {
    setHost(headlessHost({ platform: 'wechat', device: { system: 'ios', model: 'iPhone 13' } }));
    const node = new Node();
    game.root.addChild(node);
    const area = node.add(safeArea);
    await new Promise(resolve => setTimeout(resolve));
    expect(area.bottom_w).toBe(0);
    game.step(0.1);
    expect([area.bottom_w, safeArea.Instance]).toEqual([-65, area]);
  });
});
