import { Container, Rectangle, Texture, WebGLRenderer } from 'pixi.js';
import { assets } from '../assets/assets';
import type { BundleFile } from '../assets/format';
import type { LoadedImage } from '../assets/source';
import { GlDisplay } from '../display/GlDisplay';
import { game } from '../index';
import { useCanvasText } from '../text/canvasText';

export const FRAMES = 16;
const CELL = 64;

/** A small screen: the software that stands in for a GPU is not what is measured. */
const SCREEN = { width: 150, height: 267 };

/** A sheet of coloured discs, as an image and as a bundle called "bench". */
function drawSheet(): HTMLCanvasElement {
  const canvas = document.createElement('canvas');
  canvas.width = CELL * FRAMES;
  canvas.height = CELL;
  const context = canvas.getContext('2d')!;
  for (let i = 0; i < FRAMES; i++) {
    context.fillStyle = `hsl(${i * 22} 80% 60%)`;
    context.beginPath();
    context.arc(CELL * (i + 0.5), CELL / 2, CELL / 2 - 2, 0, 7);
    context.fill();
  }
  return canvas;
}

async function loadSheet(): Promise<void> {
  const image = drawSheet();
  const bundle: BundleFile = {
    atlases: [{ file: 'sheet', width: image.width, height: image.height, scale: 1 }],
    sprites: Object.fromEntries(
      Array.from({ length: FRAMES }, (_, i) => [`${i}`, { a: 0, x: i * CELL, y: 0, w: CELL, h: CELL }]),
    ),
  };
  assets.source = {
    address: file => file,
    json: async () => bundle,
    image: async (): Promise<LoadedImage> => image,
  };
  await assets.load('bench');
}

function addCanvas(): HTMLCanvasElement {
  const element = document.createElement('canvas');
  document.body.append(element);
  return element;
}

/** Shows the game, with the sheet as its pictures. */
export async function openGame(): Promise<void> {
  useCanvasText();
  await loadSheet();
  game.resize(SCREEN);
  const display = new GlDisplay();
  await display.open(addCanvas());
  display.resize(1);
  game.display = display;
}

/** The same screen and the same pictures for bare PixiJS objects. */
export async function openBare(): Promise<{ stage: Container; textures: Texture[]; render(): void }> {
  const renderer = new WebGLRenderer();
  await renderer.init({ canvas: addCanvas(), ...SCREEN, hello: false });
  const { source } = Texture.from(drawSheet());
  const textures = Array.from(
    { length: FRAMES },
    (_, i) => new Texture({ source, frame: new Rectangle(i * CELL, 0, CELL, CELL) }),
  );
  const stage = new Container({ scale: SCREEN.width / 750 });
  return { stage, textures, render: () => renderer.render(stage) };
}

/** Middle value: a garbage collection or another program in between does not count. */
export function median(values: number[]): number {
  const sorted = [...values].sort((a, b) => a - b);
  return sorted[sorted.length >> 1]!;
}

export const place = (i: number) => ({ x: 40 + ((i * 97) % 670), y: 40 + ((i * 61) % 1250) });
