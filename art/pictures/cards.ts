import { emoji } from '../library';
import { tiers } from '../palette';
import type { Picture, PictureTable } from '../picture';
import { darker, lighter } from '../svg/colour';
import { circle, fade, filtered, glow, line, lit, n, path, rect, star } from '../svg/draw';

const table: PictureTable = {};

/** By quality: the word in the names of its frames, its colours, and the number of its light. */
const qualities = [
  ['green', tiers.green, 5],
  ['blue', tiers.blue, 4],
  ['purple', tiers.purple, 1],
  ['yellow', tiers.orange, 2],
  ['red', tiers.red, 3],
] as const;

/** The rune cards: what they show, and before which sky. */
const cards: [id: number, subject: string, sky: string][] = [
  [10001, 'candle', '#4C63B8'],
  [10002, 'rock', '#7FC4E8'],
  [10003, 'leaf-fluttering-in-wind', '#8FD8F0'],
  [10004, 'droplet', '#6CCB8A'],
  [20001, 'rose', '#7FCF9A'],
  [20002, 'fountain', '#78CFB4'],
  [20003, 'bow-and-arrow', '#9CCB62'],
  [20004, 'bat', '#8C7AD6'],
  [20005, 'sheaf-of-rice', '#6DB8EE'],
  [20006, 'honeybee', '#F09AB5'],
  [30001, 'fire', '#9A3F5A'],
  [30002, 'snowflake', '#3F62B5'],
  [30003, 'cloud-with-lightning', '#5A55A8'],
  [30004, 'hammer', '#E09A52'],
  [30005, 'cloud', '#6E93B8'],
  [30006, 'tornado', '#45B5A2'],
  [30007, 'deciduous-tree', '#F0C060'],
  [30008, 'crescent-moon', '#C23B54'],
  [40001, 'wolf', '#4B57A8'],
  [40002, 'water-wave', '#F2A878'],
  [40003, 'mirror', '#A56BDB'],
  [40004, 'sun', '#EE6F3C'],
  [40005, 'postal-horn', '#3F9A72'],
  [40006, 'snake', '#8A54B0'],
  [40007, 'shield', '#3F86E0'],
  [40008, 'crossed-swords', '#E0607A'],
  [40009, 'butterfly', '#DE7FD0'],
  [40010, 'turtle', '#2F8FC9'],
  [50001, 'sun-behind-cloud', '#F28A7A'],
  [50002, 'new-moon-face', '#B05AB8'],
  [50003, 'comet', '#4A3F9E'],
  [50004, 'dragon', '#D8443C'],
  [50005, 'phoenix-bird', '#6A4BB8'],
  [50006, 'castle', '#F0B94A'],
  [50007, 'volcano', '#E8823F'],
  [50008, 'hourglass-not-done', '#35A8C4'],
  [50009, 'octopus', '#2A4A94'],
  [50010, 'lotus', '#35B08E'],
];
const [WIDTH, HEIGHT] = [240, 330];

/** A drawing with a light edge, which sets it off from a sky of any colour. */
function outlined(drawing: string, width: number): string {
  return filtered(
    drawing,
    [
      `<feGaussianBlur in="SourceAlpha" stdDeviation="${width}"/>`,
      '<feColorMatrix values="0 0 0 0 1 0 0 0 0 .98 0 0 0 0 .9 0 0 0 14 -1"/>',
      '<feMerge><feMergeNode/><feMergeNode in="SourceGraphic"/></feMerge>',
    ].join(''),
    30,
  );
}

/** The subject in a ring of runes above hills, within a rim of the card's quality. Better cards have more rays. */
function face(width: number, height: number, id: number, subject: string, sky: string): string {
  const quality = Math.floor(id / 10000);
  const [, { full, light }] = qualities[quality - 1]!;
  const tall = height > width;
  const [x, y, r] = [width / 2, height * (tall ? 0.43 : 0.48), width * 0.37];
  const air = fade(darker(sky, 0.12), lighter(sky, 0.4), 0, height);
  const rays = Array.from({ length: 4 * quality }, (_, i) => {
    const edge = (side: number) => {
      const angle = (2 * Math.PI * (i + side)) / (4 * quality);
      return `${n(x + height * Math.sin(angle))} ${n(y - height * Math.cos(angle))}`;
    };
    return path(`M${x} ${y}L${edge(-0.22)}L${edge(0.22)}Z`, '#fff', `opacity="${quality > 2 ? 0.16 : 0.08}"`);
  });
  const hills = [0, 1].map(i => {
    const top = height * (0.78 + 0.08 * i);
    const swing = height * ((id + i) % 2 ? 0.09 : -0.09);
    return path(
      `M0 ${top}Q${width / 4} ${top - swing} ${x} ${top}T${width} ${top}V${height}H0Z`,
      darker(sky, 0.25 + 0.2 * i),
    );
  });
  const sparks = [
    [0.17, 0.2],
    [0.84, 0.13],
    [0.86, 0.68],
    [0.14, 0.71],
  ].map(([sx, sy], i) =>
    path(star(width * sx!, height * sy!, width * (i % 2 ? 0.04 : 0.028), width * 0.01, 4), '#fff'),
  );
  const rim = (inset: number, thickness: number, colour: string) =>
    rect(
      inset,
      inset,
      width - 2 * inset,
      height - 2 * inset,
      22 - inset,
      'none',
      `stroke="${colour}" stroke-width="${thickness}"`,
    );
  const thickness = tall ? 11 : 6;
  return [
    air.defs + rect(0, 0, width, height, 0, air.fill),
    ...rays,
    ...hills,
    glow(x, y, r * 1.3, '#FFFBE6', 0.75),
    tall
      ? circle(x, y, r, 'none', 'stroke="#fff" stroke-opacity=".8" stroke-width="4" stroke-dasharray="22 7 4 7"')
      : '',
    ...sparks,
    outlined(lit(emoji(subject, x - r * 0.88, y - r * 0.88, r * 1.76), r / 18), tall ? 3 : 1.7),
    rim(0, 2 * thickness, full),
    rim(thickness, tall ? 2.5 : 1.5, light),
  ].join('');
}

for (const [id, subject, sky] of cards) {
  table[`Cards_big/card_${id}`] = () => ({
    width: WIDTH,
    height: HEIGHT,
    body: face(WIDTH, HEIGHT, id, subject, sky),
    round: 16,
    sheet: 'cards',
  });
  table[`Cards_ic/card_${id}`] = () => ({
    width: 110,
    height: 110,
    body: face(110, 110, id, subject, sky),
    round: 22,
    sheet: 'posters',
  });
}

/** The back of all cards: a golden star in the night sky. */
function cardBack(): Picture {
  const [x, y] = [WIDTH / 2, HEIGHT / 2];
  const night = fade('#4A4FB0', '#262A6B', 0, HEIGHT);
  const gold = '#FFD75E';
  const corners = [38, WIDTH - 38].flatMap(cx => [42, HEIGHT - 42].map(cy => path(star(cx, cy, 14, 4.5, 4), gold)));
  const body = [
    night.defs,
    rect(0, 0, WIDTH, HEIGHT, 20, '#6B3A17'),
    rect(4, 4, WIDTH - 8, HEIGHT - 8, 16, '#F2AE3A'),
    rect(12, 12, WIDTH - 24, HEIGHT - 24, 10, night.fill),
    glow(x, y, 104, '#9FA8FF', 0.7),
    line(`M${x} 34L${WIDTH - 26} ${y}L${x} ${HEIGHT - 34}L26 ${y}Z`, gold, 3, 'opacity=".7"'),
    circle(x, y, 60, '#262A6B', `stroke="${gold}" stroke-width="5"`),
    path(star(x, y, 40, 14, 4, -45), '#F2AE3A'),
    path(star(x, y, 54, 15, 4), gold),
    circle(x, y, 8, '#FFF6D8'),
    ...corners,
  ];
  return { width: WIDTH, height: HEIGHT, body: body.join(''), sheet: 'more' };
}
table['UIMainWin/UI_Card_RES/card_back'] = cardBack;

for (const [word, { full, edge, light }, number] of qualities) {
  // The plate behind a summoned card's picture.
  table[`frame/frame_card_${word}_bg`] = () => ({
    width: 64,
    height: 64,
    slice: [26, 26, 26, 26],
    body:
      rect(0, 0, 64, 64, 20, darker(edge, 0.25)) + rect(3, 3, 58, 58, 17, light) + rect(5.5, 5.5, 53, 53, 14.5, full),
    sheet: 'more',
  });
  table[`UIMainWin/UI_Card_RES/effect_cardzhlv${number}`] = () => ({
    width: 160,
    height: 160,
    body:
      glow(80, 80, 80, lighter(full, 0.15), 1, 0.45) +
      path(star(80, 80, 78, 34, 12), lighter(full, 0.55), 'opacity=".6"'),
    sheet: 'more',
  });
}

/** Faces, back and lights of the rune cards. */
export const cardPictures = table;
