import { assets, game, headlessHost, type Node, type Prefab, prefabs, setErrorSink, setHost } from '../engine';
import { fullScreenNode } from './page/fullScreen';
import { UIFramework } from './page/UIFramework';

/** An empty stage with the page manager, for tests that open windows and touch them. */
export function openStage(layouts: Readonly<Record<string, Prefab>>): void {
  setHost(headlessHost());
  assets.source = { json: async () => ({}), image: async () => null, address: file => file };
  // There are no pictures here.
  setErrorSink((message, error) => {
    if (!/^There is no ".*" in bundle/.test(message)) console.error(message, error ?? '');
  });
  for (const [name, layout] of Object.entries(layouts)) prefabs.define(name, layout);
  game.root.clear();
  const node = fullScreenNode('UIRoot');
  node.add(UIFramework);
  game.root.addChild(node);
}

/** Lets promises and frames go on for some seconds. */
export async function run(seconds = 0.3): Promise<void> {
  for (let left = seconds; left > 1e-9; left -= 0.05) {
    for (let i = 0; i < 40; i++) await Promise.resolve();
    game.step(0.05);
  }
  for (let i = 0; i < 40; i++) await Promise.resolve();
}

/** A finger on the middle of a node, or at another place of it, that may move before it leaves. */
export function tap(node: Node, { x = 0, y = 0, moveY = 0 } = {}): void {
  const { x: left, y: bottom, width, height } = node.worldRect();
  const [fromX, fromY] = [left + width / 2 + x, bottom + height / 2 + y];
  game.touch.start(1, fromX, fromY);
  if (moveY) game.touch.move(1, fromX, fromY + moveY);
  game.touch.end(1, fromX, fromY + moveY);
}
