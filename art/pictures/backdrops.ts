import type { Picture, PictureTable } from '../picture';
import { darker } from '../svg/colour';
import { circle, ellipse, fade, glow, group, line, path, rect, solid, star } from '../svg/draw';
import { gear, materials } from '../svg/gear';
import { randomRow } from '../svg/random';
import * as thing from '../svg/things';
import { bodyPicture } from './people';

const WIDTH = 640;

/** A thing of the square of 96, around this point. */
const at = (x: number, y: number, scale: number, drawing: string, angle = 0) =>
  group(`translate(${x} ${y}) rotate(${angle}) scale(${scale}) translate(-48 -48)`, solid(drawing, 2.4));

function backdrop(height: number, [top, bottom]: [string, string], parts: string[]): Picture {
  const air = fade(top, bottom, 0, height);
  const body = air.defs + rect(0, 0, WIDTH, height, 0, air.fill) + parts.join('');
  return { width: WIDTH, height, body, sheet: 'posters' };
}

/** Small stars all over an area of this height. */
function twinkles(count: number, height: number, seed: string, colour = '#FFFFFF'): string {
  const next = randomRow(seed);
  return Array.from({ length: count }, (_, i) => {
    const [x, y, size] = [12 + next() * (WIDTH - 24), 12 + next() * (height - 24), next()];
    const pale = `opacity="${(0.35 + size * 0.55).toFixed(2)}"`;
    return i % 4 ? circle(x, y, 1 + size * 1.6, colour, pale) : path(star(x, y, 5 + size * 6, 2, 4), colour, pale);
  }).join('');
}

/** Rays from a point, long enough for any backdrop. */
const rays = (x: number, y: number, opacity: number) =>
  Array.from({ length: 12 }, (_, i) =>
    group(`translate(${x} ${y}) rotate(${i * 30})`, path('M0 0L-58 -460H58Z', '#fff', `fill-opacity="${opacity}"`)),
  ).join('');

/** The smith at his anvil, between the furnace and a wall of finished pieces. */
function smithy(): Picture {
  const bricks = [0, 1, 2, 3].flatMap(row =>
    [0, 1, 2, 3, 4, 5, 6].map(i => rect(i * 100 - (row % 2) * 50 + 3, row * 38 + 3, 94, 32, 6, '#FFFFFF14')),
  );
  const furnace =
    path('M26 168V70Q26 34 66 28V0H138V28Q178 34 178 70V168Z', '#8C7A78') +
    path('M138 0V28Q178 34 178 70V168H156V70Q156 40 122 28V0Z', '#756362') +
    path('M52 168V106Q52 64 102 64Q152 64 152 106V168Z', '#33191A') +
    glow(102, 140, 84, '#FF9A3D', 0.85) +
    path(
      'M102 80Q124 108 122 124Q132 118 134 108Q150 146 130 166H74Q54 146 72 112Q76 124 84 128Q80 104 102 80Z',
      '#FF7A2E',
    ) +
    path('M102 116Q126 146 114 166H90Q78 146 102 116Z', '#FFE27A');
  const anvil =
    ellipse(372, 188, 84, 9, '#00000030') +
    rect(326, 160, 92, 28, 7, '#8A5A33') +
    rect(392, 160, 26, 28, 7, '#724826') +
    path('M310 104H458Q444 128 402 130Q392 146 412 162H332Q352 146 342 130Q312 126 310 104Z', '#566178') +
    path('M308 98H464L456 110H308Z', '#AEB9CC');
  const blade =
    glow(376, 90, 62, '#FFD75E', 0.9) +
    path('M340 88H412L426 93L412 98H340Z', '#FFE9A0') +
    rect(334, 82, 7, 20, 3, '#F0862E');
  const sparks = [
    [352, 56, 8],
    [386, 38, 11],
    [418, 60, 8],
    [404, 20, 6],
  ].map(([x, y, r]) => path(star(x!, y!, r!, r! * 0.35, 4), '#FFE27A'));
  const rack =
    rect(474, 112, 150, 11, 4, '#A9733F') +
    [0, 3, 1].map((slot, i) => at(500 + i * 49, 84, 0.62, gear[slot]!(materials[3 + i]!, 3 + i))).join('');
  const picture = backdrop(
    200,
    ['#5B3B3A', '#94603F'],
    [
      ...bricks,
      rect(0, 158, WIDTH, 42, 0, '#C08F5A'),
      rect(0, 158, WIDTH, 6, 0, '#DDB27C'),
      furnace,
      rack,
      anvil,
      blade,
      ...sparks,
    ],
  );
  return { ...picture, fit: { ...bodyPicture('Partner/smith', 0, 0).fit!, x: 178, y: 22, width: 140, height: 168 } };
}

/** A platform in rays of light, for a card or a rank to stand on. */
function altar(): Picture {
  const pillar = (x: number) =>
    rect(x - 24, 0, 48, 340, 0, '#5B4DAE') +
    rect(x + 8, 0, 16, 340, 0, '#4A3E98') +
    rect(x - 32, 318, 64, 26, 6, '#7466C6');
  return backdrop(
    420,
    ['#2B2668', '#7A5CC4'],
    [
      rays(320, 210, 0.06),
      twinkles(44, 320, 'altar'),
      pillar(34),
      pillar(WIDTH - 34),
      glow(320, 210, 220, '#D9C4FF', 0.6),
      rect(0, 340, WIDTH, 80, 0, '#3A3184'),
      ellipse(320, 390, 236, 34, '#2B2468'),
      ellipse(320, 378, 236, 34, '#7466C6'),
      ellipse(320, 378, 204, 26, 'none', 'stroke="#FFE58A" stroke-width="4" stroke-dasharray="22 8 4 8"'),
    ],
  );
}

/** The night sky that the road of awakening climbs. */
const nightSky = (): Picture =>
  backdrop(
    900,
    ['#1B1F55', '#4A3A96'],
    [
      glow(140, 250, 240, '#7A5CE0', 0.45),
      glow(520, 600, 260, '#3F8FD9', 0.35),
      twinkles(130, 900, 'awaken'),
      line('M60 120L112 84L170 108L204 60M452 790L500 740L566 756L590 700', '#FFFFFF30', 2),
    ],
  );

/** Shelves of gear on both sides of a red cloth, for the badge of a suit. */
function armoury(): Picture {
  const planks = Array.from({ length: 8 }, (_, i) => rect(i * 80 + 2, 0, 76, 260, 0, '#FFFFFF0D'));
  const shelf = (x: number, y: number, slots: number[]) =>
    rect(x - 88, y + 32, 176, 11, 4, '#B5803F') +
    slots.map((slot, i) => at(x - 44 + i * 88, y, 0.76, gear[slot]!(materials[5]!, 5))).join('');
  return backdrop(
    260,
    ['#4A2C16', '#7A4E2C'],
    [
      ...planks,
      path('M222 0H418V214L320 252L222 214Z', '#F2B13E'),
      path('M230 0H410V208L320 243L230 208Z', '#B5382E'),
      glow(320, 152, 110, '#FFE27A', 0.6),
      shelf(116, 118, [3, 2]),
      shelf(116, 202, [6, 9]),
      shelf(524, 118, [0, 1]),
      shelf(524, 202, [5, 11]),
    ],
  );
}

/** A heap of presents. */
function presents(): Picture {
  const sky = '#F0704A';
  return backdrop(
    220,
    [sky, '#FFC56B'],
    [
      rays(320, 150, 0.14),
      twinkles(28, 170, 'presents', '#FFF6D8'),
      glow(320, 130, 150, '#FFF6D8', 0.8),
      path(`M0 196Q320 150 ${WIDTH} 196V220H0Z`, darker(sky, 0.12)),
      at(200, 146, 1.05, thing.gift('#6CB5F0', '#FFF3C4'), -10),
      at(440, 146, 1.05, thing.gift('#6CB56E', '#FFC93B'), 10),
      at(320, 118, 1.7, thing.gift('#E4384F', '#FFC93B')),
      at(122, 176, 0.5, thing.coin('#FFC93B', 'star-formation')),
      at(246, 186, 0.46, thing.gem('#3FB7F2'), -14),
      at(398, 188, 0.44, thing.coin('#FFC93B', 'star-formation')),
      at(516, 174, 0.54, thing.gem('#3FB7F2'), 14),
    ],
  );
}

/** Pictures that fill a `Vista` where no battlefield fits. */
export const backdropPictures: PictureTable = {
  'scenery/smithy': smithy,
  'scenery/altar': altar,
  'scenery/armoury': armoury,
  'scenery/night_sky': nightSky,
  'scenery/presents': presents,
};
