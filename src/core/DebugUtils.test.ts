import { expect, it } from 'vitest';
import { assets, game, headlessHost, setHost } from '../engine';
import { DebugUtils } from './DebugUtils';

it('shows the shared images in one column and hides them again', async () => {
  setHost(headlessHost());
  const sheet = (file: string) => ({ file, width: 300, height: 200, scale: 1 });
  assets.source = {
    json: async () => ({ atlases: [sheet('a.webp'), sheet('b.webp')] }),
    image: async () => null,
    address: file => file,
  };
  await assets.open('ui');
  game.defineScene('Debug', { build: () => {} });
  await game.loadScene('Debug');
  DebugUtils.showDynamicAtlasDebug(true);
  DebugUtils.showDynamicAtlasDebug(true);
  game.step(0.1);
  const viewers = game.canvas.children.filter(node => node.name === 'dynamic_atlas_debug_node');
  expect(viewers).toHaveLength(1);
  const content = viewers[0]!.child('content')!;
  expect(content.children.map(node => node.name)).toEqual(['a.webp', 'b.webp']);
  expect(content.children[0]!.y - content.children[1]!.y).toBeGreaterThanOrEqual(200);
  // Nothing else can be reached while it is open.
  const { x, y } = viewers[0]!.child('btn_close')!.worldPosition;
  game.touch.start(1, x, y);
  game.touch.end(1, x, y);
  expect(viewers[0]!.valid).toBe(false);
});
