import { expect, it, vi } from 'vitest';
import { buildTables } from '../../content';
import { DataMgr } from '../core/DataMgr';
import { COMMON_MSG } from '../core/Enums';
import { EventMgr } from '../core/EventMgr';
import { TimeMgr } from '../core/TimeMgr';
import { Config } from '../data/store/Config';
import {
  assets,
  game,
  headlessHost,
  host,
  type Label,
  type Node,
  parseColor,
  prefabs,
  Sprite,
  setErrorSink,
  setHost,
  TextBase,
} from '../engine';
import { folderSource } from '../engine/host/node/folders';
import { fitToScreen } from '../game/fitToScreen';
import { fullScreenNode } from '../ui/page/fullScreen';
import type { PageName } from '../ui/page/pageTable';
import { UIFramework } from '../ui/page/UIFramework';
import type { Sample } from './sample';
import '../game/dataObjects';
import '../game/layouts';

/** The least height of what players must read, in the design's units: 8.5 pixels on the smallest phones. */
const SMALLEST = 20;

/** Cards beside the one that is read lie in the shade, as a glance at what a tap brings to the middle. */
const glances = ['UI_ValuePack_MonthLife'];

const samples = import.meta.glob<{ default: Sample }>(['../**/*.sample.{ts,tsx}', '!./**/*']);

async function pass(seconds: number): Promise<void> {
  for (let left = seconds; left > 0.01; left -= 0.1) {
    game.step(0.1);
    await new Promise(resolve => setImmediate(resolve));
  }
}

/** Lets frames pass until something has ended; what never ends is left alone after a while. */
async function settled(work: unknown): Promise<void> {
  let over = false;
  void Promise.resolve(work).finally(() => {
    over = true;
  });
  for (const end = performance.now() + 3000; !over && performance.now() < end; ) await pass(0.1);
}

/** Puts a page or widget on the screen, with its sample. */
async function show(name: string, sample: Sample): Promise<Node | undefined> {
  await settled(sample.before?.());
  const page = UIFramework.instance.pageConfigs.get(name);
  await prefabs.load(page?.resPath ?? name);
  let node: Node | undefined;
  if (page) {
    // Popups that wait for their turn are handed to nobody.
    void UIFramework.push(page.name as PageName, ...(sample.args ?? []));
    await pass(1);
    node = UIFramework.instance.getOpen(page.name as PageName)?.node;
  } else {
    node = game.canvas.addChild(prefabs.create(name));
  }
  await pass(0.5);
  if (node) await settled(sample.after?.(node));
  await pass(0.3);
  return node;
}

/** All texts that show, each with the pictures that were drawn before it. */
function* textsBelow(node: Node, before: Sprite[] = []): Generator<[TextBase, Sprite[]]> {
  if (!node.active || node.opacity === 0) return;
  const sprite = node.get(Sprite);
  if (sprite?.path) before.push(sprite);
  const text = node.get(TextBase);
  if (text && text.textWidth > 0) yield [text, before];
  for (const child of node.children) yield* textsBelow(child, before);
}

/** The picture that a text lies on. */
function groundOf({ node }: TextBase, before: Sprite[]): string | undefined {
  const { x, y, width, height } = node.worldRect();
  const [across, up] = [x + width / 2, y + height / 2];
  return before.findLast(sprite => {
    const rect = sprite.node.worldRect();
    return across > rect.x && across < rect.x + rect.width && up > rect.y && up < rect.y + rect.height;
  })?.path;
}

/** Inks for paper are lost on the wood of trays and slots. */
const isDark = ({ color, ink: made, outline }: TextBase): boolean => {
  const ink = made?.(parseColor(color)) ?? parseColor(color);
  return !outline && ((ink >> 16) & 255) * 0.3 + ((ink >> 8) & 255) * 0.59 + (ink & 255) * 0.11 < 130;
};

function sizeOnScreen({ node, sizeInUse }: TextBase): number {
  let size = sizeInUse;
  for (let at: Node | null = node; at; at = at.parent) size *= Math.abs(at.scaleY);
  return size;
}

/** Whether a text runs over the ends of its button. */
const isTooLong = ({ node: { parent }, textWidth }: TextBase) =>
  /^ui\/(button|small)_/.test(parent?.get(Sprite)?.path ?? '') && textWidth > parent!.width;

it('windows have all their pictures, and no words or numbers too small, or too dark for their ground, to be read', async () => {
  const unknown: string[] = [];
  setErrorSink(message => message.startsWith('There is no "') && unknown.push(message));
  const errors = vi.spyOn(console, 'error').mockImplementation(() => {});
  setHost(headlessHost());
  assets.source = folderSource();
  game.defineScene('Stage', { build: () => {} });
  await game.loadScene('Stage');
  fitToScreen();
  const tables: Record<string, object> = buildTables();
  Config.Instance.load(table => tables[table]);
  TimeMgr.Instance.serverTime = host().wallClock();
  game.canvas.addChild(fullScreenNode('UIRoot')).add(UIFramework);
  // Cells whose layout has yet to be fetched would come after their window has been read.
  await Promise.all(prefabs.names().map(name => prefabs.load(name)));

  const shown: string[] = [];
  const small = new Set<string>();
  const lost = new Set<string>();
  const long = new Set<string>();
  const golden = new Set<string>();
  for (const [file, load] of Object.entries(samples)) {
    const name = /([^/]+)\.sample\.tsx?$/.exec(file)![1]!;
    EventMgr.Instance.GameEvent.Dispatch(COMMON_MSG.CLEAR_DATA);
    DataMgr.init();
    DataMgr.initAfterConfig();
    const node = await show(name, (await load()).default);
    if (node) shown.push(name);
    for (const [text, before] of node ? textsBelow(node) : []) {
      if (isDark(text) && /^ui\/(well|slot)$/.test(groundOf(text, before) ?? ''))
        lost.add(`${name}: ${text.node.name} "${(text as Label).text}"`);
      if (/[¥￥]/.test((text as Label).text) && groundOf(text, before)?.endsWith('_gold')) golden.add(name);
      if (isTooLong(text)) long.add(`${name}: ${text.node.name} "${(text as Label).text}" is longer than its button`);
      const size = sizeOnScreen(text);
      if (size > 0 && size < SMALLEST - 0.01 && !glances.includes(name))
        small.add(`${name}: ${text.node.name} "${(text as Label).text}" is ${size.toFixed(1)} high`);
    }
    for (const { pages } of UIFramework.instance.stacks.values()) for (const page of [...pages]) page.close();
    if (node?.valid) node.destroy();
    await pass(0.1);
  }
  expect(shown.length).toBeGreaterThan(280);
  expect(unknown, 'pictures that nobody has drawn').toEqual([]);
  expect([...small]).toEqual([]);
  expect([...long]).toEqual([]);
  expect([...lost]).toEqual([]);
  expect([...golden], 'a player who taps only gold reaches the cashier').toEqual([]);
  expect(errors.mock.calls.filter(([error]) => String(error).includes('several nodes'))).toEqual([]);
}, 400_000);
