/*
 * Draws a castle, a house and a mill as groups of simple SVG shapes. Each is drawn around a foot
 * at 0, 0 with negative y upwards, then scaled and moved to its place. Shading is a darker shape
 * laid over the right side, so the order of the parts matters.
 */
import { darker, lighter } from './colour';
import { circle, group, n, path, rect } from './draw';

interface Paint {
  wall: string;
  roof: string;
  window: string;
  flag: string;
}

/**
 * Fills in the colours a caller of the castle leaves out; given ones win.
 */
const plain: Paint = { wall: '#B9B4C6', roof: '#E4553D', window: '#4B3C86', flag: '#33C5F3' };

/**
 * Here x is the middle of the tower. The flag adds 26 above the roof, so a tower of 190 with a
 * roof of 70 reaches 286.
 */
function tower(x: number, width: number, height: number, roof: number, paint: Paint, flag = true): string {
  const { wall } = paint;
  const half = width / 2;
  return [
    rect(x - half, -height, width, height, 0, wall),
    rect(x + half * 0.2, -height, half * 0.8, height, 0, darker(wall, 0.12)),
    rect(x - half - 4, -height - 4, width + 8, 12, 3, darker(wall, 0.2)),
    path(
      `M${n(x - half - 6)} ${n(-height - 4)}L${n(x)} ${n(-height - roof)}L${n(x + half + 6)} ${n(-height - 4)}Z`,
      paint.roof,
    ),
    path(`M${n(x)} ${n(-height - roof)}L${n(x + half + 6)} ${n(-height - 4)}H${n(x + 3)}Z`, darker(paint.roof, 0.18)),
    flag
      ? rect(x - 1.5, -height - roof - 26, 3, 28, 1, darker(wall, 0.45)) +
        path(
          `M${n(x + 1)} ${n(-height - roof - 26)}L${n(x + 24)} ${n(-height - roof - 18)}L${n(x + 1)} ${n(-height - roof - 10)}Z`,
          paint.flag,
        )
      : '',
    path(`M${n(x - 5)} ${n(-height + 40)}v-13a5 5 0 0 1 10 0v13Z`, paint.window),
  ].join('');
}

/** A fairy-tale castle, about 240 wide and 300 high at scale 1, standing at x, y. */
export function castle(x: number, y: number, size: number, paint: Partial<Paint> = {}): string {
  const p = { ...plain, ...paint };
  // Drawn before the front wall, whose top at -86 covers their lowest 4 units, so no gap shows
  // between them.
  const crenels = Array.from({ length: 7 }, (_, i) => rect(-84 + i * 26, -96, 14, 14, 2, p.wall)).join('');
  // The towers behind come first, then the wall, the outer towers and the gate. An outer roof
  // reaches 94 + 21 + 6 = 121 to each side, which sets the width.
  return group(
    `translate(${n(x)} ${n(y)}) scale(${n(size)})`,
    tower(0, 54, 190, 70, p),
    tower(-46, 36, 146, 52, p, false),
    tower(46, 36, 146, 52, p, false),
    crenels,
    rect(-90, -86, 180, 88, 2, lighter(p.wall, 0.1)),
    rect(-90, -86, 180, 7, 0, darker(p.wall, 0.1)),
    tower(-94, 42, 118, 58, p),
    tower(94, 42, 118, 58, p),
    path('M-24 2v-38a24 24 0 0 1 48 0v38Z', darker(p.wall, 0.4)),
    path('M-18 2v-37a18 18 0 0 1 36 0v37Z', p.window),
    [-52, 52].map(a => path(`M${a - 6} -34v-14a6 6 0 0 1 12 0v14Z`, p.window)).join(''),
  );
}

/** A small house with a warm window. */
export function house(x: number, y: number, size: number, roof = '#D9694A', wall = '#F3DDB0'): string {
  return group(
    `translate(${n(x)} ${n(y)}) scale(${n(size)})`,
    rect(14, -84, 12, 26, 1, darker(wall, 0.3)),
    rect(-34, -46, 68, 48, 2, wall),
    rect(8, -46, 26, 48, 2, darker(wall, 0.08)),
    path('M-44 -42L-24 -80H24L44 -42Z', roof),
    path('M10 -80H24L44 -42H16Z', darker(roof, 0.14)),
    rect(-10, -26, 18, 28, 3, darker(roof, 0.35)),
    circle(4, -11, 1.8, '#FFD75E'),
    rect(-27, -32, 12, 13, 2, '#FFE99A'),
    rect(15, -32, 12, 13, 2, '#FFE99A'),
  );
}

/** A mill whose sails stand still. */
export function mill(x: number, y: number, size: number): string {
  // Moving to the hub before turning makes the sail swing around the hub; the other order would
  // swing it around the foot of the mill.
  const sail = (angle: number) =>
    group(`translate(0 -88) rotate(${angle})`, rect(-2, -52, 4, 52, 1, '#7A4E2C'), rect(2, -50, 13, 38, 1, '#FFF6D8'));
  return group(
    `translate(${n(x)} ${n(y)}) scale(${n(size)})`,
    path('M-24 2L-16 -84H16L24 2Z', '#F3DDB0'),
    path('M4 2V-84H16L24 2Z', '#E0C48F'),
    path('M-21 -80L0 -112L21 -80Z', '#C65A3E'),
    path('M-8 2v-18a8 8 0 0 1 16 0v18Z', '#7A4E2C'),
    [15, 105, 195, 285].map(sail).join(''),
    circle(0, -88, 5, '#7A4E2C'),
  );
}
