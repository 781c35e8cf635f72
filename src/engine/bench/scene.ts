import { assets } from '../assets/assets';
import type { BundleFile } from '../assets/format';
import type { LoadedImage } from '../assets/source';

export const FRAMES = 16;
const CELL = 64;

/** A sheet of coloured discs, as an image and as a bundle called "bench". */
export function drawSheet(): HTMLCanvasElement {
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

export async function loadSheet(): Promise<void> {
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

/** Middle value: a garbage collection or another program in between does not count. */
export function median(values: number[]): number {
  const sorted = [...values].sort((a, b) => a - b);
  return sorted[sorted.length >> 1]!;
}

export const place = (i: number) => ({ x: 40 + ((i * 97) % 670), y: 40 + ((i * 61) % 1250) });
