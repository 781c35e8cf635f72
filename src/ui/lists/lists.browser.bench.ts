import { FRAMES, openGame } from '../../engine/bench/scene';
import { build, game, Label, type Node, prefab, ScrollView, Sprite } from '../../engine/index';
import { jsx } from '../../engine/jsx/jsx-runtime';
import { List } from '../kit/lists';
import { InfiniteCell } from './InfiniteCell';
import { InfiniteList } from './InfiniteList';

const ROWS = 10_000;
const ROUNDS = 240;
const WARM_UP = 20;
const FRAMES_A_ROUND = 24;
/** Units a frame: most of a screen every second. */
const SPEED = 20;

class BenchCell extends InfiniteCell {
  override UpdateContent(row: number) {
    this.part('head', Sprite).path = `bench/${row % FRAMES}`;
    this.part('name', Label).text = `旅人${row}`;
    this.part('power', Label).text = `${row * 37}`;
  }
}

const cell = () =>
  jsx('row', {
    h: 110,
    gap: 16,
    src: 'bench/1',
    use: BenchCell,
    children: [
      jsx('sprite', { name: 'head', w: 80, h: 80 }),
      jsx('column', {
        grow: true,
        children: [jsx('label', { name: 'name', size: 30 }), jsx('label', { text: '晨星公会', size: 22 })],
      }),
      jsx('label', { name: 'power', size: 27 }),
    ],
  });

/** The mean of the faster half: other programs on the machine only ever add time. */
function calm(times: number[]): number {
  const fast = times.sort((a, b) => a - b).slice(0, times.length >> 1);
  return fast.reduce((sum, time) => sum + time, 0) / fast.length;
}

const countNodes = (root: Node) => {
  let count = 0;
  root.walk(() => count++);
  return count;
};

/**
 * Script time of a frame while a list of 10,000 rows scrolls, against the same list at rest. In both a small picture
 * beside it moves, since a screen on which nothing changes is not drawn at all.
 */
export default async function bench() {
  await openGame();
  const node = build(jsx(List as never, { w: 640, h: 1000, x: 375, y: 667, children: [cell()] }));
  game.root.addChild(node);
  const mover = prefab(() => jsx('sprite', { src: 'bench/3', w: 40, h: 40 })).create();
  game.root.addChild(mover);
  node.get(InfiniteList)!.setRows(Array.from({ length: ROWS }, (_, i) => i));
  const view = node.get(ScrollView)!;

  const times = { scrolling: [] as number[], resting: [] as number[] };
  let nodes = 0;
  let most = 0;
  let way = 0;
  for (let round = 0; round < ROUNDS + WARM_UP; round++) {
    const scrolls = round % 2 === 0;
    const begun = performance.now();
    for (let i = 0; i < FRAMES_A_ROUND; i++) {
      mover.x = 20 + i;
      if (scrolls) view.scrollTo({ y: (way += SPEED) });
      game.step(1 / 60);
    }
    const time = (performance.now() - begun) / FRAMES_A_ROUND;
    const now = countNodes(game.root);
    if (round < WARM_UP) nodes = Math.max(nodes, now);
    else {
      times[scrolls ? 'scrolling' : 'resting'].push(time);
      most = Math.max(most, now);
    }
    if (round % 10 === 0) await new Promise(resolve => requestAnimationFrame(resolve));
  }
  return [
    { name: 'list_scroll_ratio', value: calm(times.scrolling) / calm(times.resting), unit: 'x' },
    { name: 'list_scroll_ms', value: calm(times.scrolling), unit: 'ms' },
    { name: 'list_extra_nodes', value: most - nodes, unit: 'nodes' },
  ];
}
