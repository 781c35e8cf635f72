import type { Picture, PictureTable } from '../picture';
import { darker, lighter } from '../svg/colour';
import { circle, ellipse, fade, glow, path, raised, rect, star } from '../svg/draw';
import { banner } from './windows';

const table: PictureTable = {};
const LUCK = 'UIMainWin/UI_Activity/luck';

const small = (width: number, height: number, body: string): Picture => ({ width, height, body, sheet: 'more' });

/** Lower than the banners of other activities: the board needs the room. */
for (const [name, place, who] of [
  ['pet', 'meadow', 'Pet/rabbit'],
  ['card', 'stars', 'Hero/xingyu'],
  ['talent', 'snow', 'Partner/scholar'],
] as const) {
  table[`UIMainWin/UI_Activity/banner/img_banner_luck_${name}`] = () => banner(638, 116, place, [who], { x: 400 });
}

/** The pips of each face, as places in a square of three by three. */
const faces = [[4], [2, 6], [2, 4, 6], [0, 2, 6, 8], [0, 2, 4, 6, 8], [0, 2, 3, 5, 6, 8]];

faces.forEach((pips, index) => {
  const colour = index % 3 ? '#2F5FA8' : '#E4453D';
  const drawn = pips.map(at => circle(32 + (at % 3) * 28, 28 + Math.floor(at / 3) * 26, index ? 10 : 17, colour));
  table[`animation/UI/luckydice/summonresult/ui_sltz_dan_${index + 1}`] = () =>
    small(
      120,
      120,
      rect(2, 2, 116, 116, 26, '#5A3418') +
        rect(6, 6, 108, 108, 22, '#D9C6A0') +
        rect(6, 6, 108, 98, 22, '#FFFDF5') +
        drawn.join(''),
    );
});

const cells: Record<string, [colour: string, edge: string]> = {
  cell: ['#FBEAC0', '#8D562C'],
  cell_light: ['#FFD23B', '#B4501F'],
  cell_limit: ['#C9A2F2', '#5B3391'],
  cell_limit_light: ['#FF9ED2', '#B4301F'],
};
for (const [name, [full, edge]] of Object.entries(cells)) {
  const tone = { full, light: lighter(full, 0.5), shine: lighter(full, 0.85), lip: darker(full, 0.22), edge };
  table[`${LUCK}/${name}`] = () =>
    small(112, 106, raised({ x: 0, y: 0, w: 112, h: 102, r: 20, border: 3, edge, tone, lip: 8, shine: 3, drop: 4 }));
}

/** The felt of the board; it stretches. */
table[`${LUCK}/board`] = () => ({
  ...small(
    120,
    120,
    rect(0, 0, 120, 120, 28, '#6B3A17') + rect(4, 4, 112, 112, 24, '#8FD9A0') + rect(7, 7, 106, 106, 21, '#2F9168'),
  ),
  slice: [36, 36, 36, 36],
});

/** Where the dice fall. */
table[`${LUCK}/stage`] = () => ({
  ...small(
    300,
    300,
    path(star(150, 150, 148, 104, 14), '#ffffff', 'opacity=".09"') + glow(150, 150, 130, '#E8FFC4', 0.5),
  ),
  sheet: 'posters',
});

table[`${LUCK}/token`] = () => {
  const body = fade('#FF8A70', '#D9382C', 4, 66);
  const ink = 'stroke="#6B1A12" stroke-width="3.5" stroke-linejoin="round"';
  return small(
    52,
    72,
    body.defs +
      ellipse(26, 65, 24, 7, '#000000', 'opacity=".28"') +
      path('M19 28Q18 48 6 56V61Q26 70 46 61V56Q34 48 33 28Z', body.fill, ink) +
      rect(12, 28, 28, 8, 4, '#FFE27A', ink) +
      circle(26, 16, 13.5, body.fill, ink) +
      ellipse(21, 11, 4, 3, '#ffffff', 'opacity=".8"'),
  );
};

/** The board of the luck dice. */
export const luckPictures = table;
