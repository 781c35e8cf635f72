/*
 * Supplies the parts of a landscape as SVG strings: ground and sky, peaks, clouds, lights in the
 * sky and plants. Most small things are drawn around their foot at 0, 0 with y negative upwards,
 * then moved and scaled by a group, so x and y say where they stand. `scatter` repeats such a
 * thing along a line, and `land` builds its edge with `curve`. Random numbers come from a row
 * started with a seed string and are taken in a fixed order, so an added or removed call shifts
 * everything drawn after it.
 */
import { darker, lighter, mix } from './colour';
import { circle, ellipse, fade, group, line, n, path, rect } from './draw';
import { randomRow } from './random';

/** Size of the large pictures. The middle 750 is always seen, the rest on wide screens. */
export const scene = { width: 1000, height: 1624, left: 125 } as const;

type Point = [x: number, y: number];

/** A smooth line through the points. */
export function curve(points: Point[]): string {
  // Needs at least one point; an empty list throws here. A single point gives a bare move with no
  // curve.
  let d = `M${n(points[0]![0])} ${n(points[0]![1])}`;
  for (let i = 0; i < points.length - 1; i++) {
    // The segment runs from b to c, with a and e as the neighbours that set its direction. At
    // either end the missing neighbour is replaced by the end point itself.
    const [a, b, c, e] = [points[i - 1] ?? points[i]!, points[i]!, points[i + 1]!, points[i + 2] ?? points[i + 1]!];
    // The handles are a sixth of the distance between the neighbours, which makes adjoining
    // segments share a direction at their common point. For 0,0 then 60,30 then 120,0 the first
    // segment gets the handles 10,5 and 40,30, and the second starts with 80,30, exactly opposite
    // 40,30.
    const one = [b[0] + (c[0] - a[0]) / 6, b[1] + (c[1] - a[1]) / 6];
    const two = [c[0] - (e[0] - b[0]) / 6, c[1] - (e[1] - b[1]) / 6];
    d += `C${n(one[0]!)} ${n(one[1]!)} ${n(two[0]!)} ${n(two[1]!)} ${n(c[0])} ${n(c[1])}`;
  }
  return d;
}

export function sky(top: string, bottom: string, height: number = scene.height): string {
  const body = fade(top, bottom, 0, height);
  // One unit taller than asked, to overlap whatever begins at `height`.
  return body.defs + rect(0, 0, scene.width, height + 1, 0, body.fill);
}

/** Land from a smooth upper edge down to `to`, with a light rim where the sun touches it. */
export function land(
  points: Point[],
  fill: string,
  options: { to?: number; bottom?: string; rim?: string; rimWidth?: number } = {},
): string {
  const to = options.to ?? scene.height;
  // The highest point, since y grows downwards.
  const top = Math.min(...points.map(p => p[1]));
  // The gradient ends at most 420 below the top, so that tall land still changes colour visibly
  // near its edge. With a top of 716 and the default `to` of 1624 it runs from 716 to 1136.
  const body = options.bottom ? fade(fill, options.bottom, top, Math.min(to, top + 420)) : { defs: '', fill };
  const edge = curve(points);
  // Drops straight down from the last point and returns to the x of the first, so the points have
  // to run from one side to the other.
  const shape = `${edge}V${to}H${n(points[0]![0])}Z`;
  if (!options.rim) return body.defs + path(shape, body.fill);
  const rim = options.rimWidth ?? 8;
  // The rim is the whole shape in its own colour, covered by a copy moved down. That copy ends
  // `rim` earlier, so after the move its bottom is at `to` again: 1616 + 8 = 1624.
  return `${body.defs}${path(shape, options.rim)}${group(`translate(0 ${rim})`, path(`${edge}V${to - rim}H${n(points[0]![0])}Z`, body.fill))}`;
}

/** A row of peaks with a lit and a shaded side. */
export function peaks(
  tops: { x: number; y: number; half: number; snow?: boolean }[],
  base: number,
  fill: string,
  lit = lighter(fill, 0.12),
): string {
  return tops
    .map(({ x, y, half, snow }) => {
      const height = base - y;
      // Snow covers 30 percent of the height but no more than 90 units: a peak of 264 gets 79.2,
      // one of 450 gets 90. `base` must be below the peak, that is, a larger y.
      const cap = Math.min(0.3, 90 / height);
      // A point on the straight slope, at a share of the way down; side is -1 for left and 1 for
      // right. For x 300, y 436, half 190 and base 700, a share of 0.3 on the right gives 357,
      // 515.2.
      const at = (share: number, side: number): Point => [x + side * half * share, y + height * share];
      const [l, r] = [at(cap, -1), at(cap, 1)];
      // The ragged lower edge of the snow, from right to left, because the path comes from the
      // right slope. The middle point hangs below the cap line at 1.15, the others stay above it.
      const drip = `L${n(x + half * cap * 0.45)} ${n(y + height * cap * 0.72)}L${n(x + half * cap * 0.1)} ${n(y + height * cap * 1.15)}L${n(x - half * cap * 0.4)} ${n(y + height * cap * 0.75)}`;
      return [
        path(`M${n(x)} ${n(y)}L${n(x + half)} ${base}H${n(x - half)}Z`, fill),
        path(
          `M${n(x)} ${n(y)}L${n(x + half * 0.12)} ${n(y + height * 0.4)}L${n(x - half * 0.14)} ${n(y + height * 0.62)}L${n(x + half * 0.05)} ${base}H${n(x - half)}Z`,
          lit,
        ),
        snow ? path(`M${n(x)} ${n(y)}L${n(r[0])} ${n(r[1])}${drip}L${n(l[0])} ${n(l[1])}Z`, '#F4FBFF') : '',
      ].join('');
    })
    .join('');
}

/** A flat-bottomed cloud, 100 wide at scale 1. */
export function cloud(x: number, y: number, size: number, fill = '#ffffff', opacity = 0.9): string {
  const shape = 'M14 40a14 14 0 0 1 2-28a22 22 0 0 1 40-6a17 17 0 0 1 27 9a13 13 0 0 1 3 25Z';
  // The opacity is on the group, not on the two shapes, so the cloud does not show through its own
  // shaded belly.
  return `<g opacity="${opacity}">${group(`translate(${n(x)} ${n(y)}) scale(${n(size)})`, path(shape, fill), path('M14 40Q6 39 3 32Q30 38 60 33T94 30Q93 39 86 40Z', mix(fill, '#8fc3dd', 0.28)))}</g>`;
}

export function sun(x: number, y: number, r: number, fill = '#FFF3C4', halo = '#FFF3C4'): string {
  return (
    circle(x, y, r * 1.75, halo, 'opacity=".16"') +
    circle(x, y, r * 1.35, halo, 'opacity=".28"') +
    circle(x, y, r, fill)
  );
}

export function moon(x: number, y: number, r: number, fill = '#FBF1CF', halo = '#FBF1CF'): string {
  const dark = mix(fill, '#C9B27F', 0.35);
  return [
    circle(x, y, r * 1.6, halo, 'opacity=".1"'),
    circle(x, y, r * 1.28, halo, 'opacity=".16"'),
    circle(x, y, r, fill),
    circle(x - r * 0.35, y - r * 0.2, r * 0.18, dark),
    circle(x + r * 0.3, y + r * 0.35, r * 0.24, dark),
    circle(x + r * 0.28, y - r * 0.45, r * 0.1, dark),
  ].join('');
}

export function stars(count: number, seed: string, height: number, fill = '#ffffff'): string {
  const next = randomRow(seed);
  let all = '';
  for (let i = 0; i < count; i++) {
    // Three numbers per star, and a small one takes a fourth for its opacity. Changing the limit
    // of 0.86 therefore also moves the stars that follow.
    const [x, y, size] = [next() * scene.width, next() * height, next()];
    if (size > 0.86)
      all += path(`M${n(x)} ${n(y - 9)}q1.5 7.5 9 9q-7.5 1.5-9 9q-1.5-7.5-9-9q7.5-1.5 9-9Z`, fill, 'opacity=".9"');
    else all += circle(x, y, 1.3 + size * 1.8, fill, `opacity="${n(0.4 + next() * 0.5)}"`);
  }
  return all;
}

/** A fir, 100 high at scale 1, standing at x, y. */
export function fir(x: number, y: number, size: number, fill: string): string {
  const dark = darker(fill, 0.16);
  // The trunk comes first so that the branches cover its top, and the half-transparent shape then
  // shades the right side.
  return group(
    `translate(${n(x)} ${n(y)}) scale(${n(size)})`,
    rect(-4, -16, 8, 17, 2, mix(fill, '#4a2f1b', 0.65)),
    path('M0 -100L20 -62H11L27 -36H15L33 -10Q0 -2 -33 -10L-15 -36H-27L-11 -62H-20Z', fill),
    path('M0 -100L20 -62H11L27 -36H15L33 -10Q18 -6 4 -6Q14 -40 0 -100Z', dark, 'opacity=".55"'),
  );
}

/** A leafy tree, about 110 high at scale 1. */
export function tree(x: number, y: number, size: number, fill: string, trunk = '#7A4E2C'): string {
  const [dark, light] = [darker(fill, 0.14), lighter(fill, 0.16)];
  // Dark leaves lie behind, the main colour over them and the light spots last; this order gives
  // the crown its depth.
  return group(
    `translate(${n(x)} ${n(y)}) scale(${n(size)})`,
    path('M-6 2Q-4 -20 -7 -44H7Q4 -20 7 2Z', trunk),
    circle(-22, -56, 21, dark),
    circle(23, -54, 21, dark),
    circle(0, -50, 22, dark),
    circle(-16, -68, 22, fill),
    circle(18, -70, 21, fill),
    circle(0, -84, 23, fill),
    circle(2, -62, 22, fill),
    ellipse(-10, -90, 9, 7, light),
    ellipse(-24, -72, 6, 5, light),
    ellipse(14, -78, 5, 4, light),
  );
}

export function bush(x: number, y: number, size: number, fill: string, berries = ''): string {
  const light = lighter(fill, 0.14);
  return group(
    `translate(${n(x)} ${n(y)}) scale(${n(size)})`,
    path('M-44 2a16 16 0 0 1 4-30a20 20 0 0 1 30-14a19 19 0 0 1 32 6a15 15 0 0 1 18 16a13 13 0 0 1 2 22Z', fill),
    ellipse(-16, -32, 10, 6, light),
    ellipse(12, -24, 7, 4.5, light),
    berries
      ? [
          [-26, -14],
          [-6, -18],
          [14, -8],
          [28, -14],
          [0, -32],
        ]
          .map(([a, b]) => circle(a!, b!, 3.4, berries))
          .join('')
      : '',
  );
}

export function tuft(x: number, y: number, size: number, fill: string): string {
  return group(
    `translate(${n(x)} ${n(y)}) scale(${n(size)})`,
    path('M-14 0Q-14 -9 -19 -14Q-9 -12 -7 -5Q-6 -15 -1 -21Q4 -14 4 -5Q8 -13 17 -15Q12 -8 12 0Z', fill),
  );
}

export function flower(
  x: number,
  y: number,
  size: number,
  petals: string,
  heart = '#FFD75E',
  stem = '#3E8E4B',
): string {
  // Five petals 72 degrees apart on a circle of 5.2 around 0, -16. Sine for x and minus cosine for
  // y put the first one straight up, at 0, -21.2.
  const around = [0, 72, 144, 216, 288].map(a =>
    circle(5.2 * Math.sin((a * Math.PI) / 180), -16 - 5.2 * Math.cos((a * Math.PI) / 180), 4.4, petals),
  );
  return group(
    `translate(${n(x)} ${n(y)}) scale(${n(size)})`,
    line('M0 0Q1 -8 0 -14', stem, 2.4),
    ...around,
    circle(0, -16, 3.4, heart),
  );
}

export function rock(x: number, y: number, size: number, fill = '#A9A7AE'): string {
  return group(
    `translate(${n(x)} ${n(y)}) scale(${n(size)})`,
    path('M-34 2Q-38 -14 -24 -24Q-12 -38 6 -33Q24 -30 31 -14Q37 -4 34 2Z', darker(fill, 0.16)),
    path('M-34 2Q-38 -14 -24 -24Q-12 -38 6 -33Q14 -26 8 -16Q-2 -4 -4 2Z', fill),
    path('M-20 -22Q-10 -32 2 -30Q-4 -22 -20 -22Z', lighter(fill, 0.3)),
  );
}

export function mushroom(x: number, y: number, size: number, cap = '#E4553D'): string {
  return group(
    `translate(${n(x)} ${n(y)}) scale(${n(size)})`,
    path('M-8 1Q-5 -10 -7 -20H7Q5 -10 8 1Z', '#F6E6C8'),
    path('M-24 -17Q-22 -42 0 -42Q22 -42 24 -17Q0 -11 -24 -17Z', cap),
    circle(-10, -28, 4, '#fff'),
    circle(6, -34, 3.4, '#fff'),
    circle(13, -23, 3, '#fff'),
  );
}

/** Many things along a line, each in its own size and place. `draw` gets x, a height share and a size share. */
export function scatter(
  count: number,
  seed: string,
  draw: (x: number, depth: number, size: number, pick: number) => string,
  from = 0,
  to: number = scene.width,
): string {
  const next = randomRow(seed);
  // Each item gets its own slot and stays in the middle 70 percent of it, so neighbours never meet
  // at the same x. Five items from 0 to 200 have slots of 40: the first lands between 6 and 34,
  // the second between 46 and 74.
  const places = Array.from({ length: count }, (_, i) => ({
    x: from + ((i + 0.15 + next() * 0.7) * (to - from)) / count,
    depth: next(),
    size: next(),
    pick: next(),
  }));
  // Sorted so that greater depth is painted later. Callers add depth to y, so what stands lower
  // covers what stands behind it.
  return places
    .sort((a, b) => a.depth - b.depth)
    .map(p => draw(p.x, p.depth, p.size, p.pick))
    .join('');
}
