import { tiers } from '../palette';
import type { Picture, PictureTable } from '../picture';
import { darker, lighter } from '../svg/colour';
import { circle, fade, glow, line, path, rect, star } from '../svg/draw';
import { runeScene } from '../svg/marks';

const table: PictureTable = {};

/** The rune cards: what they show and in which light. */
const cards: [id: number, mark: string, colour: string][] = [
  [10001, 'candle-flame', '#F2C14E'],
  [10002, 'stone-pile', '#9AA3AE'],
  [10003, 'wind-slap', '#7FD0B5'],
  [10004, 'dew', '#6FD3C8'],
  [20001, 'thorny-vine', '#5FAE5B'],
  [20002, 'water-drop', '#4FA8E0'],
  [20003, 'bow-arrow', '#C98B4E'],
  [20004, 'bat', '#7C6AA8'],
  [20005, 'wheat', '#E3B341'],
  [20006, 'bee', '#EBA82E'],
  [30001, 'flame', '#F0683F'],
  [30002, 'snowflake-2', '#7FC3F5'],
  [30003, 'lightning-trio', '#F2C93B'],
  [30004, 'warhammer', '#B0805A'],
  [30005, 'fog', '#8FA9BD'],
  [30006, 'tornado', '#52BFA8'],
  [30007, 'oak', '#4E9A4A'],
  [30008, 'moon-bats', '#C9425A'],
  [40001, 'wolf-howl', '#7A86C4'],
  [40002, 'big-wave', '#2F8FC9'],
  [40003, 'two-shadows', '#A56BDB'],
  [40004, 'sun', '#F59A23'],
  [40005, 'hunting-horn', '#C77F3A'],
  [40006, 'snake-bite', '#7DB53A'],
  [40007, 'lightning-shield', '#4F7DE8'],
  [40008, 'sword-spin', '#E0697F'],
  [40009, 'butterfly', '#DB72CF'],
  [40010, 'turtle-shell', '#3A9C86'],
  [50001, 'sunrise', '#FF9A4A'],
  [50002, 'eclipse', '#6B4FA8'],
  [50003, 'meteor-impact', '#E5484F'],
  [50004, 'dragon-breath', '#D13B3B'],
  [50005, 'feathered-wing', '#F2683C'],
  [50006, 'templar-shield', '#E8C04F'],
  [50007, 'falling-rocks', '#A8744A'],
  [50008, 'hourglass', '#4FB5D6'],
  [50009, 'vortex', '#4A3FA8'],
  [50010, 'lotus-flower', '#3FC49A'],
];
const [WIDTH, HEIGHT] = [240, 330];

for (const [index, [id, mark, colour]] of cards.entries()) {
  table[`Cards_big/card_${id}`] = () => ({
    width: WIDTH,
    height: HEIGHT,
    body: runeScene(WIDTH, HEIGHT, colour, mark, index),
    round: 16,
    sheet: 'cards',
  });
  table[`Cards_ic/card_${id}`] = () => ({
    width: 110,
    height: 110,
    body: runeScene(110, 110, colour, mark, index),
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

/** By quality: the word in the names of its frames, its colours, and the number of its light. */
const qualities = [
  ['green', tiers.green, 5],
  ['blue', tiers.blue, 4],
  ['purple', tiers.purple, 1],
  ['yellow', tiers.orange, 2],
  ['red', tiers.red, 3],
] as const;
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
