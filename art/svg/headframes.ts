/*
 * Makes two pictures for heads: a placeholder of 110 and a frame of 132 chosen from a table. The
 * frame is built from three rings, a highlight and the ornaments of its entry, all shrunk together
 * in one group.
 */
import type { Picture } from '../picture';
import { darker, lighter } from './colour';
import { circle, ellipse, fade, group, line, path, rect, star } from './draw';

/**
 * Leaves 16 around a head of 100 on each side. The ornaments are written around the centre 66, 66,
 * so they do not follow a change of this value.
 */
const SIZE = 132;

/** What stands behind a head without a picture of its own: a pale figure. */
export function headBack(): Picture {
  const body = fade('#FFE9B8', '#F2C77E', 0, 110);
  return {
    width: 110,
    height: 110,
    body:
      body.defs +
      rect(0, 0, 110, 110, 20, body.fill) +
      circle(55, 46, 23, '#fff', 'opacity=".75"') +
      path('M14 110Q16 74 55 74Q94 74 96 110Z', '#fff', 'opacity=".75"'),
    sheet: 'icons',
  };
}

/**
 * Ornaments use the frame's coordinates before shrinking and may rise above 0. The crown's point
 * at y -10 ends up at 9 - 10 * 0.89 = 0.1.
 */
const frames: { colour: string; trim: string; extras: (colour: string, trim: string) => string }[] = [
  { colour: '#C98B4E', trim: '#F3DDB0', extras: () => '' },
  {
    colour: '#4FB56E',
    trim: '#D9F5C9',
    // One ornament drawn at the top edge and turned around the centre to reach all four sides.
    extras: c =>
      [0, 90, 180, 270]
        .map(a =>
          group(
            `rotate(${a} 66 66)`,
            path('M66 -1Q56 10 66 20Q76 10 66 -1Z', lighter(c, 0.25)),
            path('M54 6Q46 6 44 16Q54 16 54 6ZM78 6Q86 6 88 16Q78 16 78 6Z', c),
          ),
        )
        .join(''),
  },
  {
    colour: '#4A9BE8',
    trim: '#D2EBFF',
    extras: () =>
      [30, 102]
        .map(x => path('M0 -9Q8 2 0 8Q-8 2 0 -9Z', '#8FE0FF', `transform="translate(${x} 12) scale(1.3)"`))
        .join('') + path(star(66, 8, 13), '#ffffff'),
  },

  {
    colour: '#F0A92E',
    trim: '#FFF0C3',
    extras: () =>
      path('M40 16L36 -4L52 8L66 -10L80 8L96 -4L92 16Q66 8 40 16Z', '#FFD24A') +
      circle(66, 5, 4.5, '#E4384F') +
      path(star(66, 124, 10), '#FFD24A'),
  },
  {
    colour: '#E5533F',
    trim: '#FFD9D0',
    // The middle flame, index 2, is the tallest, and odd indexes take the yellow.
    extras: () =>
      [18, 42, 66, 90, 114]
        .map((x, i) =>
          path(
            `M${x - 12} 18Q${x - 14} 0 ${x} ${i === 2 ? -12 : -4}Q${x + 14} 2 ${x + 12} 18Z`,
            i % 2 ? '#FFC93B' : '#FF8A2E',
          ),
        )
        .join(''),
  },
  {
    colour: '#35B5AE',
    trim: '#E0FFFA',
    extras: () =>
      path('M66 -6L78 10L66 24L54 10Z', '#9FF0F5') +
      path('M66 -6L78 10L66 24Z', '#5FC9D0') +
      [
        [6, 66],
        [126, 66],
      ]
        .map(([x, y]) => path(star(x!, y!, 11, 4, 4), '#ffffff'))
        .join(''),
  },

  {
    colour: '#4B4FB8',
    trim: '#C9B8FF',
    extras: () =>
      [
        [66, 4, 15],
        [28, 12, 9],
        [104, 12, 9],
        [10, 40, 6],
        [122, 40, 6],
      ]
        .map(([x, y, r]) => path(star(x!, y!, r!), '#FFD75E'))
        .join('') + ellipse(66, 126, 22, 5, '#FFD75E'),
  },
];

/** A frame around a head of 100, open in the middle. */
export function frameBack(index: number): Picture {
  // Seven entries, so index 7 starts again at the plain frame. A negative or fractional index
  // finds no entry, and taking it apart throws.
  const { colour, trim, extras } = frames[index % frames.length]!;
  // A stroke lies half on either side of its rectangle. At inset 13, width 13 covers 6.5 to 19.5
  // and width 8.5 covers 8.75 to 17.25, which leaves a dark edge of 2.25 on both sides.
  const ring = (inset: number, width: number, stroke: string) =>
    `<rect x="${inset}" y="${inset}" width="${SIZE - inset * 2}" height="${SIZE - inset * 2}" rx="${30 - inset / 2}" fill="none" stroke="${stroke}" stroke-width="${width}"/>`;
  return {
    width: SIZE,
    height: SIZE,
    body: `<g transform="translate(7 9) scale(.89)">${ring(13, 13, darker(colour, 0.4))}${ring(13, 8.5, colour)}${ring(15, 2.6, trim)}${line('M24 30Q26 22 36 20', '#fff', 4, 'opacity=".7"')}${extras(colour, trim)}</g>`,
    sheet: 'icons',
  };
}
