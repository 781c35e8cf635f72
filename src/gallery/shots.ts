import { Config } from '../data/store/Config';
import { assets, createHost, game, Node, prefabs, Sprite, setErrorSink, setHost } from '../engine';
import { arrivals } from '../engine/assets/Atlas';
import { openBrowserDisplay } from '../engine/display/browser';
import { loadGameFont } from '../engine/text/canvasText';
import { fitToScreen } from '../game/fitToScreen';
import { fullScreenNode } from '../ui/page/fullScreen';
import type { PageName } from '../ui/page/pageTable';
import { UIFramework } from '../ui/page/UIFramework';
import type { UIbase } from '../ui/window/UIbase';
import '../game/layouts';
import type { Sample } from './sample';

// Shows one page or widget with believable content, for pictures and for a look at the desk:
// `shots.html?name=UI_Pet`. The content comes from `NAME.sample.ts` beside the layout, where there is one.

// The game itself does without these.
prefabs.add(import.meta.glob('./windows/*.prefab.tsx'));

const samples = import.meta.glob<{ default: Sample }>('../**/*.sample.{ts,tsx}');

declare global {
  interface Window {
    /** Filled when the picture can be taken: what went wrong until then. */
    shotReady?: { errors: string[] };
    /** Whoever takes the picture calls this just before. */
    beforeShot?: () => unknown;
    layoutNames?: string[];
  }
}

const errors: string[] = [];
setErrorSink((message, error) => errors.push(error === undefined ? message : `${message}: ${error}`));

async function show(name: string): Promise<void> {
  const key = Object.keys(samples).find(file => /([^/]+)\.sample\.tsx?$/.exec(file)?.[1] === name);
  const sample = key ? (await samples[key]!()).default : undefined;
  const stage = fullScreenNode('UIRoot');
  game.canvas.addChild(stage);
  stage.add(UIFramework);
  await sample?.before?.();
  if (sample?.backdrop) {
    const back = new Node('Backdrop');
    back.add(Sprite, { path: sample.backdrop });
    // All scenery has this size, whatever of it the screen shows.
    back.setSize(1000, 1624);
    game.canvas.addChild(back, 0);
  }
  if (UIFramework.instance.pageConfigs.has(name as PageName)) {
    const window = (await UIFramework.push(name as PageName, ...(sample?.args ?? []))) as UIbase | null;
    if (window) await finish(window.node, sample);
    return;
  }
  await prefabs.load(name);
  const node = prefabs.create(name);
  game.canvas.addChild(node);
  node.active = true;
  await finish(node, sample);
}

async function finish(node: Node, sample?: Sample): Promise<void> {
  await sample?.after?.(node);
  window.beforeShot = () => sample?.last?.(node);
}

async function main(): Promise<void> {
  setHost(await createHost({ standIns: true }));
  game.defineScene('Shot', { build: () => {} });
  await game.loadScene('Shot');
  await openBrowserDisplay(document.body, 0x1d3b4a);
  fitToScreen();
  await Promise.all([
    loadGameFont('latin', 'font/latin.woff2', 'latin'),
    loadGameFont('main_font', 'font/main_font.woff2'),
    assets.load(['ui', 'config']),
  ])
    .then(() => Config.Instance.load(table => assets.bundle('config')?.json(table)))
    .catch(error => errors.push(String(error)));

  const name = new URL(location.href).searchParams.get('name');
  window.layoutNames = prefabs.names();
  if (name) await show(name).catch(error => errors.push(`${name}: ${error?.stack ?? error}`));
  // Movements of opening, and pictures that still load.
  for (let quiet = 0, rounds = 0; quiet < 5 && rounds < 100; rounds++) {
    await game.wait(300);
    quiet = arrivals.awaited ? 0 : quiet + 1;
  }
  // For a look from the browser's console, and for tests.
  Object.assign(window, { game });
  window.shotReady = { errors };
}

void main();
