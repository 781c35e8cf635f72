import { type Container, Sprite as PixiSprite, Text } from 'pixi.js';
import 'pixi.js/text';
import { game, Label, Node, Sprite, tween } from '../index';
import { FRAMES, median, openBare, openGame, place } from './scene';

const SPRITES = 1500;
const LABELS = 500;
const MOVING = 300;
const TWEENS = 100;
const ROUNDS = 12;
const FRAMES_A_ROUND = 25;

type Frame = (time: number) => void;

async function ours(): Promise<Frame> {
  await openGame();
  const nodes: Node[] = [];
  for (let i = 0; i < SPRITES + LABELS; i++) {
    const node = new Node();
    const { x, y } = place(i);
    node.setPosition(x, y);
    if (i < SPRITES) {
      const sprite = node.add(Sprite);
      sprite.fit = 'natural';
      sprite.path = `bench/${i % FRAMES}`;
    } else {
      const label = node.add(Label);
      label.values['size'] = 22;
      label.text = `第${i}级 +${i * 7}`;
    }
    game.root.addChild(node);
    nodes.push(node);
  }
  for (let i = 0; i < TWEENS; i++) {
    tween(nodes[i * 5 + 2]!).forever(t => t.to(1, { scale: 1.3 }, 'sineInOut').to(1, { scale: 1 }, 'sineInOut'));
  }
  return time => {
    for (let i = 0; i < MOVING; i++) nodes[i * 5]!.x = place(i).x + Math.sin(time + i) * 20;
    game.step(1 / 60);
  };
}

async function bare(): Promise<Frame> {
  const { stage, textures, render } = await openBare();
  const views: Container[] = [];
  for (let i = 0; i < SPRITES + LABELS; i++) {
    const view =
      i < SPRITES
        ? new PixiSprite({ texture: textures[i % FRAMES]!, anchor: 0.5 })
        : new Text({ text: `第${i}级 +${i * 7}`, style: { fontSize: 22, fill: 0xffffff }, anchor: 0.5 });
    const { x, y } = place(i);
    view.position.set(x, 1334 - y);
    stage.addChild(view);
    views.push(view);
  }
  return time => {
    for (let i = 0; i < MOVING; i++) views[i * 5]!.x = place(i).x + Math.sin(time + i) * 20;
    for (let i = 0; i < TWEENS; i++) views[i * 5 + 2]!.scale.set(1 + 0.3 * Math.sin(time + i));
    render();
  };
}

/**
 * Script time of a frame with 2,000 visible nodes, against the same scene made of bare PixiJS objects.
 * Every frame waits for the screen, as in the game: otherwise the GPU's queue would be measured.
 */
export default async function bench() {
  const frames = { ours: await ours(), bare: await bare() };
  const times = { ours: [] as number[], bare: [] as number[] };
  for (let round = 0; round < ROUNDS + 2; round++) {
    for (const side of round % 2 ? (['ours', 'bare'] as const) : (['bare', 'ours'] as const)) {
      let sum = 0;
      for (let i = 0; i < FRAMES_A_ROUND; i++) {
        await new Promise(resolve => requestAnimationFrame(resolve));
        const begun = performance.now();
        frames[side]((round * FRAMES_A_ROUND + i) / 60);
        sum += performance.now() - begun;
      }
      if (round >= 2) times[side].push(sum / FRAMES_A_ROUND);
    }
  }
  return [
    { name: 'engine_frame_ratio', value: median(times.ours) / median(times.bare), unit: 'x' },
    { name: 'engine_frame_ms', value: median(times.ours), unit: 'ms' },
  ];
}
