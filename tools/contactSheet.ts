import { writeFileSync } from 'node:fs';
import { decode, encode } from 'fast-png';

const GAP = 10;

/** Writes PNG pictures of one size side by side, each smaller by a whole factor. */
export function contactSheet(file: string, pictures: Uint8Array[], { shrink = 3, columns = 6 } = {}): void {
  const { width, height } = decode(pictures[0]!);
  const across = Math.min(columns, pictures.length);
  const [cellW, cellH] = [Math.floor(width / shrink) + GAP, Math.floor(height / shrink) + GAP];
  const sheetW = across * cellW;
  const sheetH = Math.ceil(pictures.length / across) * cellH;
  const data = new Uint8Array(sheetW * sheetH * 3).fill(40);
  pictures.forEach((picture, index) => {
    const image = decode(picture);
    const left = (index % across) * cellW + GAP / 2;
    const top = Math.floor(index / across) * cellH + GAP / 2;
    for (let y = 0; y + shrink <= image.height; y += shrink) {
      for (let x = 0; x + shrink <= image.width; x += shrink) {
        for (let c = 0; c < 3; c++) {
          let sum = 0;
          for (let dy = 0; dy < shrink; dy++) {
            for (let dx = 0; dx < shrink; dx++)
              sum += image.data[((y + dy) * image.width + x + dx) * image.channels + c]!;
          }
          data[((top + y / shrink) * sheetW + left + x / shrink) * 3 + c] = sum / shrink ** 2;
        }
      }
    }
  });
  writeFileSync(file, encode({ width: sheetW, height: sheetH, data, channels: 3 }));
}
