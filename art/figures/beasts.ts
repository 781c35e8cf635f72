import { darker, lighter } from '../svg/colour';
import { circle, ellipse, group, line, path, rect, star } from '../svg/draw';
import type { FaceKind } from './face';

/** The head of an animal, a plant or a monster, without its features. It stands on the neck at 0,0. */
export interface BeastHead {
  draw: string;
  /** Drawn behind the body. */
  behind?: string;
  /** Drawn over the features. */
  over?: string;
  face: FaceKind;
  /** Where the middle between the eyes is; 0,-50 if absent. */
  at?: [x: number, y: number];
  /** Size of the features. */
  scale?: number;
  /** Highest point, for bars and bubbles above the head. */
  top?: number;
  /** Where a crown sits; the highest point if absent. */
  crownAt?: number;
}

const round = 'M0 -2C38 -2 60 -20 60 -50C60 -86 36 -102 0 -102C-36 -102 -60 -86 -60 -50C-60 -20 -38 -2 0 -2Z';
const cheeky =
  'M0 -2C26 -2 44 -6 62 -24C66 -34 60 -40 58 -54C56 -86 34 -102 0 -102C-34 -102 -56 -86 -58 -54C-60 -40 -66 -34 -62 -24C-44 -6 -26 -2 0 -2Z';

const gloss = (x = -30, y = -84) => ellipse(x, y, 11, 6, '#fff', `opacity=".3" transform="rotate(-28 ${x} ${y})"`);

type EarKind = 'cat' | 'bat' | 'round' | 'long' | 'floppy' | 'fox' | 'small' | 'pig' | 'wide';

function ears(kind: EarKind, colour: string, inside: string): string {
  const dark = darker(colour, 0.12);
  const both = (draw: string) => group('scale(-1 1)', draw) + draw;
  switch (kind) {
    case 'cat':
      return both(
        path('M18 -92Q38 -132 54 -128Q64 -104 54 -64Z', colour) +
          path('M30 -92Q42 -116 50 -114Q56 -98 50 -78Z', inside),
      );
    case 'fox':
      return both(
        path('M14 -90Q34 -146 52 -146Q66 -108 56 -62Z', colour) +
          path('M28 -94Q40 -126 48 -126Q56 -100 50 -78Z', inside) +
          path('M30 -125Q42 -146 52 -146Q57 -134 59 -120Q44 -112 30 -125Z', '#2E2A3A'),
      );
    case 'bat':
      return both(
        path('M8 -92Q10 -128 62 -158Q84 -112 58 -58Q46 -60 8 -92Z', colour) +
          path('M24 -92Q28 -116 58 -138Q70 -106 54 -74Z', inside) +
          line('M36 -86Q42 -104 56 -122M46 -80Q54 -94 60 -106', dark, 3, 'opacity=".6"'),
      );
    case 'round':
      return both(circle(42, -96, 24, colour) + circle(42, -94, 14, inside));
    case 'wide':
      return both(circle(54, -80, 32, colour) + circle(54, -78, 21, inside));
    case 'long':
      return both(
        group(
          'rotate(8 20 -90)',
          path('M10 -86Q2 -168 26 -172Q50 -166 44 -84Z', colour) +
            path('M18 -90Q14 -152 27 -156Q40 -150 36 -90Z', inside),
        ),
      );
    case 'floppy':
      return both(path('M24 -98Q62 -112 78 -76Q84 -36 66 -26Q50 -30 48 -66Z', dark));
    case 'pig':
      return both(
        path('M20 -96Q46 -128 66 -108Q66 -80 48 -70Z', colour) + path('M32 -96Q48 -112 58 -102Q57 -86 46 -80Z', inside),
      );
    case 'small':
      return both(circle(38, -98, 15, colour) + circle(38, -97, 8, inside));
  }
}

const muzzle = (colour: string, w = 30, y = -26, h = 21) => ellipse(4, y, w, h, colour);
const whiskers = line('M-52 -34L-74 -40M-52 -26L-74 -26M56 -34L78 -40M56 -26L78 -26', '#5b3519', 2.6, 'opacity=".55"');
const horn = (x: number, side: number, colour = '#F3E3C0') =>
  group(
    `translate(${x} -92) scale(${side} 1)`,
    path('M-11 4Q-6 -34 24 -42Q18 -16 12 6Z', colour) + path('M4 5Q10 -24 24 -42Q18 -16 12 6Z', darker(colour, 0.18)),
  );
const tuft = (colour: string) =>
  path('M-14 -98Q-16 -122 -2 -126Q-4 -116 4 -114Q14 -126 22 -118Q12 -112 16 -98Z', colour);

type Maker = (fur?: string, light?: string) => BeastHead;

export const beasts = {
  fox: (fur = '#FF8A33', light = '#FFE9C9') => ({
    draw:
      ears('fox', fur, '#FFC08A') +
      path(cheeky, fur) +
      path(
        'M0 -2C26 -2 44 -6 62 -24Q40 -44 22 -34Q8 -28 4 -52Q0 -28 -14 -34Q-34 -44 -62 -24C-44 -6 -26 -2 0 -2Z',
        light,
      ) +
      gloss(),
    face: 'animal',
    top: 146,
  }),
  wolf: (fur = '#9AA4B5', light = '#EEF2F7') => ({
    draw:
      ears('fox', fur, '#6B7486') +
      path('M-60 -40L-80 -28L-62 -20L-70 -4L-42 -6ZM60 -40L80 -28L62 -20L70 -4L42 -6Z', light) +
      path(cheeky, fur) +
      path('M0 -2C26 -2 44 -6 60 -22Q44 -40 26 -32L4 -78L-18 -32Q-38 -40 -60 -22C-44 -6 -26 -2 0 -2Z', light) +
      gloss(),
    face: 'animal',
    top: 146,
  }),
  cat: (fur = '#FFB03B', light = '#FFF0D2') => ({
    draw:
      ears('cat', fur, '#FF9DA0') +
      path(round, fur) +
      [-14, 4, 22].map(x => line(`M${x} -100V-84`, darker(fur, 0.3), 6)).join('') +
      muzzle(light, 30) +
      gloss(-40, -74) +
      whiskers,
    face: 'animal',
    top: 130,
  }),
  tiger: (fur = '#FF9330', light = '#FFF6E6') => ({
    draw:
      ears('round', fur, light) +
      path(round, fur) +
      path(
        'M-10 -101L4 -74L18 -101ZM-58 -66L-34 -58L-59 -50ZM-59 -44L-38 -38L-54 -26ZM59 -66L38 -58L60 -50ZM60 -44L42 -38L54 -26Z',
        '#2E2A3A',
      ) +
      muzzle(light, 34) +
      whiskers,
    face: 'animal',
    top: 118,
  }),
  lion: (fur = '#FFC24A', light = '#FFF0D2') => ({
    draw:
      Array.from({ length: 14 }, (_, i) =>
        circle(
          72 * Math.sin((i * Math.PI) / 7),
          -50 - 64 * Math.cos((i * Math.PI) / 7),
          21,
          i % 2 ? '#B5602B' : '#9C4F22',
        ),
      ).join('') +
      circle(0, -50, 68, '#A85726') +
      ears('small', fur, '#E89A3C') +
      path(round, fur) +
      muzzle(light, 32),
    face: 'animal',
    top: 130,
  }),
  dog: (fur = '#F2D3A0', light = '#FFF6E6') => ({
    draw:
      path(round, fur) +
      path('M10 -100C40 -98 56 -82 58 -56Q46 -34 28 -40Q12 -60 10 -100Z', '#B9793F', 'opacity=".9"') +
      muzzle(light, 32) +
      ears('floppy', '#B9793F', '#8A5A33') +
      gloss(-30, -86),
    face: 'animal',
    top: 108,
  }),
  rabbit: (fur = '#F7F3F0', light = '#ffffff') => ({
    draw: ears('long', fur, '#FFB3BE') + path(round, fur) + muzzle(light, 26) + tuft(fur),
    face: 'animal',
    top: 172,
  }),
  hamster: (fur = '#F5B567', light = '#FFF3DF') => ({
    draw:
      ears('round', fur, '#FF9DA0') +
      path(cheeky, fur) +
      ellipse(-32, -24, 24, 19, light) +
      ellipse(40, -24, 24, 19, light) +
      muzzle(light, 30, -24, 20) +
      gloss(-20, -88),
    face: 'animal',
    top: 120,
  }),
  mouse: (fur = '#B9BCCB', light = '#F1F2F7') => ({
    draw: ears('wide', fur, '#FF9DA0') + path(round, fur) + muzzle(light, 26),
    face: 'animal',
    top: 112,
  }),
  bear: (fur = '#9C6238', light = '#E9C79B') => ({
    draw: ears('round', fur, light) + path(round, fur) + muzzle(light, 32, -24, 22) + gloss(),
    face: 'animal',
    top: 120,
  }),
  panda: (fur = '#FAFAFA', light = '#ffffff') => ({
    draw:
      ears('round', '#35324A', '#4B4866') +
      path(round, fur) +
      ellipse(-18, -50, 17, 21, '#35324A', 'transform="rotate(24 -18 -50)"') +
      ellipse(30, -50, 17, 21, '#35324A', 'transform="rotate(-24 30 -50)"') +
      muzzle(light, 26),
    face: 'animal',
    top: 120,
  }),
  koala: (fur = '#A8AEBB', light = '#F1F2F7') => ({
    draw: ears('wide', fur, light) + path(round, fur),
    face: 'animal',
    top: 112,
  }),
  pig: (fur = '#FFB0B8', light = '#FF8E9C') => ({
    draw:
      ears('pig', fur, light) +
      path(round, fur) +
      ellipse(4, -30, 21, 15, light) +
      ellipse(-4, -30, 4, 6, '#C2505F') +
      ellipse(12, -30, 4, 6, '#C2505F'),
    face: 'animal',
    top: 116,
  }),
  boar: (fur = '#7A5138', light = '#E9A98C') => ({
    draw:
      path('M-34 -92L-26 -128L-10 -108L2 -136L16 -108L30 -126L38 -92Z', darker(fur, 0.4)) +
      ears('pig', fur, light) +
      path(round, fur) +
      ellipse(4, -26, 30, 20, light) +
      ellipse(-6, -27, 5, 7, '#8E4A3A') +
      ellipse(14, -27, 5, 7, '#8E4A3A'),
    over: path('M-30 -12Q-44 -22 -42 -44Q-28 -36 -20 -14ZM38 -12Q52 -22 50 -44Q36 -36 28 -14Z', '#FFF8E6'),
    face: 'wild',
    at: [0, -62],
    top: 136,
  }),
  cow: (fur = '#FBF7F2', light = '#FFB9B3') => ({
    draw:
      horn(34, 1) +
      horn(-34, -1) +
      ears('floppy', '#4B4654', '#FFB9B3') +
      path(round, fur) +
      path('M8 -102C40 -99 60 -83 60 -50Q40 -40 26 -56Q10 -72 8 -102Z', '#4B4654') +
      ellipse(4, -22, 36, 20, light),
    face: 'animal',
    top: 134,
  }),
  deer: (fur = '#D99A5B', light = '#FFF0D2') => ({
    draw:
      [-1, 1]
        .map(s =>
          group(
            `scale(${s} 1)`,
            line('M24 -92Q34 -116 30 -150M32 -118Q48 -122 56 -142M32 -132Q22 -138 16 -152', '#8A5A33', 7),
          ),
        )
        .join('') +
      ears('floppy', fur, light) +
      path(round, fur) +
      muzzle(light, 26) +
      [
        [-30, -82],
        [-14, -92],
        [34, -84],
      ]
        .map(([x, y]) => circle(x!, y!, 5, light))
        .join(''),
    face: 'animal',
    top: 156,
  }),
  unicorn: (fur = '#FBF6FF', light = '#FFE3F0') => ({
    behind:
      path('M-20 -104Q-74 -108 -74 -50Q-80 -4 -58 20Q-60 -14 -44 -36Z', '#9B7BF0') +
      path('M-30 -96Q-64 -90 -62 -44Q-62 -8 -48 8Q-50 -20 -38 -44Z', '#6FB7F5'),
    draw:
      path('M-10 -98L6 -158L22 -98Z', '#FFD75E') +
      line('M-5 -112L18 -108M-1 -126L14 -122M2 -140L11 -137', '#E8A52C', 4) +
      ears('cat', fur, '#FFC4DC') +
      path(round, fur) +
      path('M-42 -88Q-30 -126 4 -118Q34 -116 36 -92Q18 -98 8 -84Q-8 -98 -18 -80Q-34 -92 -42 -88Z', '#FF8FC0') +
      path('M-42 -88Q-36 -112 -14 -116Q-22 -98 -18 -80Q-34 -92 -42 -88Z', '#9B7BF0') +
      muzzle(light, 28),
    face: 'animal',
    top: 158,
  }),
  frog: (fur = '#5CCB5F', light = '#FFF2A8') => ({
    draw:
      circle(-23, -94, 23, fur) +
      circle(30, -94, 23, fur) +
      path(cheeky, fur) +
      path(
        'M-61 -44Q-34 -30 4 -30Q44 -30 61 -44Q66 -34 62 -24C44 -4 26 -2 0 -2C-26 -2 -44 -4 -62 -24Q-66 -34 -61 -44Z',
        light,
      ),
    face: 'frog',
    at: [0, -92],
    scale: 1.25,
    top: 120,
  }),
  chick: (fur = '#FFD84A', light = '#FFF0A8') => ({
    draw:
      path('M-8 -98Q-18 -124 -4 -126Q0 -118 4 -118Q10 -130 20 -122Q14 -112 14 -98Z', '#F5A623') +
      path(round, fur) +
      ellipse(-8, -22, 34, 16, light, 'opacity=".7"') +
      gloss(),
    face: 'bird',
    top: 126,
  }),
  penguin: (fur = '#37415E', light = '#ffffff') => ({
    draw:
      path(round, fur) +
      path('M4 -76Q20 -94 42 -78Q58 -52 46 -24Q30 -4 4 -4Q-22 -4 -38 -24Q-50 -52 -34 -78Q-12 -94 4 -76Z', light) +
      gloss(-34, -88),
    face: 'bird',
    top: 104,
  }),
  owl: (fur = '#8A5E3C', light = '#F3DDB0') => ({
    draw:
      path('M-56 -70L-60 -122L-20 -96ZM56 -70L60 -122L20 -96Z', fur) +
      path(round, fur) +
      circle(-18, -50, 25, light) +
      circle(30, -50, 25, light) +
      circle(-18, -50, 17, '#FFC93B') +
      circle(30, -50, 17, '#FFC93B') +
      path('M-14 -98L4 -74L22 -98Z', light),
    face: 'bird',
    top: 122,
  }),
  phoenix: (fur = '#F4573B', light = '#FFC93B') => ({
    draw:
      [-24, -6, 14]
        .map((x, i) =>
          path(
            `M${x} -94Q${x - 22} -130 ${x - 4 + i * 8} ${-150 + Math.abs(i - 1) * 14}Q${x + 20} -128 ${x + 16} -92Z`,
            i === 1 ? light : '#FF8A33',
          ),
        )
        .join('') +
      path(round, fur) +
      path('M-56 -36Q-30 -20 4 -26Q38 -20 58 -36C52 -12 30 -2 0 -2C-30 -2 -52 -12 -56 -36Z', light) +
      gloss(),
    face: 'bird',
    top: 150,
  }),
  hedgehog: (fur = '#F3CFA0', light = '#7A4E33') => ({
    draw:
      Array.from({ length: 13 }, (_, i) =>
        group(
          `translate(0 -50) rotate(${-104 + i * 17.3})`,
          path('M-15 -46L0 -84L15 -46Z', i % 2 ? light : darker(light, 0.2)),
        ),
      ).join('') +
      circle(0, -52, 58, light) +
      path(
        'M0 -2C34 -2 54 -18 54 -44C54 -64 36 -70 24 -68Q12 -84 0 -70Q-14 -84 -26 -68C-40 -70 -54 -62 -54 -44C-54 -18 -34 -2 0 -2Z',
        fur,
      ),
    face: 'animal',
    at: [0, -44],
    top: 134,
  }),
  dragon: (fur = '#3CC47C', light = '#D9F5A5') => ({
    draw:
      horn(30, 1, '#FFD75E') +
      horn(-30, -1, '#FFD75E') +
      path('M-62 -34L-88 -56L-66 -64L-80 -88L-50 -82ZM62 -34L88 -56L66 -64L80 -88L50 -82Z', '#FF7F9E') +
      path(round, fur) +
      ellipse(4, -24, 40, 21, lighter(fur, 0.2)) +
      circle(-8, -30, 3.6, darker(fur, 0.4)) +
      circle(16, -30, 3.6, darker(fur, 0.4)) +
      [-14, 4, 22].map((x, i) => path(`M${x - 9} -99L${x} ${i === 1 ? -122 : -114}L${x + 9} -99Z`, light)).join('') +
      gloss(-38, -78),
    face: 'wild',
    at: [0, -58],
    top: 138,
  }),
  rex: (fur = '#E5603C', light = '#FFD9A0') => ({
    draw:
      [-40, -22, -2, 18, 38]
        .map((x, i) => path(`M${x - 12} -94L${x + 2} ${[-112, -126, -132, -126, -112][i]}L${x + 12} -94Z`, '#7E2A2A'))
        .join('') +
      path(cheeky, fur) +
      path('M-62 -24Q-40 -40 4 -38Q48 -40 62 -24C44 -4 26 0 0 0C-26 0 -44 -4 -62 -24Z', light) +
      path('M-46 -30L-40 -20L-34 -31ZM44 -31L50 -20L56 -30Z', '#fff') +
      gloss(-36, -80),
    face: 'wild',
    at: [0, -60],
    top: 132,
  }),
  croc: (fur = '#5FA64B', light = '#E6E79A') => ({
    draw:
      circle(-26, -92, 19, fur) +
      circle(34, -92, 19, fur) +
      path('M-50 -62Q-54 -98 4 -98Q60 -98 56 -62Q78 -50 76 -26Q70 -2 4 -2Q-64 -2 -70 -26Q-70 -50 -50 -62Z', fur) +
      path('M-69 -28Q-40 -38 4 -36Q48 -38 76 -28Q70 -2 4 -2Q-64 -2 -69 -28Z', light) +
      [-56, -40, -24, 30, 46, 62].map(x => path(`M${x - 6} -33L${x} -20L${x + 6} -33Z`, '#fff')).join('') +
      circle(-8, -46, 4, darker(fur, 0.35)) +
      circle(18, -46, 4, darker(fur, 0.35)),
    face: 'wild',
    at: [0, -72],
    scale: 0.9,
    top: 114,
  }),
  mushroom: (fur = '#E4553D', light = '#FFF1D6') => ({
    draw:
      path('M0 -2C30 -2 42 -14 42 -34Q42 -60 30 -72H-30Q-42 -60 -42 -34C-42 -14 -30 -2 0 -2Z', light) +
      path('M-80 -62Q-76 -134 2 -136Q80 -134 84 -62Q78 -50 60 -56Q30 -70 2 -68Q-30 -70 -56 -56Q-76 -50 -80 -62Z', fur) +
      [
        [-46, -90, 12],
        [-8, -112, 14],
        [34, -92, 12],
        [62, -78, 7],
        [-18, -82, 7],
      ]
        .map(([x, y, r]) => circle(x!, y!, r!, '#fff'))
        .join(''),
    face: 'plain',
    at: [-2, -42],
    scale: 0.84,
    top: 136,
  }),
  bee: (fur = '#FFD23B', light = '#4A3626') => ({
    draw:
      line('M-18 -96Q-26 -124 -40 -128M22 -96Q30 -124 46 -126', light, 5) +
      circle(-41, -128, 7, light) +
      circle(47, -126, 7, light) +
      path(round, fur) +
      path('M-50 -78Q0 -104 50 -78Q36 -102 0 -102Q-36 -102 -50 -78Z', light) +
      gloss(-36, -70),
    face: 'plain',
    top: 134,
  }),
  bat: (fur = '#7A5BB5', light = '#C9A6F0') => ({
    draw:
      ears('bat', fur, light) +
      path(round, fur) +
      path('M-30 -6Q-46 -22 -34 -36Q4 -26 42 -36Q52 -22 36 -7Q4 2 -30 -6Z', light, 'opacity=".5"') +
      tuft(darker(fur, 0.2)),
    face: 'wild',
    at: [0, -56],
    top: 156,
  }),
  snake: (fur = '#7FC241', light = '#F6E9A0') => ({
    draw:
      path('M-60 -46Q-58 -100 4 -100Q66 -100 66 -46Q60 -2 4 -2Q-54 -2 -60 -46Z', fur) +
      path('M4 -98L24 -82L4 -66L-16 -82Z', '#F29A1F') +
      path('M-42 -16Q4 -28 50 -16Q34 -2 4 -2Q-26 -2 -42 -16Z', light) +
      [
        [-44, -70],
        [48, -72],
      ]
        .map(([x, y]) => circle(x!, y!, 6, '#F29A1F'))
        .join(''),
    over: line('M4 -12V2L-3 10M4 2L11 10', '#E4384F', 3.6),
    face: 'wild',
    at: [0, -52],
    top: 102,
  }),
  crab: (fur = '#F0573D', light = '#FFC4A8') => ({
    draw:
      line('M-22 -78V-108M30 -78V-108', darker(fur, 0.15), 9) +
      path('M-66 -46Q-60 -92 4 -92Q68 -92 74 -46Q64 -4 4 -4Q-56 -4 -66 -46Z', fur) +
      path('M-44 -18Q4 -32 52 -18Q34 -4 4 -4Q-26 -4 -44 -18Z', light) +
      [
        [-44, -64],
        [-30, -74],
        [50, -66],
      ]
        .map(([x, y]) => circle(x!, y!, 5, light, 'opacity=".7"'))
        .join('') +
      circle(-22, -112, 15, fur) +
      circle(30, -112, 15, fur),
    face: 'wild',
    at: [0, -58],
    top: 128,
  }),
  octopus: (fur = '#FF7FA3', light = '#FFD0DE') => ({
    draw:
      path(
        'M-58 -30Q-72 -116 2 -122Q78 -116 64 -30Q66 -4 50 -2Q40 -18 26 -2Q14 8 4 -4Q-8 8 -20 -2Q-34 -18 -44 -2Q-60 -4 -58 -30Z',
        fur,
      ) +
      [
        [-36, -92, 9],
        [-18, -106, 6],
        [-46, -72, 5],
      ]
        .map(([x, y, r]) => circle(x!, y!, r!, light))
        .join(''),
    face: 'plain',
    at: [0, -50],
    top: 124,
  }),
  squid: (fur = '#8A5BD6', light = '#E3CCFF') => ({
    draw:
      path('M-50 -64L-84 -86Q-60 -150 2 -176Q66 -150 90 -86L56 -64Z', darker(fur, 0.14)) +
      path(
        'M-54 -34Q-56 -120 2 -160Q62 -120 60 -34Q62 -4 46 -2Q36 -16 24 -2Q12 8 4 -4Q-8 8 -18 -2Q-30 -16 -42 -2Q-58 -4 -54 -34Z',
        fur,
      ) +
      [
        [-10, -118, 9],
        [-30, -92, 7],
        [10, -96, 5],
      ]
        .map(([x, y, r]) => circle(x!, y!, r!, light))
        .join(''),
    face: 'wild',
    at: [0, -52],
    top: 176,
  }),
  cactus: (fur = '#58B368', light = '#2F8748') => ({
    draw:
      path('M-46 -30V-72Q-44 -124 2 -126Q50 -124 52 -72V-30Q50 -2 2 -2Q-44 -2 -46 -30Z', fur) +
      line('M-24 -116V-84M2 -122V-94M28 -116V-84M-34 -14V-8M36 -14V-8', light, 4) +
      [
        [-46, -90, -70],
        [-46, -40, -90],
        [52, -90, 70],
        [52, -40, 90],
        [-34, -114, -35],
        [38, -114, 35],
      ]
        .map(([x, y, a]) => group(`translate(${x} ${y}) rotate(${a})`, path('M-4 2L0 -12L4 2Z', '#FFF6D8')))
        .join('') +
      [0, 72, 144, 216, 288]
        .map(a =>
          circle(2 + 10 * Math.sin((a * Math.PI) / 180), -128 - 10 * Math.cos((a * Math.PI) / 180), 8, '#FF7FB0'),
        )
        .join('') +
      circle(2, -128, 6, '#FFD75E'),
    face: 'plain',
    at: [0, -58],
    top: 146,
  }),
  scorpion: (fur = '#C9873F', light = '#F3C97F') => ({
    behind:
      path('M-20 20Q-96 26 -92 -60Q-86 -130 -18 -136L-20 -118Q-66 -110 -70 -58Q-70 -8 -20 -6Z', darker(fur, 0.12)) +
      [
        [-84, -20],
        [-88, -62],
        [-70, -104],
      ]
        .map(([x, y]) => circle(x!, y!, 15, fur))
        .join('') +
      path('M-24 -142Q6 -150 14 -110Q-8 -122 -26 -114Z', '#7A3B2E'),
    draw: path(round, fur) + path('M-54 -68Q0 -92 56 -68L52 -80Q0 -104 -50 -80Z', light) + gloss(-34, -62),
    face: 'wild',
    top: 150,
    crownAt: 106,
  }),
  snowman: (fur = '#ffffff', light = '#E4553D') => ({
    draw:
      circle(0, -50, 52, fur) +
      rect(-40, -106, 84, 14, 7, '#2E3350') +
      path('M-28 -104L-24 -146H30L32 -104Z', '#3B4168') +
      path('M-27 -112L-26 -122H31L32 -112Z', light),
    over: path('M2 -50L38 -43L2 -37Z', '#FF8A33'),
    face: 'plain',
    at: [-4, -54],
    top: 146,
  }),
  gorilla: (fur = '#4F4A57', light = '#B9A6A0') => ({
    draw:
      circle(-60, -48, 14, light) +
      circle(62, -48, 14, light) +
      path('M-60 -46Q-64 -116 2 -122Q70 -116 64 -46Q56 -2 2 -2Q-54 -2 -60 -46Z', fur) +
      path(
        'M2 -80Q18 -96 40 -82Q56 -60 44 -46Q58 -30 46 -14Q30 -2 4 -2Q-24 -2 -40 -14Q-50 -30 -38 -46Q-50 -60 -34 -82Q-12 -96 2 -80Z',
        light,
      ) +
      path('M-44 -92L-30 -134L-14 -112L4 -142L20 -112L38 -134L48 -92Z', '#F0703C') +
      path('M-26 -94L-16 -120L-4 -104L6 -124L16 -104L28 -118L32 -94Z', '#FFC93B'),
    face: 'wild',
    at: [0, -56],
    top: 142,
  }),
  ogre: (fur = '#C8324B', light = '#5A3A6E') => ({
    draw:
      Array.from({ length: 16 }, (_, i) =>
        circle(66 * Math.sin((i * Math.PI) / 8), -52 - 62 * Math.cos((i * Math.PI) / 8), 15, light),
      ).join('') +
      circle(0, -52, 66, light) +
      horn(32, 1, '#FFD24A') +
      horn(-32, -1, '#FFD24A') +
      path(round, fur) +
      gloss(-36, -80),
    face: 'wild',
    at: [0, -56],
    top: 134,
  }),
  pumpkin: (fur = '#FF8B2B', light = '#FFC06B') => ({
    draw:
      path('M-8 -100Q-12 -126 14 -130Q6 -114 12 -100Z', '#4E8B3E') +
      ellipse(-34, -52, 34, 48, darker(fur, 0.08)) +
      ellipse(36, -52, 34, 48, darker(fur, 0.18)) +
      ellipse(-16, -52, 34, 52, fur) +
      ellipse(20, -52, 34, 52, darker(fur, 0.08)) +
      ellipse(2, -52, 28, 53, lighter(fur, 0.08)) +
      ellipse(-30, -82, 9, 6, light) +
      path('M-8 -100Q-40 -116 -52 -98Q-34 -88 -8 -98Z', '#6CB04F'),
    face: 'wild',
    at: [0, -56],
    top: 130,
  }),
  ghost: (fur = '#F3F1FF') => ({
    draw:
      path('M-56 20Q-64 -110 2 -118Q68 -110 60 20Q52 36 40 20Q28 6 16 22Q4 38 -8 22Q-20 6 -32 22Q-46 38 -56 20Z', fur) +
      gloss(-28, -92),
    face: 'plain',
    at: [0, -52],
    top: 120,
  }),
  robot: (fur = '#B9C3D6', light = '#F0573D') => ({
    draw:
      line('M2 -100V-124', '#7B879E', 6) +
      circle(2, -130, 10, light) +
      rect(-74, -66, 20, 34, 7, light) +
      rect(56, -66, 20, 34, 7, light) +
      rect(-60, -102, 122, 98, 24, fur) +
      rect(-46, -80, 98, 60, 18, '#2B3350'),
    face: 'machine',
    at: [0, -56],
    scale: 0.86,
    top: 140,
    crownAt: 106,
  }),
  spider: (fur = '#5B4A8C', light = '#9C86D9') => ({
    behind: [-1, 1]
      .map(s =>
        group(
          `scale(${s} 1)`,
          line('M30 -40Q84 -90 96 -34M34 -30Q92 -56 104 10M34 -18Q86 -20 94 44M28 -8Q66 8 70 60', darker(fur, 0.25), 9),
        ),
      )
      .join(''),
    draw:
      path(round, fur) +
      [-34, -14, 8, 30, 46]
        .map(
          (x, i) =>
            circle(x, -88 + Math.abs(i - 2) * 5, 6, '#fff') + circle(x + 1.4, -88 + Math.abs(i - 2) * 5, 3, '#2E2A3A'),
        )
        .join('') +
      ellipse(-44, -40, 8, 12, light, 'opacity=".6"') +
      ellipse(50, -40, 8, 12, light, 'opacity=".6"'),
    face: 'wild',
    at: [0, -50],
    top: 106,
  }),
  alien: (fur = '#9BDD4B', light = '#C9F58A') => ({
    draw:
      line('M-18 -108Q-20 -130 -32 -138M22 -108Q26 -130 38 -136', darker(fur, 0.2), 5) +
      circle(-33, -139, 8, '#FF8FC0') +
      circle(39, -137, 8, '#FF8FC0') +
      path('M2 -2Q-36 -10 -54 -50Q-72 -112 2 -118Q76 -112 58 -50Q40 -10 2 -2Z', fur) +
      ellipse(-22, -100, 14, 7, light),
    face: 'plain',
    at: [0, -54],
    scale: 1.15,
    top: 146,
  }),
  pixel: (fur = '#6F61D9', light = '#A99CFF') => ({
    draw: [
      '..#.....#..',
      '...#...#...',
      '..#######..',
      '.##.###.##.',
      '###########',
      '#.#######.#',
      '#.#.....#.#',
      '...##.##...',
    ]
      .flatMap((row, y) =>
        [...row].map((cell, x) =>
          cell === '#' || (y > 1 && y < 6 && x > 0 && x < 10)
            ? rect(-66 + x * 12, -110 + y * 13, 12.4, 13.4, 0, y < 3 ? light : fur)
            : '',
        ),
      )
      .join(''),
    face: 'wild',
    at: [-4, -62],
    top: 112,
  }),
  skull: (fur = '#F7F5EF', light = '#D5D0C2') => ({
    draw:
      path('M-30 -20L-26 2H34L38 -20Z', light) +
      [-14, 2, 18].map(x => line(`M${x} -14V0`, darker(light, 0.3), 3.4)).join('') +
      path('M-60 -56Q-58 -108 2 -110Q64 -108 64 -56Q62 -26 40 -20Q4 -10 -34 -20Q-58 -26 -60 -56Z', fur) +
      ellipse(-18, -50, 17, 19, '#4B3A44') +
      ellipse(32, -50, 17, 19, '#4B3A44') +
      path('M6 -38L0 -26H14Z', '#4B3A44'),
    face: 'machine',
    at: [2, -50],
    scale: 0.01,
    top: 112,
  }),
  pony: (fur = '#C9824A', light = '#FFE9CC') => ({
    draw:
      ears('cat', fur, '#F2B28C') +
      path(round, fur) +
      path('M-14 -100Q4 -112 22 -98L12 -40Q4 -34 -4 -40Z', light) +
      muzzle(lighter(fur, 0.45), 34, -24, 22) +
      path('M-34 -96Q-18 -132 14 -124Q40 -116 34 -88Q20 -98 8 -84Q-4 -100 -16 -82Q-26 -92 -34 -96Z', '#5A3326'),
    behind: path('M-24 -106Q-72 -104 -72 -46Q-74 0 -52 18Q-56 -16 -42 -40Z', '#5A3326'),
    face: 'animal',
    top: 130,
  }),
  rhino: (fur = '#98A3B3', light = '#D9E0E8') => ({
    draw:
      ears('round', fur, '#C9A9B0') +
      path(cheeky, fur) +
      ellipse(4, -26, 40, 23, lighter(fur, 0.22)) +
      path('M-10 -38Q-8 -84 14 -104Q22 -66 20 -38Q4 -30 -10 -38Z', light) +
      path('M8 -36Q14 -70 14 -104Q22 -66 20 -38Q14 -35 8 -36Z', darker(light, 0.16)) +
      path('M-2 -70Q2 -88 10 -92L12 -68Z', '#fff', 'opacity=".5"'),
    face: 'animal',
    at: [0, -50],
    top: 118,
  }),
  mammoth: (fur = '#8A5238', light = '#F6E8D0') => ({
    draw:
      ears('wide', fur, '#C98B72') +
      path(round, fur) +
      path('M-36 -96Q-40 -138 4 -138Q48 -138 44 -96Q24 -112 4 -92Q-16 -112 -36 -96Z', darker(fur, 0.3)),
    over:
      path('M-10 -40H18V-10Q20 22 44 16Q50 24 38 32Q4 42 -2 0Z', lighter(fur, 0.1)) +
      line('M-4 -28H14M-2 -16H15M0 -4H16', darker(fur, 0.25), 3) +
      path('M-22 -18Q-52 -14 -52 18Q-34 14 -14 -4ZM30 -18Q60 -14 60 18Q42 14 22 -4Z', light),
    face: 'animal',
    at: [0, -60],
    top: 140,
  }),
  turtle: (fur = '#7CCB8A', light = '#D9F5C9') => ({
    draw:
      path(round, fur) +
      path('M-48 -26Q-24 -36 4 -36Q32 -36 54 -26Q40 -2 4 -2Q-32 -2 -48 -26Z', light) +
      gloss() +
      [
        [-40, -78, 6],
        [-22, -94, 8],
        [44, -80, 7],
        [26, -98, 5],
      ]
        .map(([x, y, r]) => circle(x!, y!, r!, darker(fur, 0.2)))
        .join('') +
      circle(-2, -40, 2.6, darker(fur, 0.5)) +
      circle(12, -40, 2.6, darker(fur, 0.5)),
    face: 'plain',
    top: 110,
  }),
  monkey: (fur = '#8A5638', light = '#FFD9B0') => ({
    draw:
      circle(-58, -52, 19, fur) +
      circle(-58, -52, 11, light) +
      circle(60, -52, 19, fur) +
      circle(60, -52, 11, light) +
      path(round, fur) +
      path(
        'M4 -78Q20 -90 38 -78Q52 -58 40 -44Q54 -26 42 -12Q28 -4 4 -4Q-20 -4 -34 -12Q-46 -26 -32 -44Q-44 -58 -30 -78Q-12 -90 4 -78Z',
        light,
      ) +
      tuft(fur),
    face: 'animal',
    top: 126,
  }),
} as const satisfies Record<string, Maker>;

export type Beast = keyof typeof beasts;

/** A small crown that sits on any head, for kings and queens. */
export const crownOn = (y: number, colour = '#FFC93B') =>
  group(
    `translate(2 ${y})`,
    path('M-32 0L-38 -34L-18 -18L0 -42L18 -18L38 -34L32 0Q0 -10 -32 0Z', colour),
    path('M0 -42L18 -18L38 -34L32 0Q16 -5 0 -5Z', darker(colour, 0.18)),
    circle(0, -14, 6, '#E4384F'),
    path(star(0, -46, 8), '#FFF0B0'),
  );
