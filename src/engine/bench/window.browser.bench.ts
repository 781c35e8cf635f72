import { Container, Sprite as PixiSprite, Text } from 'pixi.js';
import 'pixi.js/text';
import { game, prefab } from '../index';
import { jsx } from '../jsx/jsx-runtime';
import { FRAMES, median, openBare, openGame } from './scene';

const ROWS = 60;
const ROUNDS = 30;

/** Rows of five nodes each: the row, its background, an icon, a name and a number. */
const layout = prefab(() =>
  jsx('node', {
    children: Array.from({ length: ROWS }, (_, i) =>
      jsx('node', {
        name: `row${i}`,
        y: i * 20 - 600,
        children: [
          jsx('sprite', { src: `bench/${i % FRAMES}`, w: 600, h: 60 }),
          jsx('sprite', { src: `bench/${(i * 3) % FRAMES}`, x: -250 }),
          jsx('label', { text: `第${i}号宝箱`, size: 26, x: -80, color: '#8D562C' }),
          jsx('label', { text: `${i * 37}/500`, size: 22, x: 200 }),
        ],
      }),
    ),
  }),
);

async function ours(): Promise<() => void> {
  await openGame();
  return () => {
    const window = layout.create();
    window.setPosition(375, 667);
    game.root.addChild(window);
    game.step(1 / 60);
    window.destroy();
  };
}

async function bare(): Promise<() => void> {
  const { stage, textures, render } = await openBare();
  return () => {
    const window = new Container({ x: 375, y: 667 });
    for (let i = 0; i < ROWS; i++) {
      const row = new Container({ y: 600 - i * 20 });
      const back = new PixiSprite({ texture: textures[i % FRAMES]!, anchor: 0.5, width: 600, height: 60 });
      const icon = new PixiSprite({ texture: textures[(i * 3) % FRAMES]!, anchor: 0.5, x: -250 });
      const name = new Text({ text: `第${i}号宝箱`, style: { fontSize: 26, fill: '#8D562C' }, anchor: 0.5, x: -80 });
      const count = new Text({ text: `${i * 37}/500`, style: { fontSize: 22, fill: '#ffffff' }, anchor: 0.5, x: 200 });
      row.addChild(back, icon, name, count);
      window.addChild(row);
    }
    stage.addChild(window);
    render();
    window.destroy({ children: true });
  };
}

/** Building and showing a window of 300 nodes, against the same window made of bare PixiJS objects. */
export default async function bench() {
  const open = { ours: await ours(), bare: await bare() };
  const times = { ours: [] as number[], bare: [] as number[] };
  for (let round = 0; round < ROUNDS + 3; round++) {
    for (const side of round % 2 ? (['ours', 'bare'] as const) : (['bare', 'ours'] as const)) {
      const begun = performance.now();
      open[side]();
      if (round >= 3) times[side].push(performance.now() - begun);
      await new Promise(resolve => requestAnimationFrame(resolve));
    }
  }
  return [
    { name: 'engine_window_ms_per_100_nodes', value: median(times.ours) / 3, unit: 'ms' },
    { name: 'engine_window_ratio', value: median(times.ours) / median(times.bare), unit: 'x' },
  ];
}
