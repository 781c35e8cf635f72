/*
 * Draws signs as SVG strings: rank badges, medals, guild flags, entrance discs, plain frames and
 * edged emoji. Each function stacks its shapes from back to front and keeps no state. Depth comes
 * from repeating an outline in a darker colour behind a lighter one, or from a filter where the
 * outline of the picture is not known.
 */
import { emoji, glyph } from '../library';
import { type Tier, tiers } from '../palette';
import { darker, lighter, mix } from './colour';
import { circle, fade, filtered, line, lit, path, rect, star } from './draw';

/** A shield that stands for a rank: the higher, the richer its frame. */
export function rankBadge(rank: number): string {
  // Runs parallel to `glyphs` below: both hold thirteen entries, for ranks 0 to 12. A new rank
  // needs an entry in both.
  const colours = [
    '#5FB56E',
    '#5B9BE0',
    '#4FB8D9',
    '#A56BDB',
    '#F0862E',
    '#E5693A',
    '#E5483F',
    '#C2385B',
    '#FFC93B',
    '#3FC9A8',
    '#6B57C9',
    '#FF8FA0',
    '#FFE36B',
  ];
  // No wrapping here, unlike in `guildFlag`: a rank above 12 yields undefined, and the exclamation
  // mark merely silences the type check.
  const colour = colours[rank]!;
  const glyphs = [
    'sprout',
    'feather',
    'wind-slap',
    'moon',
    'flame',
    'mountains',
    'star-formation',
    'galaxy',
    'beveled-star',
    'crystal-ball',
    'spiked-dragon-head',
    'sunrise',
    'jewel-crown',
  ];
  // Shown from rank 3 and painted first, so that the shield hides their roots.
  const wings =
    path('M20 50Q-6 44 -4 14Q10 16 16 26Q8 8 22 4Q30 24 30 46Z', lighter(colour, 0.35)) +
    path('M76 50Q102 44 100 14Q86 16 80 26Q88 8 74 4Q66 24 66 46Z', lighter(colour, 0.2));
  return [
    rank > 2 ? wings : '',
    path('M48 4L84 16Q88 66 48 94Q8 66 12 16Z', darker(colour, 0.45)),
    path('M48 9L79 20Q82 62 48 87Q14 62 17 20Z', lighter(colour, 0.35)),
    path('M48 15L74 24Q76 59 48 80Q20 59 22 24Z', colour),
    path('M48 15L74 24Q76 59 48 80Z', darker(colour, 0.14)),
    glyph(glyphs[rank]!, 28, 26, 40, '#ffffff'),
    rank > 5 ? path(star(48, 6, 12), '#FFD75E', 'stroke="#B5721A" stroke-width="3" stroke-linejoin="round"') : '',
  ].join('');
}

/** Cup-less medal with a number for the first three places. */
export function placeMedal(place: number): string {
  // Places count from 1, so place 1 reads index 0. The digits and ribbon colours below use the
  // same shift, and just 1 to 3 are valid.
  const colour = ['#FFC93B', '#C9D6E2', '#E09A5E'][place - 1]!;
  // Digits as strokes instead of text, so they need no font.
  const digits = [
    'M42 44L52 38V70',
    'M38 46Q40 38 48 38Q58 40 54 50L38 70H58',
    'M39 40H56L46 51Q58 52 56 62Q52 72 38 68',
  ];
  // The ribbon goes first so that the disc covers its upper ends. The darker circle sits one unit
  // lower than the light one of equal radius and shows as a thin crescent below it.
  return [
    path(
      'M20 62L8 92L26 88L34 100L46 72ZM76 62L88 92L70 88L62 100L50 72Z',
      ['#E4553D', '#4798EA', '#5FB56E'][place - 1]!,
    ),
    path(star(48, 50, 44, 37, 12), darker(colour, 0.38)),
    path(star(48, 49, 40, 34, 12), colour),
    circle(48, 49, 26, darker(colour, 0.16)),
    circle(48, 48, 26, lighter(colour, 0.28)),
    line(digits[place - 1]!, darker(colour, 0.5), 7),
  ].join('');
}

/** A guild's flag: its cloth, pattern and sign. */
export function guildFlag(index: number): string {
  const looks: [cloth: string, second: string, mark: string][] = [
    ['#E4553D', '#FFC93B', 'lion'],
    ['#3F78C4', '#FFFFFF', 'griffin-shield'],
    ['#3E9E6B', '#FFE9A0', 'oak'],
    ['#7A4BC2', '#FFD75E', 'crescent-blade'],
    ['#F0A92E', '#7A3B2E', 'eagle-emblem'],
    ['#2E3350', '#8FD0FF', 'wolf-head'],
    ['#C2385B', '#FFE3EC', 'rose'],
    ['#35A8A0', '#FFFFFF', 'trident'],
    ['#8A5A33', '#FFE9C4', 'bear-head'],
    ['#5B4BA8', '#9FF0F5', 'dragon-head'],
  ];
  // Ten looks and three patterns repeat at different lengths, so a combination returns after 30.
  // Index 10 has the lion cloth of index 0, but pattern 1 instead of 0.
  const [cloth, second, mark] = looks[index % looks.length]!;
  const shape = 'M22 18H138V150L80 186L22 150Z';
  // The translucent shadow is the outline moved down by 6 to 8, and the cloth leaves a border of 6
  // at the sides.
  return [
    rect(8, 8, 144, 13, 6, '#8A5A33') + circle(8, 14, 10, '#FFC93B') + circle(152, 14, 10, '#FFC93B'),
    path('M22 24H138V158L80 194L22 158Z', 'rgba(40,20,8,.28)'),
    path(shape, darker(cloth, 0.25)),
    path('M28 18H132V146L80 178L28 146Z', cloth),
    [
      path('M80 18H132V146L80 178Z', darker(cloth, 0.14)),
      path('M28 60L132 18V60L28 110Z', mix(cloth, second, 0.35)),
      path('M28 112Q80 150 132 112V146L80 178L28 146Z', mix(cloth, second, 0.4)),
    ][index % 3]!,
    circle(80, 86, 42, second) + circle(80, 86, 37, cloth),
    glyph(mark, 50, 56, 60, second),
  ].join('');
}

/** A small round sign for an entry of the main screen: something drawn, on a tinted disc. */
export function entrance(colour: string, inside: string, ring = '#ffffff'): string {
  const body = fade(lighter(colour, 0.45), colour, 8, 88);
  // The radii 44, 39.5 and 36.5 leave a dark edge of 4.5 and a ring of 3. An empty `inside` adds
  // nothing.
  return (
    body.defs +
    circle(48, 51, 44, 'rgba(40,20,8,.3)') +
    circle(48, 48, 44, darker(colour, 0.42)) +
    circle(48, 48, 39.5, ring) +
    circle(48, 48, 36.5, body.fill) +
    path('M13 44A36 36 0 0 1 83 44Q48 56 13 44Z', '#fff', 'opacity=".25"') +
    (inside && lit(inside, 2.4))
  );
}

/** Frames of five and more colours that only need an edge: plain, for windows that put things inside. */
export function plainFrame(name: Tier, w: number, h: number, r = 16): string {
  const { light, full, edge } = tiers[name];
  // Inset and corner radius change by the same amount, which keeps the corners parallel: 16, 12.5,
  // 9. So `r` must be at least 7, and both sides longer than 14.
  return (
    rect(0, 0, w, h, r, edge) +
    rect(3.5, 3.5, w - 7, h - 7, r - 3.5, full) +
    rect(7, 7, w - 14, h - 14, r - 7, mix(light, '#ffffff', 0.25))
  );
}

/**
 * A thing that stands for itself, in a square of 96: with the brown edge and the hard shadow that other drawings have.
 */
export function edgedSign(name: string): string {
  // The blurred alpha is multiplied by 12 and reduced by 1: below 1/12 it vanishes, above 1/6 it
  // is solid. That turns a soft blur into a firm brown edge, whose copy 3 lower is the shadow. The
  // merge order keeps the picture on top.
  return filtered(
    lit(emoji(name, 8, 6, 80), 3),
    [
      '<feGaussianBlur in="SourceAlpha" stdDeviation="1.9"/>',
      '<feColorMatrix result="edge" values="0 0 0 0 .353 0 0 0 0 .18 0 0 0 0 .071 0 0 0 12 -1"/>',
      '<feOffset in="edge" dy="3" result="shadow"/>',
      '<feMerge><feMergeNode in="shadow"/><feMergeNode in="edge"/><feMergeNode in="SourceGraphic"/></feMerge>',
    ].join(''),
    15,
  );
}
