import { fileURLToPath } from 'node:url';
import { Resvg } from '@resvg/resvg-js';
import { type Picture, toSvg } from '../picture';

/** The game's typefaces, for the few pictures with letters: "ZCOOL KuaiLe" and, for digits, "Fredoka". */
const fontFiles = [
  'zcool-kuaile/400Regular/ZCOOLKuaiLe_400Regular.ttf',
  'fredoka/600SemiBold/Fredoka_600SemiBold.ttf',
].map(file => fileURLToPath(import.meta.resolve(`@expo-google-fonts/${file}`)));

/** Straight (not premultiplied) RGBA, four bytes a pixel. */
export interface Pixels {
  width: number;
  height: number;
  data: Uint8Array;
}

export function blank(width: number, height: number): Pixels {
  return { width, height, data: new Uint8Array(width * height * 4) };
}

/** Places what a picture wants fitted into it, going by what is visible. */
function fitted({ fit, ...picture }: Picture): Picture {
  if (!fit) return picture;
  const reach = 400;
  const measure = 0.5;
  const body = `<g transform="translate(${reach} ${reach})">${fit.body}</g>`;
  const { x, y, w, h } = visiblePart(draw({ width: reach * 2, height: reach * 2, body }, measure));
  const scale = Math.min((fit.width * measure) / w, (fit.height * measure) / h);
  const left = fit.x + fit.width / 2 - ((x + w / 2) / measure - reach) * scale;
  const top = fit.y + fit.height / 2 - ((y + h / 2) / measure - reach) * scale;
  const placed = `<g transform="translate(${left.toFixed(2)} ${top.toFixed(2)}) scale(${scale.toFixed(4)})">${fit.body}</g>`;
  return { ...picture, body: picture.body + placed };
}

/** Draws a picture at `scale` pixels per unit. */
export function draw(picture: Picture, scale: number): Pixels {
  const image = new Resvg(toSvg(fitted(picture)), {
    fitTo: { mode: 'zoom', value: scale },
    font: { loadSystemFonts: false, ...(picture.body.includes('<text') && { fontFiles }) },
  }).render();
  const data = new Uint8Array(image.pixels);
  for (let i = 0; i < data.length; i += 4) {
    const alpha = data[i + 3]!;
    if (alpha === 0 || alpha === 255) continue;
    data[i] = Math.min(255, Math.round((data[i]! * 255) / alpha));
    data[i + 1] = Math.min(255, Math.round((data[i + 1]! * 255) / alpha));
    data[i + 2] = Math.min(255, Math.round((data[i + 2]! * 255) / alpha));
  }
  let pixels: Pixels = { width: image.width, height: image.height, data };
  if (picture.backdrop) pixels = over(picture.backdrop, pixels, scale);
  if (picture.round) roundOff(pixels, picture.round * scale);
  return pixels;
}

/** Lays a picture over its part of a larger drawing. */
function over(backdrop: NonNullable<Picture['backdrop']>, front: Pixels, scale: number): Pixels {
  const whole = draw(backdrop, scale * backdrop.scale);
  const result = blank(front.width, front.height);
  lay(whole, result, Math.round(backdrop.x * scale), Math.round(backdrop.y * scale));
  lay(front, result, 0, 0);
  return result;
}

/** Cuts the corners off, softly where a pixel lies on the curve. */
function roundOff({ width, height, data }: Pixels, radius: number): void {
  for (let y = 0; y < height; y++) {
    const dy = Math.max(radius - y - 0.5, y + 0.5 - (height - radius), 0);
    if (dy === 0) continue;
    for (let x = 0; x < width; x++) {
      const dx = Math.max(radius - x - 0.5, x + 0.5 - (width - radius), 0);
      const inside = Math.min(1, Math.max(0, radius - Math.hypot(dx, dy) + 0.5));
      if (dx > 0 && inside < 1) data[(y * width + x) * 4 + 3]! *= inside;
    }
  }
}

/** The smallest part that holds everything visible. */
export function visiblePart({ width, height, data }: Pixels): { x: number; y: number; w: number; h: number } {
  let [left, top, right, bottom] = [width, height, -1, -1];
  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) {
      if (data[(y * width + x) * 4 + 3] === 0) continue;
      if (x < left) left = x;
      if (x > right) right = x;
      if (y < top) top = y;
      bottom = y;
    }
  }
  return right < 0 ? { x: 0, y: 0, w: 1, h: 1 } : { x: left, y: top, w: right - left + 1, h: bottom - top + 1 };
}

/** Copies a part of one image into another and repeats its outermost pixels `bleed` times around, against seams. */
export function copyPart(
  from: Pixels,
  part: { x: number; y: number; w: number; h: number },
  to: Pixels,
  x: number,
  y: number,
  bleed: number,
): void {
  for (let row = -bleed; row < part.h + bleed; row++) {
    const sourceY = part.y + Math.min(Math.max(row, 0), part.h - 1);
    const targetY = y + row;
    if (targetY < 0 || targetY >= to.height) continue;
    for (let column = -bleed; column < part.w + bleed; column++) {
      const targetX = x + column;
      if (targetX < 0 || targetX >= to.width) continue;
      const source = (sourceY * from.width + part.x + Math.min(Math.max(column, 0), part.w - 1)) * 4;
      const target = (targetY * to.width + targetX) * 4;
      to.data[target] = from.data[source]!;
      to.data[target + 1] = from.data[source + 1]!;
      to.data[target + 2] = from.data[source + 2]!;
      to.data[target + 3] = from.data[source + 3]!;
    }
  }
}

/** The same image with a quarter of the pixels. */
export function halve(from: Pixels): Pixels {
  const to = blank(Math.ceil(from.width / 2), Math.ceil(from.height / 2));
  for (let y = 0; y < to.height; y++) {
    for (let x = 0; x < to.width; x++) {
      let [red, green, blue, alpha, count] = [0, 0, 0, 0, 0];
      for (let row = y * 2; row < Math.min(y * 2 + 2, from.height); row++) {
        for (let column = x * 2; column < Math.min(x * 2 + 2, from.width); column++) {
          const s = (row * from.width + column) * 4;
          const weight = from.data[s + 3]!;
          red += from.data[s]! * weight;
          green += from.data[s + 1]! * weight;
          blue += from.data[s + 2]! * weight;
          alpha += weight;
          count++;
        }
      }
      if (alpha === 0) continue;
      to.data.set([red / alpha, green / alpha, blue / alpha, alpha / count].map(Math.round), (y * to.width + x) * 4);
    }
  }
  return to;
}

/** Lays one image over another. */
export function lay(from: Pixels, to: Pixels, x: number, y: number): void {
  for (let row = 0; row < from.height; row++) {
    const targetY = y + row;
    if (targetY < 0 || targetY >= to.height) continue;
    for (let column = 0; column < from.width; column++) {
      const targetX = x + column;
      if (targetX < 0 || targetX >= to.width) continue;
      const s = (row * from.width + column) * 4;
      const t = (targetY * to.width + targetX) * 4;
      const alpha = from.data[s + 3]! / 255;
      if (alpha === 0) continue;
      const under = (to.data[t + 3]! / 255) * (1 - alpha);
      const whole = alpha + under;
      for (let c = 0; c < 3; c++)
        to.data[t + c] = Math.round((from.data[s + c]! * alpha + to.data[t + c]! * under) / whole);
      to.data[t + 3] = Math.round(whole * 255);
    }
  }
}
