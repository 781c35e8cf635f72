/*
 * Draws the places of battles as SVG text, layered from back to front, so that what comes later
 * covers what came before. An entry of the table is a function, so nothing is drawn until it is
 * called. It chooses colours and joins strings for the far view and the foreground; one helper
 * wraps these into a picture, and another sets sky, ground and the round between them. The y axis
 * points down, so what lies lower seems nearer and is mostly drawn larger. Scattered details get a
 * seed for each group, and no two groups share one.
 */
import type { Picture } from '../picture';
import { castle, house } from './buildings';
import { darker, lighter, mix } from './colour';
import { circle, ellipse, glow, group, line, n, path, rect, star } from './draw';
import {
  bush,
  cloud,
  fir,
  flower,
  land,
  moon,
  mushroom,
  peaks,
  rock,
  scatter,
  scene,
  sky,
  stars,
  sun,
  tree,
  tuft,
} from './nature';
import {
  banner,
  ceiling,
  column,
  crystal,
  gear,
  horizon,
  lantern,
  palm,
  planet,
  pyramid,
  torch,
  willow,
} from './props';

/**
 * Only edges that must reach the right border use this width. Other numbers, such as the middle at
 * 500, are fixed, so a different scene width would not move them.
 */
const W = scene.width;

/**
 * The view behind and the things in front are finished SVG strings. They are joined in unchanged,
 * so they must already be well formed.
 */
interface Field {
  sky: [string, string];
  ground: [string, string];
  /** The lighter round on which the duel takes place. */
  ring: string;
  /**
   * Stands behind the ground, so its shapes may reach below the horizon: the ground hides their
   * lower ends.
   */
  back: string;
  front?: string;
}

/** Sky and what stands far away, the ground with its round, and things at the edges that frame the fight. */
function battlefield({ sky: air, ground, ring, back, front = '' }: Field): string {
  return [
    sky(air[0], air[1], horizon + 40),
    back,
    land(
      [
        [0, horizon + 14],
        [250, horizon - 6],
        [500, horizon - 12],
        [750, horizon - 6],
        [W, horizon + 14],
      ],
      ground[0],
      { bottom: ground[1], rim: lighter(ground[0], 0.22), rimWidth: 6 },
    ),
    ellipse(500, 1000, 470, 158, darker(ring, 0.12), 'opacity=".5"'),
    ellipse(500, 992, 462, 150, ring),
    `<ellipse cx="500" cy="992" rx="404" ry="124" fill="none" stroke="${lighter(ring, 0.22)}" stroke-width="5" stroke-dasharray="34 22" opacity=".55"/>`,
    front,
  ].join('');
}

const place = (field: Field): Picture => ({
  width: W,
  height: scene.height,
  body: battlefield(field),
  sheet: 'scenery',
});

/**
 * Draws the same thing four times, the two smaller and farther ones first, so that the two near
 * ones cover them. The side is -1 on the left and 1 on the right, for mirrored offsets or
 * different colours.
 */
const edges = (draw: (x: number, y: number, size: number, side: number) => string) =>
  draw(150, 1240, 1.5, -1) + draw(862, 1250, 1.6, 1) + draw(60, 1420, 2.2, -1) + draw(950, 1430, 2.3, 1);

/**
 * The first possible tuft stands at y 1190, below the lower rim of the round at 1158, so grass
 * does not cover the fighters' ground.
 */
const lower = (seed: string, fill: string, count = 26) =>
  scatter(count, seed, (x, d, s) => tuft(x, 1190 + d * 400, 1 + s * 1.1, fill));

/** Worn slabs in the ground of a yard. */
const slabs = (seed: string, fill: string) =>
  scatter(16, seed, (x, d, s) => rect(x, 1190 + d * 400, 50 + s * 50 + d * 30, 20 + d * 16, 10, fill));

/**
 * The depth d moves a tree by up to 24 only, which keeps the row together on a distant ridge. The
 * size comes from s alone, so depth and size are independent here.
 */
const grove = (seed: string, fill: string, y: number, count = 14) =>
  scatter(count, seed, (x, d, s) => tree(x, y + d * 24, 0.8 + s * 0.6, fill));
const firs = (seed: string, fill: string, y: number, count = 18, size = 0.8) =>
  scatter(count, seed, (x, d, s) => fir(x, y + d * 24, size + s * 0.5, fill));

/** The places of battles. The round in the middle is the same everywhere, so that fighters always find their feet. */
export const arenas: Record<string, () => Picture> = {
  // The houses stand at 700 and 708, and the second stretch of land is drawn after them with its
  // edge a little higher there, about 694 and 702. It hides their feet, so they seem to stand
  // behind the rise. Moving the houses up without the land would leave them floating.
  meadow: () =>
    place({
      sky: ['#45B2DF', '#DDF5E2'],
      ground: ['#8ED163', '#4E9E4C'],
      ring: '#B5E07E',
      back: [
        sun(760, 250, 84),
        cloud(130, 260, 2.2),
        cloud(600, 360, 1.6, '#ffffff', 0.75),
        land(
          [
            [0, 640],
            [220, 590],
            [450, 650],
            [700, 600],
            [W, 640],
          ],
          '#A5DCCB',
        ),
        house(300, 700, 0.9),
        house(376, 708, 0.8, '#6F8FC9'),
        land(
          [
            [0, 710],
            [260, 690],
            [520, 716],
            [800, 684],
            [W, 706],
          ],
          '#7CC9A0',
        ),
        firs('m1', '#54AE82', 740, 10, 0.7),
        grove('m2', '#4BA36B', 796, 9),
      ].join(''),
      front:
        lower('m3', '#3E8B45') +
        scatter(22, 'm4', (x, d, s, p) => flower(x, 1200 + d * 380, 1.2 + s * 0.8, p > 0.5 ? '#ffffff' : '#FF9DB4')) +
        edges((x, y, s) => bush(x, y, s, '#3E8B45', '#FF8F7A')),
    }),
  // Pale trunks come before the land and firs, darker and wider ones after them, which gives
  // depth. Two fringes of leaves hang from the top edge; the darker one is shorter and drawn
  // second, so the lighter one shows beneath it. The mushrooms move towards the middle by 70 times
  // the size: on the left 150 + 105 = 255, on the right 862 - 112 = 750.
  forest: () =>
    place({
      sky: ['#7CC9B8', '#E8F7CF'],
      ground: ['#6FB35A', '#35733F'],
      ring: '#93CC72',
      back: [
        glow(500, 420, 380, '#FFFBD6', 0.7),
        [140, 300, 470, 650, 820]
          .map((x, i) => path(`M${x - 14} 0L${x - 22 + (i % 2) * 8} 820H${x + 30}L${x + 16} 0Z`, '#A3D3B4'))
          .join(''),
        land(
          [
            [0, 722],
            [260, 706],
            [540, 726],
            [800, 704],
            [W, 720],
          ],
          '#A8D8AD',
        ),
        firs('f1', '#7FC29A', 730, 16, 1.3),
        [30, 210, 780, 950].map(x => path(`M${x - 26} 0L${x - 36} 840H${x + 42}L${x + 24} 0Z`, '#6E8F5E')).join(''),
        path(`M0 0H${W}V150Q900 250 800 170Q700 270 590 170Q480 250 380 160Q280 270 170 170Q70 250 0 180Z`, '#4E9458'),
        path(`M0 0H${W}V80Q900 170 800 100Q700 190 590 100Q480 170 380 90Q280 190 170 100Q70 170 0 110Z`, '#3A7A48'),
        grove('f2', '#4E9458', 800, 10),
      ].join(''),
      front:
        lower('f3', '#2A5F38') +
        edges((x, y, s, side) => bush(x, y, s, '#2F6B3E') + mushroom(x - side * 70 * s, y + 8, s * 0.8)),
    }),
  // Sun and clouds come first, then peaks, land, firs and rocks, each group covering the feet of
  // the one before. The rocks at the edges are enlarged by 1.2, so the nearest has size 2.3 * 1.2
  // = 2.76.
  hills: () =>
    place({
      sky: ['#F2A65A', '#FFE9B8'],
      ground: ['#C9B45A', '#8A7A3C'],
      ring: '#DCCB78',
      back: [
        sun(500, 480, 120, '#FFF3C4', '#FFE08A'),
        cloud(120, 385, 2, '#FFF1DC', 0.8),
        cloud(690, 420, 1.8, '#FFF1DC', 0.8),
        peaks(
          [
            { x: 180, y: 520, half: 260 },
            { x: 560, y: 580, half: 240 },
            { x: 900, y: 500, half: 280 },
          ],
          830,
          '#E0A06A',
        ),
        land(
          [
            [0, 720],
            [300, 660],
            [620, 730],
            [W, 660],
          ],
          '#C98F57',
        ),
        firs('h1', '#9C7A45', 760, 12, 0.7),
        scatter(7, 'h2', (x, d, s) => rock(x, 800 + d * 10, 0.9 + s, '#B58C64')),
      ].join(''),
      front: lower('h3', '#75682F') + edges((x, y, s) => rock(x, y, s * 1.2, '#A98560')),
    }),
  // The ceiling is drawn last in the far view, so that it hangs in front of the crystals and the
  // glow. In the foreground the side picks the colour: blue on the left, violet on the right.
  cave: () =>
    place({
      sky: ['#2B2450', '#5B4A8C'],
      ground: ['#5F5488', '#332B57'],
      ring: '#7A6DA8',
      back: [
        glow(500, 620, 420, '#8FE0F5', 0.35),
        land(
          [
            [0, 640],
            [260, 560],
            [500, 620],
            [760, 550],
            [W, 640],
          ],
          '#4E4380',
        ),
        scatter(9, 'c1', (x, d, s) => crystal(x, 740 + d * 20, 1 + s * 0.8, s > 0.5 ? '#7FE0F5' : '#B98FF5')),
        land(
          [
            [0, 730],
            [300, 700],
            [600, 740],
            [W, 710],
          ],
          '#443A73',
        ),
        ceiling('#1F1A3D', 'c2', 190),
      ].join(''),
      front:
        edges((x, y, s, side) => crystal(x, y, s, side > 0 ? '#B98FF5' : '#7FE0F5')) +
        scatter(8, 'c3', (x, d, s) => rock(x, 1300 + d * 260, 1 + s, '#4E4577')),
    }),
  // The willows alternate between sizes 1.3 and 1.65, and the water at 790 is drawn after them, so
  // it covers their feet at 800. A reed is drawn around its own foot and then moved and scaled as
  // a group. Its brown heads end 4 and 2 below the tips of the stems, so that no gap shows at any
  // scale.
  swamp: () =>
    place({
      sky: ['#5B8F7A', '#C9DDA0'],
      ground: ['#6E8F4A', '#3A5A35'],
      ring: '#8CA862',
      back: [
        moon(730, 270, 70, '#F2F5CF', '#F2F5CF'),
        land(
          [
            [0, 660],
            [300, 610],
            [640, 670],
            [W, 610],
          ],
          '#8FB58C',
        ),
        [90, 300, 720, 910].map((x, i) => willow(x, 800, 1.3 + (i % 2) * 0.35, i % 2 ? '#6F9A5B' : '#5C8750')).join(''),
        ellipse(500, 790, 560, 26, '#7FA894'),
        scatter(12, 's1', (x, d, s) => ellipse(x, 780 + d * 24, 20 + s * 22, 6, '#5C8A55')),
      ].join(''),
      front:
        lower('s2', '#2E4A2B', 34) +
        scatter(10, 's3', (x, d, s) =>
          group(
            `translate(${n(x)} ${n(1230 + d * 300)}) scale(${n(1 + s)})`,
            line('M0 0V-70M14 0V-54', '#4E6B3A', 4),
            rect(-5, -96, 10, 30, 5, '#7A4E2C'),
            rect(9, -78, 10, 26, 5, '#7A4E2C'),
          ),
        ),
    }),
  // The sea fills y 600 to 840, and the waves begin at 626, below its bright upper edge. The boat
  // comes after the waves, so none crosses its hull. The last stretch of land has the colour of
  // that bright edge and serves as shallow water before the sand. In front, p chooses between
  // starfish and shells; as only values above 0.5 give a starfish, it is turned by more than 30
  // degrees. It is drawn around 0, 0 so that it turns about its own middle.
  coast: () =>
    place({
      sky: ['#2F9BD6', '#D6F4F5'],
      ground: ['#F2DDA0', '#D3B272'],
      ring: '#F9EBBE',
      back: [
        sun(240, 250, 84),
        cloud(560, 250, 2.2),
        cloud(60, 420, 1.4, '#ffffff', 0.8),
        rect(0, 600, W, 240, 0, '#3FB3CF'),
        rect(0, 600, W, 10, 0, '#8FE0EA'),
        scatter(16, 'o1', (x, d) => line(`M${n(x)} ${n(626 + d * 130)}q14 -9 28 0t28 0`, '#9FE8EE', 4)),
        path('M700 606Q780 520 900 560Q980 520 1000 540V606Z', '#6FB58C'),
        group(
          'translate(250 640) scale(1.1)',
          path('M-60 0H66Q54 26 40 26H-38Q-54 20 -60 0Z', '#B5623A'),
          rect(-3, -96, 6, 98, 2, '#7A4E2C'),
          path('M8 -92Q66 -60 58 -12H8Z', '#FFF6D8'),
          path('M-8 -80Q-48 -50 -46 -12H-8Z', '#FFE1B0'),
        ),
        land(
          [
            [0, 760],
            [250, 778],
            [500, 764],
            [750, 780],
            [W, 762],
          ],
          '#8FE0EA',
        ),
      ].join(''),
      front:
        edges((x, y, s) => palm(x, y, s * 0.9)) +
        scatter(9, 'o2', (x, d, s, p) =>
          p > 0.5
            ? group(
                `translate(${n(x)} ${n(1220 + d * 320)}) rotate(${n(p * 60)})`,
                path(star(0, 0, 14 + s * 10), '#FF8A5C'),
              )
            : ellipse(x, 1220 + d * 320, 14, 8, '#FFF6E6'),
        ),
    }),
  // The pyramids overlap, and a later one covers an earlier one. The cactuses ignore the depth
  // value and all stand at y 800, differing only in place and size. Their arms are open lines with
  // a thick stroke, so the fill must stay none, or the bend would be filled in.
  desert: () =>
    place({
      sky: ['#F5B35A', '#FFF0C9'],
      ground: ['#F0CE85', '#C9975A'],
      ring: '#F8E0A8',
      back: [
        sun(690, 280, 96, '#FFF8DC', '#FFE9A0'),
        pyramid(250, 250, '#E8B56E'),
        pyramid(440, 160, '#EDC080'),
        pyramid(860, 210, '#E8B56E'),
        land(
          [
            [0, 740],
            [260, 700],
            [560, 750],
            [820, 706],
            [W, 740],
          ],
          '#EBC07A',
        ),
        scatter(6, 'd1', (x, _, s) =>
          group(
            `translate(${n(x)} 800) scale(${n(0.7 + s * 0.4)})`,
            rect(-11, -92, 22, 94, 11, '#5BAE68'),
            path(
              'M-11 -40H-22Q-34 -40 -34 -54V-70',
              'none',
              'stroke="#5BAE68" stroke-width="14" stroke-linecap="round"',
            ),
            path('M11 -54H22Q32 -54 32 -66V-78', 'none', 'stroke="#4E9E5B" stroke-width="13" stroke-linecap="round"'),
          ),
        ),
      ].join(''),
      front:
        scatter(12, 'd2', (x, d) => line(`M${n(x - 60)} ${n(1200 + d * 380)}q60 -22 120 0`, '#DDB06A', 6)) +
        edges((x, y, s) => rock(x, y, s, '#D3A268')),
    }),
  // The flakes belong to the far view, so the ground and the round cover the lower ones and the
  // place of the fight stays clear. At the edges a flat white ellipse follows each fir and covers
  // its foot, scaled by the same size so that both fit together.
  snow: () =>
    place({
      sky: ['#7FB5E8', '#EEF7FF'],
      ground: ['#F2F8FF', '#BFD5EE'],
      ring: '#ffffff',
      back: [
        cloud(110, 230, 2.2),
        cloud(640, 320, 1.7),
        peaks(
          [
            { x: 200, y: 430, half: 270, snow: true },
            { x: 520, y: 500, half: 240, snow: true },
            { x: 840, y: 410, half: 290, snow: true },
          ],
          830,
          '#A9C6E6',
        ),
        land(
          [
            [0, 720],
            [280, 690],
            [600, 726],
            [W, 690],
          ],
          '#D5E6F8',
        ),
        firs('w1', '#5F93A8', 772, 16, 0.8),
        scatter(46, 'w2', (x, d, s) => circle(x, 60 + d * 700, 2.5 + s * 3.5, '#fff', 'opacity=".85"')),
      ].join(''),
      front:
        edges((x, y, s) => fir(x, y, s * 1.1, '#5F93A8') + ellipse(x, y, 60 * s, 12 * s, '#fff')) +
        scatter(12, 'w3', (x, d) => line(`M${n(x - 50)} ${n(1210 + d * 370)}q50 -16 100 0`, '#D5E6F8', 7)),
    }),
  // The order builds the mountain: the cone, its shaded right side, the lava running down, then
  // the bright crater on top. Smoke and the two side peaks follow. A pool is two ellipses, the
  // brighter one smaller and 4 higher, so a dark crust stays visible around it: a width of 190
  // gives radii of about 119 and 100.
  volcano: () =>
    place({
      sky: ['#3A1F3D', '#E5693A'],
      ground: ['#6B4350', '#35222F'],
      ring: '#87545C',
      back: [
        glow(500, 420, 340, '#FFB04A', 0.6),
        path('M180 840L410 430H590L840 840Z', '#5A3445'),
        path('M520 430H590L840 840H600Q560 600 520 430Z', '#47283A'),
        path(
          'M410 430Q500 466 590 430L572 470Q560 540 548 500Q536 470 520 560Q506 620 496 540Q486 480 470 500Q450 540 432 470Z',
          '#FF8A2E',
        ),
        path('M430 430Q500 452 570 430Q540 470 500 462Q460 470 430 430Z', '#FFD35A'),
        [
          [470, 350, 60],
          [540, 310, 76],
          [490, 250, 66],
          [580, 230, 54],
        ]
          .map(([x, y, r]) => circle(x!, y!, r!, '#5E3A4E', 'opacity=".75"'))
          .join(''),
        peaks(
          [
            { x: 90, y: 600, half: 170 },
            { x: 930, y: 580, half: 190 },
          ],
          840,
          '#4A2B3C',
        ),
        scatter(26, 'v1', (x, d, s) => circle(x, 120 + d * 640, 2 + s * 4, '#FFB04A', 'opacity=".8"')),
      ].join(''),
      front:
        [
          [80, 1230, 190],
          [800, 1300, 170],
          [240, 1480, 260],
        ]
          .map(([x, y, w]) => ellipse(x!, y!, w! / 1.6, 22, '#C2452B') + ellipse(x!, y! - 4, w! / 1.9, 15, '#FF9A3D'))
          .join('') + edges((x, y, s) => rock(x, y, s * 1.2, '#5B3A47')),
    }),
  // The lanterns follow the cord in the drawing, so they cover it. Their heights repeat after
  // three, 372, 396 and 420, while size and colour change with every second one, so the pattern
  // repeats only after six. The torches come before the grass here, so that tufts can cover their
  // feet.
  lanterns: () =>
    place({
      sky: ['#2A1F55', '#C25A7A'],
      ground: ['#6B4A82', '#352552'],
      ring: '#86609C',
      back: [
        stars(60, 'l0', 480),
        moon(500, 470, 124, '#FBE3B0', '#FBC9A0'),
        land(
          [
            [0, 700],
            [260, 640],
            [560, 706],
            [W, 640],
          ],
          '#5A3A78',
        ),
        [130, 250, 760, 880]
          .map((x, i) => house(x, 790, 1.3 - (i % 2) * 0.2, i % 2 ? '#8E3B6A' : '#4B3B8C', '#D9A08A'))
          .join(''),
        line('M0 300Q250 420 500 330T1000 300', '#3B2A5A', 4),
        [70, 210, 360, 640, 790, 930]
          .map((x, i) => lantern(x, 372 + (i % 3) * 24, 1 + (i % 2) * 0.2, i % 2 ? '#FFB03B' : '#F0573D'))
          .join(''),
      ].join(''),
      front: edges((x, y, s, side) => torch(x, y, s, side > 0 ? '#B98FF5' : '#FFB52E')) + lower('l1', '#2A1D45'),
    }),
  // Each chimney starts 30 lower than the one before, and its two puffs of smoke move with it. The
  // 25 slanted stripes are 42 apart, the last starting at 1008, so they cover the band up to the
  // right border. The floor lines fan out from the middle: they start 125 apart at the top and end
  // 250 apart at the bottom, so the first runs from 0 to -500, the fifth stays at 500 and the last
  // runs from 1000 to 1500.
  works: () =>
    place({
      sky: ['#2F4A66', '#9FC3C9'],
      ground: ['#8794A8', '#4A5670'],
      ring: '#A9B6C6',
      back: [
        [60, 220, 760, 920]
          .map(
            (x, i) =>
              rect(x - 44, 380 + i * 30, 88, 460, 8, '#4E657F') +
              rect(x - 54, 370 + i * 30, 108, 24, 6, '#3D5169') +
              circle(x + 6, 320 + i * 30, 34, '#C9D8DE', 'opacity=".6"') +
              circle(x + 40, 270 + i * 30, 46, '#C9D8DE', 'opacity=".5"'),
          )
          .join(''),
        gear(350, 600, 120, '#C98F4A'),
        gear(560, 520, 84, '#8FA3B8'),
        gear(680, 660, 104, '#B57B3D'),
        rect(0, 700, W, 130, 0, '#5C718A'),
        rect(0, 700, W, 12, 0, '#F2B13E'),
        Array.from({ length: 25 }, (_, i) => path(`M${i * 42} 700h20l-12 12h-20Z`, '#3B3F4F')).join(''),
        [160, 380, 620, 840]
          .map(x => rect(x - 40, 738, 80, 46, 8, '#8FE0F5') + rect(x - 40, 738, 80, 14, 6, '#C9F3FB'))
          .join(''),
      ].join(''),
      front:
        Array.from({ length: 9 }, (_, i) =>
          line(`M${i * 125} 1180L${(i - 4) * 190 + 500 - (4 - i) * 60} 1624`, '#5C6880', 5),
        ).join('') + edges((x, y, s) => gear(x, y, 50 * s, '#B57B3D')),
    }),
  // The key of an entry makes no variable, so the call inside still means the imported function
  // for a starry sky. The floating islands are groups drawn around their own middle; the crystal
  // comes last and stands on the lighter top.
  stars: () =>
    place({
      sky: ['#0F1240', '#6B3F9C'],
      ground: ['#5A4699', '#251B57'],
      ring: '#7B63BD',
      back: [
        stars(130, 'k0', 760),
        path('M-40 620Q300 300 1040 140Q700 380 540 480Q260 640 -40 760Z', '#B98FF5', 'opacity=".22"'),
        planet(240, 300, 92, '#F2A65A', '#FFE1A8'),
        planet(800, 500, 56, '#6FD0E8'),
        planet(640, 200, 30, '#FF8FC0'),
        scatter(7, 'k1', (x, d, s) =>
          group(
            `translate(${n(x)} ${n(690 + d * 60)})`,
            path('M-60 0Q0 -26 60 0Q30 46 0 52Q-34 40 -60 0Z', '#4B3A85'),
            path('M-60 0Q0 -26 60 0Q0 18 -60 0Z', '#8D74D6'),
            crystal(0, -2, 0.4 + s * 0.3, '#9FF0F5'),
          ),
        ),
      ].join(''),
      front:
        scatter(26, 'k2', (x, d, s) => path(star(x, 1210 + d * 380, 5 + s * 9, 2, 4, 0), '#D9C8FF', 'opacity=".8"')) +
        edges((x, y, s, side) => crystal(x, y, s, side > 0 ? '#FFB0F0' : '#9FF0F5')),
    }),
  // The four inner columns are drawn before the gable and the beam, which cover their upper ends.
  // The two larger columns at the borders come after the roof and seem nearer for it. The grass is
  // thinner than usual, 16 tufts instead of 26.
  temple: () =>
    place({
      sky: ['#4F7FD9', '#FFC48A'],
      ground: ['#9CC56B', '#4F8F52'],
      ring: '#F0DFB4',
      back: [
        sun(500, 640, 110, '#FFF3D0', '#FFE9B0'),
        land(
          [
            [0, 690],
            [300, 640],
            [700, 640],
            [W, 690],
          ],
          '#7FB58A',
        ),
        [210, 330, 670, 790].map(x => column(x, 812, 1.5, '#FBF0D6')).join(''),
        path('M120 470L500 330L880 470Z', '#FFF6E0'),
        path('M500 330L880 470H620Z', '#E9D5AC'),
        rect(130, 466, 740, 34, 6, '#D9694A'),
        path(star(500, 424, 38, 24, 12), '#F2B13E'),
        circle(500, 424, 16, '#FFF3C4'),
        column(60, 830, 1.7, '#E9D9B5', true),
        column(940, 830, 1.7, '#E9D9B5', true),
      ].join(''),
      front: edges((x, y, s) => torch(x, y, s)) + lower('t1', '#3F7F48', 16),
    }),
  // The dark opening spans x 180 to 820, and the two crystal groups end with 0 to 180 and 830 to
  // 1000, the rock on either side of it; change these together. The wheels of the cart have radius
  // 15 at scale 1.2 around y 800, so they reach 818 and touch the upper rail at 816.
  mine: () =>
    place({
      sky: ['#3B2A2E', '#8A5F47'],
      ground: ['#9C7350', '#55392C'],
      ring: '#B58A62',
      back: [
        glow(500, 560, 360, '#FFC46B', 0.4),
        path('M180 840V520Q180 330 500 330Q820 330 820 520V840Z', '#2E1F26'),
        [
          [200, 0],
          [760, 0],
        ]
          .map(([x]) => rect(x!, 420, 40, 420, 5, '#8A5A33'))
          .join('') +
          rect(170, 390, 660, 46, 8, '#A06B3D') +
          rect(170, 426, 660, 10, 4, '#7A4E2C'),
        scatter(
          11,
          'i1',
          (x, d, s, p) => crystal(x, 560 + d * 240, 0.5 + s * 0.5, p > 0.5 ? '#FFD24A' : '#7FE0F5'),
          0,
          180,
        ),
        scatter(
          9,
          'i2',
          (x, d, s, p) => crystal(x, 560 + d * 240, 0.5 + s * 0.5, p > 0.5 ? '#FFD24A' : '#B98FF5'),
          830,
          1000,
        ),
        group(
          'translate(600 800) scale(1.2)',
          path('M-64 -66H64L48 -8H-48Z', '#7F8CA3'),
          path('M-70 -74H70V-62H-70Z', '#5C6880'),
          [-26, 0, 26].map((x, i) => circle(x, -78 - (i % 2) * 8, 20, '#FFD24A')).join(''),
          circle(-30, 0, 15, '#3B3F4F'),
          circle(30, 0, 15, '#3B3F4F'),
        ),
        line('M300 816H900M330 832H930', '#5C4030', 7),
        lantern(340, 480, 0.9, '#FFC93B'),
        lantern(660, 480, 0.9, '#FFC93B'),
      ].join(''),
      front: edges((x, y, s) => rock(x, y, s * 1.2, '#7A5A48') + crystal(x + 40, y - 16, s * 0.5, '#FFD24A')),
    }),
  // The tiers, the crowd and the wall curve upwards in the middle, and each is drawn over the one
  // before. The gates follow the wall: the outer ones begin their arch at about 689, the inner
  // ones at about 669.
  arena: () =>
    place({
      // In the last light of the day: the stands lie in the shade, and the sand glows.
      sky: ['#434CA6', '#FF7F62'],
      ground: ['#DFA06A', '#74455A'],
      ring: '#F6CB92',
      back: [
        sun(500, 330, 160, '#FFE59A', '#FFC88A'),
        path('M-20 830V420Q500 250 1020 420V830Z', '#A5657C'),
        [440, 520, 600]
          .map((y, i) =>
            path(
              `M-20 ${y}Q500 ${y - 160} 1020 ${y}V${y + 20}Q500 ${y - 140} -20 ${y + 20}Z`,
              i % 2 ? '#8F5476' : '#844C70',
            ),
          )
          .join(''),
        scatter(80, 'a1', (x, d, _, p) => {
          // Cuts the depth into three rows, one for each tier: 0.5 gives row 1.
          const row = Math.floor(d * 3);
          // The cosine bends a row like its tier. Row 0 lies at 462 - 78 = 384 in the middle and
          // at about 437 at x 0 and 1000. A new curve for the tiers needs new numbers here.
          const y = 462 + row * 80 - 78 * Math.cos(((x - 500) / 500) * 1.25);
          // Five colours need p below 1; at exactly 1 the index would be 5 and find none.
          const colour = ['#E4553D', '#4798EA', '#3E9E6B', '#F2B13E', '#A667E0'][Math.floor(p * 5)]!;
          // The clothes are mixed with the colour of the stands so that the crowd stays in the
          // background. The head follows the body and covers its upper part.
          return circle(x, y + 50, 14, mix(colour, '#844C70', 0.3)) + circle(x, y + 30, 10, '#E8AE98');
        }),
        path('M-20 650Q500 520 1020 650V830H-20Z', '#74446A'),
        path('M-20 650Q500 520 1020 650V668Q500 538 -20 668Z', '#F0A988'),
        [150, 330, 670, 850]
          .map(x =>
            path(`M${x - 46} 800V${690 - Math.abs(Math.abs(x - 500) - 340) / 8}a46 46 0 0 1 92 0V800Z`, '#43284C'),
          )
          .join(''),
        banner(110, 640, 0.9, '#E4553D'),
        banner(800, 640, 0.9, '#4798EA'),
      ].join(''),
      front: slabs('arena', '#FFFFFF22'),
    }),
  // The castle stands at 760, and the land drawn after it, with its edge near 730 in the middle,
  // hides its foot. The last two digits of the slab colour are its opacity, about 15 percent, so
  // the ground shines through.
  castle: () =>
    place({
      sky: ['#6FB5E8', '#F7EFD6'],
      ground: ['#B9BFCB', '#7F8799'],
      ring: '#D3D8E2',
      back: [
        cloud(120, 220, 2),
        cloud(700, 280, 1.6),
        castle(500, 760, 2.2),
        land(
          [
            [0, 720],
            [200, 700],
            [500, 730],
            [800, 700],
            [W, 720],
          ],
          '#7CC9A0',
        ),
        grove('z1', '#4BA36B', 796, 10),
      ].join(''),
      front: slabs('castle', '#FFFFFF26'),
    }),
};
