import '../environment';
import { BufferImageSource, Texture } from 'pixi.js';
import type { Picture } from '../assets/Bundle';
import type { Node } from '../Node';
import type { SpriteFill } from './Sprite';
import type { Part } from './View';

/** Two clear and two white dots side by side: plain colour, and soft edges where corners lie on both kinds. */
export const plain = new Texture({
  source: new BufferImageSource({
    resource: new Uint8Array([0, 0, 0, 0, 0, 0, 0, 0, 255, 255, 255, 255, 255, 255, 255, 255]),
    width: 4,
    height: 1,
    format: 'rgba8unorm',
    alphaMode: 'premultiplied-alpha',
  }),
});
export const CLEAR = 0.375;
export const WHITE = 0.625;

const QUAD = new Uint16Array([0, 1, 2, 0, 2, 3]);

/** Indices for any number of quads whose corners go around: every quad of the engine shares the longest list made. */
let quadIndices = QUAD;
export function indicesFor(quads: number): Uint16Array {
  if (quadIndices.length < quads * 6) {
    quadIndices = new Uint16Array(Math.max(quads, 64) * 2 * 6);
    for (let i = 0; i < quadIndices.length; i++) quadIndices[i] = Math.floor(i / 6) * 4 + QUAD[i % 6]!;
  }
  return quadIndices;
}

/** The nine fields between four lines across and four down. */
const SLICED = new Uint16Array(54);
for (let field = 0; field < 9; field++) {
  const corner = Math.floor(field / 3) * 4 + (field % 3);
  SLICED.set([corner, corner + 1, corner + 5, corner, corner + 5, corner + 4], field * 6);
}

export function setSize(part: Part, vertices: number, indices: number): void {
  part.attributeSize = vertices;
  part.indexSize = indices;
  if (part.positions.length < vertices * 2) {
    part.positions = new Float32Array(vertices * 2);
    part.uvs = new Float32Array(vertices * 2);
  }
}

/** Writes one upright quad as number `at` of the part. */
export function setQuad(
  part: Part,
  at: number,
  x0: number,
  y0: number,
  x1: number,
  y1: number,
  u0: number,
  v0: number,
  u1: number,
  v1: number,
): void {
  const { positions, uvs } = part;
  const i = at * 8;
  positions[i] = positions[i + 6] = x0;
  positions[i + 2] = positions[i + 4] = x1;
  positions[i + 1] = positions[i + 3] = y0;
  positions[i + 5] = positions[i + 7] = y1;
  uvs[i] = uvs[i + 6] = u0;
  uvs[i + 2] = uvs[i + 4] = u1;
  uvs[i + 1] = uvs[i + 3] = v0;
  uvs[i + 5] = uvs[i + 7] = v1;
}

/** Lays a picture into the node's rectangle; without one, the sign for a missing picture. */
export function paintPicture(
  part: Part,
  picture: Picture | null,
  node: Node,
  inside: boolean,
  fill: SpriteFill,
  amount: number,
): void {
  let { width, height } = node;
  let left = 0 - node.anchorX * width;
  let top = (node.anchorY - 1) * height;
  if (!picture) {
    paintMissing(part, left, top, width, height);
    return;
  }
  part.texture = picture.atlas.texture;
  if (picture.slice && fill === 'none' && (width !== picture.width || height !== picture.height)) {
    paintSliced(part, picture, picture.slice, left, top, width, height);
    return;
  }
  if (inside) {
    const scale = Math.min(1, width / picture.width, height / picture.height);
    left += (width - picture.width * scale) / 2;
    top += (height - picture.height * scale) / 2;
    width = picture.width * scale;
    height = picture.height * scale;
  }
  const sx = width / picture.width;
  const sy = height / picture.height;
  let x0 = left + picture.x * sx;
  let y0 = top + picture.y * sy;
  let x1 = x0 + picture.w * sx;
  let y1 = y0 + picture.h * sy;
  let { u0, v0, u1, v1 } = picture;
  if (fill !== 'none') {
    // The rectangle that may show, cut with the one that is there.
    const fx0 = fill === 'right' ? left + width * (1 - amount) : left;
    const fx1 = fill === 'left' ? left + width * amount : left + width;
    const fy0 = fill === 'bottom' ? top + height * (1 - amount) : top;
    const fy1 = fill === 'top' ? top + height * amount : top + height;
    const u = (x: number) => picture.u0 + ((x - x0) / (x1 - x0 || 1)) * (picture.u1 - picture.u0);
    const v = (y: number) => picture.v0 + ((y - y0) / (y1 - y0 || 1)) * (picture.v1 - picture.v0);
    const cx0 = Math.min(Math.max(x0, fx0), x1);
    const cx1 = Math.max(Math.min(x1, fx1), cx0);
    const cy0 = Math.min(Math.max(y0, fy0), y1);
    const cy1 = Math.max(Math.min(y1, fy1), cy0);
    [u0, u1, v0, v1] = [u(cx0), u(cx1), v(cy0), v(cy1)];
    [x0, x1, y0, y1] = [cx0, cx1, cy0, cy1];
  }
  setSize(part, 4, 6);
  part.indices = QUAD;
  setQuad(part, 0, x0, y0, x1, y1, u0, v0, u1, v1);
}

function paintSliced(
  part: Part,
  picture: Picture,
  slice: readonly [number, number, number, number],
  left: number,
  top: number,
  width: number,
  height: number,
): void {
  // Borders that do not fit shrink together.
  const shrink = Math.min(1, width / (slice[0] + slice[2] || 1), height / (slice[1] + slice[3] || 1));
  const xs = [left, left + slice[0] * shrink, left + width - slice[2] * shrink, left + width];
  const ys = [top, top + slice[1] * shrink, top + height - slice[3] * shrink, top + height];
  const { u0, v0, u1, v1, width: pw, height: ph } = picture;
  const du = (u1 - u0) / pw;
  const dv = (v1 - v0) / ph;
  const us = [u0, u0 + slice[0] * du, u1 - slice[2] * du, u1];
  const vs = [v0, v0 + slice[1] * dv, v1 - slice[3] * dv, v1];
  setSize(part, 16, 54);
  part.indices = SLICED;
  for (let i = 0; i < 16; i++) {
    part.positions[i * 2] = xs[i % 4]!;
    part.positions[i * 2 + 1] = ys[i >> 2]!;
    part.uvs[i * 2] = us[i % 4]!;
    part.uvs[i * 2 + 1] = vs[i >> 2]!;
  }
}

/** A frame with a bar across, easy to spot and harmless to look at. */
function paintMissing(part: Part, left: number, top: number, width: number, height: number): void {
  const [right, bottom] = [left + width, top + height];
  const line = Math.min(4, width / 4, height / 4);
  part.texture = plain;
  part.indices = indicesFor(5);
  setSize(part, 20, 30);
  const bars: [number, number, number, number][] = [
    [left, top, right, top + line],
    [left, bottom - line, right, bottom],
    [left, top, left + line, bottom],
    [right - line, top, right, bottom],
    [left + width / 4, top + (height - line) / 2, right - width / 4, top + (height + line) / 2],
  ];
  bars.forEach(([x0, y0, x1, y1], i) => {
    setQuad(part, i, x0, y0, x1, y1, WHITE, 0.5, WHITE, 0.5);
  });
}
