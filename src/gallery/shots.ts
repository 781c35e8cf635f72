import { game, host, Node, prefabs, Sprite } from '../engine';
import { arrivals } from '../engine/assets/Atlas';
import type { PageName } from '../ui/page/pageTable';
import { UIFramework } from '../ui/page/UIFramework';
import type { UIbase } from '../ui/window/UIbase';
import type { Sample } from './sample';
import { equipStage, errors, openStage, sampleOf } from './stage';

// Shows one page or widget with believable content, for pictures and for a look during development:
// `shots.html?name=UI_Pet`. The content comes from `NAME.sample.ts` beside the layout, where there is one.

// The game itself does without these.
prefabs.add(import.meta.glob('./windows/*.prefab.tsx'));

declare global {
  interface Window {
    /** Filled when the picture can be taken: what went wrong until then. */
    shotReady?: { errors: string[] };
    /** To be called just before the picture is taken. */
    beforeShot?: () => unknown;
  }
}

/** Seconds of a stepped frame. */
const FRAME = 0.05;

let lastTouch: (() => unknown) | undefined;

async function show(name: string): Promise<Node | undefined> {
  const sample = await sampleOf(name);
  await sample?.before?.();
  if (sample?.backdrop) {
    const back = new Node('Backdrop');
    // Scenery shows as it is drawn; a panel has the size of a dialog.
    const isPanel = sample.backdrop.startsWith('ui/');
    if (isPanel) back.setSize(640, 420);
    back.add(Sprite, { path: sample.backdrop, fit: isPanel ? 'stretch' : 'natural' });
    game.canvas.addChild(back, 0);
  }
  if (UIFramework.instance.pageConfigs.has(name as PageName)) {
    const window = (await UIFramework.push(name as PageName, ...(sample?.args ?? []))) as UIbase | null;
    if (window) await finish(window.node, sample);
    return window?.node;
  }
  await prefabs.load(name);
  const node = prefabs.create(name);
  game.canvas.addChild(node);
  node.active = true;
  await finish(node, sample);
  return node;
}

async function finish(node: Node, sample?: Sample): Promise<void> {
  await sample?.after?.(node);
  lastTouch = () => sample?.last?.(node);
}

/** For a still picture nothing is drawn until it is asked for, and the clock is stepped instead of waited for. */
function holdStill(): (seconds: number) => Promise<void> {
  const { display } = game;
  game.display = null;
  const { now } = host();
  let ahead = 0;
  host().now = () => now() + ahead;
  return async seconds => {
    for (let left = seconds; left > 0; left -= FRAME) {
      ahead += FRAME * 1000;
      game.step(FRAME);
      await new Promise(resolve => setTimeout(resolve));
    }
    // Images are fetched when they are first drawn.
    display?.render(game.root);
  };
}

async function main(): Promise<void> {
  await openStage();
  const query = new URL(location.href).searchParams;
  const run = query.has('still') ? holdStill() : (seconds: number) => game.wait(seconds * 1000);
  await equipStage();

  const name = query.get('name');
  const shown = name
    ? await show(name).catch(error => void errors.push(`${name}: ${error?.stack ?? error}`))
    : undefined;
  // Movements of opening, and pictures that still load.
  for (let quiet = 0, rounds = 0; quiet < 2 && rounds < 100; rounds++) {
    const before = arrivals.count + performance.getEntriesByType('resource').length;
    await run(0.8);
    await game.wait(100);
    const same = before === arrivals.count + performance.getEntriesByType('resource').length;
    quiet = same && !arrivals.awaited ? quiet + 1 : 0;
  }
  if (name && !shown?.valid) errors.push(`${name} has closed itself: its sample lacks something`);
  window.beforeShot = async () => {
    await lastTouch?.();
    await run(0.2);
    // The GPU gets a few images a frame.
    for (await run(0); arrivals.awaited; await run(0)) await game.wait(10);
  };
  // For a look from the browser's console, and for tests.
  Object.assign(window, { game });
  window.shotReady = { errors };
}

void main();
