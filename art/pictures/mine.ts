import { emoji } from '../library';
import type { Picture, PictureTable } from '../picture';
import { darker, lighter } from '../svg/colour';
import { circle, ellipse, fade, glow, group, line, path, rect, star } from '../svg/draw';
import { edgedSign } from '../svg/marks';
import { bush, cloud, fir, flower, land, peaks, rock, scatter, tree, tuft } from '../svg/nature';
import { chest, crystals } from '../svg/things';
import { itemIcon } from './items';

const folder = 'UIMainWin/UI_Mine';
const picture = (width: number, height: number, body: string): Picture => ({ width, height, body, sheet: 'more' });

/** A block with a shaded right side, centred on 0 and standing on `foot`. */
const block = (foot: number, width: number, height: number, colour: string, radius = 5) =>
  rect(-width / 2, foot - height, width, height, radius, colour) +
  rect(width * 0.18, foot - height, width * 0.32, height, radius, darker(colour, 0.14));

const arch = (x: number, foot: number, width: number, height: number, colour: string) =>
  path(`M${x - width / 2} ${foot}v${width / 2 - height}a${width / 2} ${width / 2} 0 0 1 ${width} 0V${foot}Z`, colour);

const bolt = (x: number, y: number, size: number, colour: string) =>
  group(`translate(${x} ${y}) scale(${size})`, path('M6 -30L-16 5H-2L-7 30L16 -7H2Z', colour));

function pagodaRoof(foot: number, half: number): string {
  const side = `Q${half * 0.55} ${foot - 12} ${half * 0.36} ${foot - 36}`;
  return (
    path(
      `M${-half} ${foot - 14}Q${-half} ${foot} ${14 - half} ${foot}H${half - 14}Q${half} ${foot} ${half} ${foot - 14}${side}H${-half * 0.36}Q${-half * 0.55} ${foot - 12} ${-half} ${foot - 14}Z`,
      '#E4553D',
    ) +
    path(`M${half * 0.2} ${foot}H${half - 14}Q${half} ${foot} ${half} ${foot - 14}${side}H${half * 0.12}Z`, '#BE3F2E') +
    rect(12 - half, foot - 4, half * 2 - 24, 6, 3, '#FFC93B')
  );
}

function column(x: number, foot: number, height: number, whole: boolean): string {
  const top = whole
    ? block(foot - height + 4, 50, 16, '#FFF6D8')
    : path(`M-17 ${foot - height + 3}l3 -16l12 9l9 -15l10 22Z`, '#F1E6CC');
  return group(`translate(${x} 0)`, block(foot, 34, height, '#F1E6CC', 2), block(foot + 4, 48, 14, '#DCCDAA'), top);
}

/** The buildings by area, from the flag outwards. Each stands on 0,0. */
const buildings: { width: number; height: number; draw(): string }[] = [
  {
    width: 220,
    height: 300,
    draw: () =>
      glow(0, -190, 108, '#BFE6FF', 0.6) +
      block(0, 190, 26, '#8C89A8') +
      block(-24, 140, 24, '#A7A4C2') +
      block(-46, 84, 22, '#C3C0DA') +
      rect(-6, -278, 12, 214, 5, '#7A4E2C') +
      rect(-72, -262, 144, 10, 5, '#FFC93B') +
      path('M-62 -254H62V-112L0 -142L-62 -112Z', '#FFC93B') +
      path('M-54 -254H54V-125L0 -151L-54 -125Z', '#4B5FD0') +
      path('M22 -254H54V-125L22 -140Z', '#3D4CAD') +
      bolt(0, -204, 1.3, '#FFF3B0') +
      path('M0 -299L13 -280L0 -266L-13 -280Z', '#7FE3FF'),
  },
  {
    width: 190,
    height: 230,
    draw: () =>
      block(0, 140, 18, '#A79B93') +
      block(-16, 104, 56, '#FBE6B4') +
      arch(0, -16, 32, 42, '#7A3524') +
      block(-90, 78, 42, '#FBE6B4') +
      pagodaRoof(-66, 90) +
      block(-148, 54, 36, '#FBE6B4') +
      pagodaRoof(-128, 72) +
      pagodaRoof(-180, 54) +
      circle(0, -220, 9, '#FFC93B') +
      circle(0, -114, 8, '#F0862E') +
      [-72, 72].map(x => rect(x - 1, -64, 2, 10, 0, '#7A3524') + ellipse(x, -45, 9, 11, '#FF8A4C')).join(''),
  },
  {
    width: 170,
    height: 195,
    draw: () =>
      path(star(-48, -62, 34, 25, 9), '#D9962E') +
      circle(-48, -62, 11, '#8A5A1C') +
      line('M36 -84H62V-20', '#C47A3A', 13) +
      block(0, 146, 24, '#56657F') +
      block(-22, 86, 88, '#8FA3BF', 10) +
      block(-104, 108, 18, '#56657F') +
      circle(0, -68, 22, '#3A4660') +
      circle(0, -68, 16, '#5FF0E0') +
      bolt(0, -68, 0.42, '#FFFFFF') +
      rect(-7, -162, 14, 42, 3, '#3A4660') +
      [0, 1, 2].map(i => ellipse(0, -128 - i * 12, 34 - i * 7, 5, '#F0A850')).join('') +
      glow(0, -168, 27, '#9FFFF4') +
      circle(0, -170, 15, '#5FF0E0') +
      circle(-5, -175, 5, '#FFFFFF'),
  },
  {
    width: 130,
    height: 165,
    draw: () =>
      block(0, 100, 14, '#8C89A8') +
      block(-12, 72, 84, '#D5CCEA') +
      arch(0, -12, 26, 34, '#4B3C86') +
      arch(0, -60, 16, 22, '#FFE99A') +
      path('M-44 -94L-6 -152Q4 -168 26 -158Q12 -154 14 -144L44 -94Z', '#8A55D6') +
      path('M14 -144L44 -94H14Z', '#7040B8') +
      ellipse(0, -94, 58, 10, '#7040B8') +
      path(star(-4, -120, 12), '#FFD75E') +
      path(star(52, -132, 8, 3, 4), '#FFF6D8') +
      path(star(-50, -122, 6, 2, 4), '#FFF6D8'),
  },
  {
    width: 400,
    height: 280,
    draw: () =>
      ellipse(0, -34, 196, 34, '#BFAF8C') +
      ellipse(0, -46, 186, 34, '#E9DCBC') +
      ellipse(0, -48, 96, 17, '#FFF3B0') +
      glow(0, -150, 130, '#FFF6B8', 0.95) +
      column(-96, -62, 168, true) +
      column(96, -62, 168, true) +
      path('M-128 -242H-6L-18 -258L-8 -274H-128Z', '#FFF6D8') +
      path('M128 -242H56L66 -256L58 -274H128Z', '#E9DCBC') +
      column(-156, -34, 104, false) +
      column(154, -32, 70, false) +
      path('M0 -204L32 -146L0 -84L-32 -146Z', '#FFD75E') +
      path('M0 -204L32 -146L0 -84Z', '#FAAC3D') +
      line('M-108 -236q20 24 4 48t8 50', '#5FB56E', 7) +
      bush(-112, -12, 0.5, '#5FB56E') +
      rock(100, -10, 0.6, '#DCCDAA'),
  },
];

const map = { width: 2960, height: 700, tiles: 4 };

/** From the eye of the storm on the left to the sunlit ruin on the right. */
function battlefield(): string {
  const { width, height } = map;
  const sky = fade('#3B3F86', '#9CA9E0', 0, 260);
  const across = (count: number, seed: string, draw: Parameters<typeof scatter>[2], from = 0, to = width) =>
    scatter(count, seed, draw, from, to);
  const ridge = (y: number, swing: number) =>
    Array.from({ length: 13 }, (_, i): [number, number] => [i * 250 - 20, y + swing * Math.sin(i * 2.1 + y)]);
  const tops = Array.from({ length: 15 }, (_, i) => ({ x: i * 210, y: 130 + 40 * Math.sin(i * 1.7), half: 190 }));
  const road = 'M-20 560Q200 500 400 470T760 560T1110 470T1460 560T1860 520T2260 560T2610 520';
  return [
    sky.defs,
    rect(0, 0, width, height, 0, sky.fill),
    glow(2640, 150, 620, '#FFE9A8', 0.95),
    [210, 150, 92].map((r, i) => ellipse(400, 76, r * 1.7, r * 0.42, lighter('#2C2E6B', i * 0.16))).join(''),
    across(12, 'storm', (x, d, s) => cloud(x, 60 + d * 70, 1.3 + s, '#5A5FA8', 0.8), 700, 2100),
    across(4, 'calm', (x, d, s) => cloud(x, 70 + d * 60, 1 + s * 0.6), 2200),
    [130, 690, 1240].map(x => bolt(x, 140, 1.8, '#FFF3B0')).join(''),
    peaks(tops, 290, '#6670B0'),
    land(ridge(250, 16), '#4E8088', { to: height }),
    across(9, 'maples', (x, d, s) => tree(x, 292 + d * 14, 0.5 + s * 0.25, s > 0.5 ? '#D9603F' : '#E58A3C'), 0, 760),
    across(26, 'firs', (x, d, s) => fir(x, 290 + d * 14, 0.45 + s * 0.3, '#37686F'), 760, 2260),
    across(7, 'grove', (x, d, s) => tree(x, 292 + d * 14, 0.5 + s * 0.25, '#7CBF6A'), 2260),
    land(ridge(296, 9), '#74AE86', { to: height, bottom: '#4F9272', rim: '#9CCB9C' }),
    glow(2610, 480, 400, '#E8F0A0', 0.6),
    line(road, '#8FA884', 62),
    line(road, '#CDBF98', 48),
    across(70, 'grass', (x, d, s) => tuft(x, 330 + d * 360, 0.6 + s * 0.5, '#43805F')),
    across(18, 'rocks', (x, d, s) => rock(x, d > 0.5 ? 690 : 330, 0.4 + s * 0.4, '#9C9AB4')),
    across(5, 'crystals', (x, d) => group(`translate(${x} ${280 + d * 20}) scale(.6)`, crystals('#7FD6FF')), 760, 2200),
    across(14, 'flowers', (x, d) => flower(x, 570 + d * 120, 0.9, '#FFF6D8'), 2280),
  ].join('');
}

/** The mine: its map, buildings and signs. */
export const minePictures: PictureTable = {
  [`${folder}/shield`]: () =>
    picture(
      300,
      313,
      path(
        'M8 280V160a142 152 0 0 1 284 0V280a142 28 0 0 1 -284 0Z',
        '#8FE3FF',
        'fill-opacity=".26" stroke="#D6F6FF" stroke-width="6"',
      ) + line('M44 140Q52 70 116 42', '#FFFFFF', 11, 'opacity=".75"'),
    ),
  [`${folder}/shadow`]: () => picture(200, 80, ellipse(100, 40, 98, 38, '#12343B', 'opacity=".25"')),
  [`${folder}/chest`]: () => itemIcon(chest('#4B5FD0')),
  [`${folder}/ic_lock`]: () => picture(64, 64, emoji('locked', 2, 2, 60)),
  [`${folder}/ic_task`]: () => picture(96, 96, edgedSign('clipboard')),
  [`${folder}/arrow`]: () => picture(32, 32, line('M6 21L16 11L26 21', '#FFE27A', 6)),
};

// Tiles overlap by two units, so that no seam shows between them.
for (let tile = 0; tile < map.tiles; tile++) {
  const width = map.width / map.tiles;
  minePictures[`${folder}/map_${tile}`] = () => ({
    width: width + 2,
    height: map.height,
    body: '',
    backdrop: { width: map.width, height: map.height, body: battlefield(), x: -tile * width, y: 0, scale: 1 },
    sheet: 'scenery',
  });
}

buildings.forEach(({ width, height, draw }, index) => {
  const name = `${folder}/img_tower_0${index + 1}`;
  const face = (plate: string) => () =>
    picture(
      72,
      72,
      circle(36, 36, 35, darker(plate, 0.35)) +
        circle(36, 36, 32, plate) +
        group(`translate(36 62) scale(${Math.min(54 / height, 60 / width)})`, draw()),
    );
  minePictures[name] = () => picture(width, height, group(`translate(${width / 2} ${height})`, draw()));
  minePictures[`${name}_on`] = face('#5B6BC0');
  minePictures[`${name}_off`] = face('#B99C72');
});
